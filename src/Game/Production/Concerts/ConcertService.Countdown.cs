using Korvalith.Game.Core.Logging;
using R3;

namespace Korvalith.Game.Production.Concerts;

/// <summary>The wait before a concert, and the second chance to win it.</summary>
public sealed partial class ConcertService
{
    private const int DefaultTimeout = 60;

    private readonly ReactiveProperty<long> _remainTime = new();
    private int _ladderIndex;
    private long _ladderResetTime;
    private long _secondChanceAt;

    /// <summary>Seconds until the next concert may start.</summary>
    public ReadOnlyReactiveProperty<long> RemainTimeToConcert => _remainTime;

    public bool IsStartConcertTimeEnded => _remainTime.Value == 0;

    /// <summary>Whether a concert begins by itself within some seconds. A replay, whose wait is always over, needs no player.</summary>
    public bool IsNear(int seconds) => ConcertsFailedCounter <= 0 && _remainTime.Value <= seconds && !IsConcertComplete(CurrentConcertId);

    /// <summary>Whether the running concert got its second chance.</summary>
    public bool ResetConcertTimeActivated { get; private set; }

    /// <summary>Whether the last second chance lies far enough back for another one.</summary>
    public bool IsSecondChanceRested => _secondChanceAt < time.GameNowTotalSeconds;

    /// <summary>One second of waiting is over.</summary>
    public void UpdateTimer() => SetRemainTimeToConcert(_remainTime.Value - 1);

    public void SetRemainTimeToConcert(long seconds) => _remainTime.Value = Math.Max(seconds, 0);

    public void FastForwardTimer() => SetRemainTimeToConcert(0);

    /// <summary>Whoever lost a concert before may be offered more time, now and then.</summary>
    public bool CanUseResetTimer() =>
        debugSettings?.GetForceSecondChance() == true
        || (IsSecondChanceRested && !ResetConcertTimeActivated && ConcertsFailedCounter > 0 && network.IsInternetActive);

    /// <summary>Begins the time limit anew; the hype stays.</summary>
    public void ResetTimer()
    {
        ResetConcertTimeActivated = true;
        _passedTime.Value = 0;
        signals.Fire(new ConcertSignals.AnimateConcertState(ConcertState.Pending, isSecondChanceRelatedAnimation: true));
        _secondChanceAt = time.GameNowTotalSeconds + (long)general.ConcertResetForAdSecondsCooldown;
    }

    /// <summary>
    /// Sets the wait before the current concert: its own, or the next step of a ladder that begins anew some time after its first step.
    /// A replay needs none, nor does a concert that runs or is won: what is left of its wait would announce it anew.
    /// </summary>
    public void InitializeTimeToStartConcert()
    {
        if (IsConcertActive)
        {
            SetRemainTimeToConcert(0);
            return;
        }

        var ownTime = CurrentConcertSettings?.TimeToStartConcert ?? 0;
        if (ownTime > 0 || _ladderResetTime < time.GameNowTotalSeconds)
        {
            _ladderIndex = 0;
        }

        SetRemainTimeToConcert(IsConcertComplete(CurrentConcertId) ? 0 : ownTime > 0 ? ownTime : ClimbLadder());
    }

    private int ClimbLadder()
    {
        if (concertSettings.StartConcertTimeouts is not { Length: > 0 } ladder)
        {
            new Log().Concert(CurrentConcertId).Custom("_generalConcertSettings.StartConcertTimeouts is null or length is 0").PrintError(assert: true);
            return DefaultTimeout;
        }

        var step = Math.Clamp(_ladderIndex, 0, ladder.Length - 1);
        if (step == 0)
        {
            _ladderResetTime = time.GameNowTotalSeconds + concertSettings.ConcertTimeoutsResetTime;
        }

        _ladderIndex = Math.Min(step + 1, ladder.Length - 1);
        return ladder[step];
    }
}
