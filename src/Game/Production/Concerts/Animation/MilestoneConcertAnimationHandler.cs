using Korvalith.Engine.Composition;
using Korvalith.Game.Ui.Screens;

namespace Korvalith.Game.Production.Concerts.Animation;

/// <summary>After a win the levels stay in sight, because the chest comes out of them.</summary>
public sealed class MilestoneConcertAnimationHandler(SignalBus signals, GameScreenManager screens, GeneralConcertSettings settings)
    : BaseConcertAnimationHandler(signals, screens, settings)
{
    protected override bool KeepsLevelPanelAfterVictory => true;

    protected override void ShowRewards()
    {
    }
}
