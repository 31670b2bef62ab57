using Korvalith.Game.Core.Timers;
using R3;

namespace Korvalith.Game.Production.Managers;

/// <summary>
/// The timed ability of a card: it runs for some seconds, recharges on the time played, and is ready again.
/// A card without an ability stays ready for ever.
/// </summary>
public abstract class BaseAbilityModel : IDisposable
{
    private readonly AbilitySettings? _ability;
    private readonly TimeService _time;
    private readonly ReactiveProperty<long> _usingSeconds = new();
    private readonly ReactiveProperty<long> _rechargeRemainTime = new();
    private readonly ReactiveProperty<bool> _isTimerOnPause = new();

    protected BaseAbilityModel(AbilitySettings? ability, GameTimeTimer timer, TimeService time)
    {
        _ability = ability;
        _time = time;
        GetGameTimeTimer = timer;
        timer.TimeChanged += left => _rechargeRemainTime.Value = left;
    }

    public AbilitySettings? AbilitySettings => _ability;

    public bool HasAbility => _ability is not null;

    /// <summary>Counts down the recharge.</summary>
    public GameTimeTimer GetGameTimeTimer { get; }

    /// <summary>When the latest recharge began, in seconds of the time played; 0 for none.</summary>
    public long AbilityStartRechargeTime { get; private set; }

    /// <summary>The seconds that the effect still lasts.</summary>
    public ReadOnlyReactiveProperty<long> AbilityUsingSeconds => _usingSeconds;

    public ReadOnlyReactiveProperty<long> AbilityRechargeRemainTime => _rechargeRemainTime;

    /// <summary>While set, the running effect doesn't wear off.</summary>
    public ReadOnlyReactiveProperty<bool> IsTimerOnPause => _isTimerOnPause;

    public bool IsRunning => _usingSeconds.Value > 0;

    public bool IsRecharging => _rechargeRemainTime.Value > 0;

    public float RunningProgress => _ability is { EffectDuration: > 0 } ? (float)(_usingSeconds.Value / _ability.EffectDuration) : 0;

    public float RechargingProgress => _ability is { RechargeSeconds: > 0 } ? (float)(_rechargeRemainTime.Value / _ability.RechargeSeconds) : 0;

    public void SetAbilityRunning() => SetAbilityState(startRechargeTime: 0, EffectSeconds);

    public void SetAbilityRecharging() => EndEffect(_time.GameNowTotalSeconds);

    /// <summary>Makes the ability ready.</summary>
    public void SkipAbilityTime() => EndEffect(startRechargeTime: 0);

    /// <summary>The rest that follows counts from the effect's end, also when the game is closed before anybody begins it.</summary>
    public void DecreaseUsingSeconds()
    {
        _usingSeconds.Value = Math.Max(_usingSeconds.Value - 1, 0);
        if (!IsRunning)
        {
            AbilityStartRechargeTime = _time.GameNowTotalSeconds;
        }
    }

    public void SetPause(bool isPaused) => _isTimerOnPause.Value = isPaused;

    public void SetAbilityState(long startRechargeTime, long usingSeconds)
    {
        AbilityStartRechargeTime = startRechargeTime;
        _usingSeconds.Value = Math.Clamp(usingSeconds, 0, EffectSeconds);
        GetGameTimeTimer.Initialize(startRechargeTime == 0 ? 0 : startRechargeTime + (long)(_ability?.RechargeSeconds ?? 0));
        AbilityStateUpdated();
    }

    public virtual void Dispose()
    {
        GetGameTimeTimer.Dispose();
        _usingSeconds.Dispose();
        _rechargeRemainTime.Dispose();
        _isTimerOnPause.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>The effect began or ended.</summary>
    protected abstract void AbilityStateUpdated();

    private long EffectSeconds => (long)(_ability?.EffectDuration ?? 0);

    private void EndEffect(long startRechargeTime)
    {
        SetPause(false);
        SetAbilityState(startRechargeTime, usingSeconds: 0);
    }
}
