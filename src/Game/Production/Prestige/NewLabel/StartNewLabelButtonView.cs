using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using R3;

namespace Korvalith.Game.Production.Prestige.NewLabel;

/// <summary>Opens its button once there is something to gain from a new label.</summary>
public sealed class StartNewLabelButtonView : Component
{
    [Inject]
    public void Construct(PrestigeService prestige) =>
        Life.Add(prestige.KeptPrestigePoints.Subscribe(points => Node.Need<Button>().Interactable = points > Currency.Zero));
}
