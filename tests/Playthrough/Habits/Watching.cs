/*
 * Follows the ad signals to know whether an ad is playing and when the last one ended, which Act
 * and IsInTheMood answer from.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Store.Ads;

namespace Korvalith.Playthrough.Habits;

/// <summary>Sits through ads, and has enough of them for a while after each.</summary>
internal sealed class Watching : IHabit
{
    private static readonly TimeSpan BetweenAds = TimeSpan.FromMinutes(4);

    private readonly Visit _visit;
    private readonly Diary _diary;
    private TimeSpan? _last;
    private bool _isPlaying;

    public Watching(Visit visit, Diary diary)
    {
        (_visit, _diary) = (visit, diary);
        var signals = visit.Services.Resolve<SignalBus>();
        signals.Subscribe<AdsSignals.AdsStarted>(() => _isPlaying = true);
        // The pause is counted in played time from the end of the ad, not from its start.
        signals.Subscribe<AdsSignals.AdsFinished>(() => (_isPlaying, _last) = (false, diary.Played));
    }

    /// <summary>
    /// True before the first ad. After one that ended at minute 10, minute 14 is still too early.
    /// </summary>
    public bool IsInTheMood => _last is not { } last || _diary.Played - last > BetweenAds;

    public bool Act()
    {
        if (_isPlaying && _visit.Root.Find("SponsorBreak") is { } poster)
        {
            Array.ForEach(Hands.ButtonsOf(poster), button => button.Press());
        }

        // Stays true until AdsFinished arrives, even if there was no button to press.
        return _isPlaying;
    }
}
