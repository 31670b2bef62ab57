/*
 * Holds the end time of one boost and a timer that turns it into the seconds left. The constructor
 * starts a run of full length, and both loading and extending replace its end through
 * SetInitialState. SetEffectEndTime is the one place where the end changes, which keeps the timer
 * in step with it.
 */
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Inventories;
using R3;

namespace Korvalith.Game.Production.Effects;

/// <summary>A running boost. It counts down on the time played and grants its bonus until it is removed.</summary>
public sealed class TemporaryEffectModel : IModel
{
    private readonly TemporaryEffectSettings _settings;
    private readonly ReactiveProperty<long> _remainTime = new();

    public TemporaryEffectModel(TemporaryEffectSettings settings, GameTimeTimer timer, TimeService time)
    {
        _settings = settings;
        GetGameTimeTimer = timer;
        // Hooked up before the first end time is set, so a change raised while the timer
        // initializes already reaches RemainTime.
        timer.TimeChanged += left => _remainTime.Value = left;
        SetEffectEndTime(time.GameNowTotalSeconds + (long)settings.Duration);
    }

    public string Id => _settings.Id;

    public BonusSettings Bonus => _settings.Bonus;

    public UpgradeCategories UpgradeCategory => _settings.UpgradeCategory;

    public GameTimeTimer GetGameTimeTimer { get; }

    /// <summary>Seconds.</summary>
    public ReadOnlyReactiveProperty<long> RemainTime => _remainTime;

    public long EndEffectTime { get; private set; }

    public bool IsBonusExtended { get; private set; }

    public bool IsBonusActive => !GetGameTimeTimer.IsTimeEnded;

    public void SetInitialState(long endEffectTime, bool isExtended)
    {
        IsBonusExtended = isExtended;
        SetEffectEndTime(endEffectTime);
    }

    /// <summary>Adds the seconds, or those of the settings; with <paramref name="oneTimeExtend"/> only the first time.</summary>
    public void ExtendEffectDuration(bool oneTimeExtend, long customExtendDuration = 0)
    {
        // An earlier extension blocks a one-time one even if it was itself repeatable, because
        // both set the flag.
        if (!oneTimeExtend || !IsBonusExtended)
        {
            // Counts from the stored end, not from now: an end at 1000 and 60 custom seconds give
            // 1060.
            SetInitialState(EndEffectTime + (customExtendDuration < 1 ? (long)_settings.ExtendDuration : customExtendDuration), isExtended: true);
        }
    }

    public void Dispose()
    {
        GetGameTimeTimer.Dispose();
        _remainTime.Dispose();
    }

    private void SetEffectEndTime(long endEffectTime)
    {
        EndEffectTime = endEffectTime;
        GetGameTimeTimer.Initialize(endEffectTime);
    }
}
