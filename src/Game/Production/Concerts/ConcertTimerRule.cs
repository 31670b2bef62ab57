using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui.Screens;

namespace Korvalith.Game.Production.Concerts;

/// <summary>Counts the wait before the next concert, as long as the player sees it. After a failure the player calls the concert.</summary>
public sealed class ConcertTimerRule(SignalBus signals, ConcertService concerts, GameScreenManager screens, ITutorials tutorials)
    : BaseGameSecondTickRule
{
    private bool _isAdPlaying;

    /// <summary>Whoever closes a window should still see the last seconds counted.</summary>
    private bool IsLastCall => concerts.RemainTimeToConcert.CurrentValue <= FXConcertCountdownView.SecondsBeforeStart + 1;

    public override void Initialize()
    {
        signals.Subscribe<AdsSignals.AdsStarted>(() => _isAdPlaying = true);
        signals.Subscribe<AdsSignals.AdsFinished>(() => _isAdPlaying = false);
    }

    public override void SecondPassed()
    {
        if (!_isAdPlaying
            && concerts.ConcertsFailedCounter <= 0
            && screens.ActiveScreenType == ScreenType.Studio
            && !tutorials.IsTutorialRunning.CurrentValue
            && !(IsLastCall && screens.IsWindowToAnswer))
        {
            concerts.UpdateTimer();
        }
    }
}
