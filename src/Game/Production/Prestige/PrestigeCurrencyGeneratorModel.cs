using Korvalith.Game.Core.Timers;
using R3;

namespace Korvalith.Game.Production.Prestige;

/// <summary>A building that fills its storage by and by, also while the player is away. A full one rests until it is emptied.</summary>
public sealed class PrestigeCurrencyGeneratorModel : BasePrestigeModel
{
    private readonly PrestigeCurrencyGeneratorsSettings _settings;
    private readonly TimeService _time;
    private readonly GameTimeTimer _timer;
    private readonly ReactiveProperty<int> _storageProgress = new();
    private readonly ReactiveProperty<long> _remainTimeToCollect = new();

    public PrestigeCurrencyGeneratorModel(
        PrestigeCurrencyGeneratorsSettings settings, PrestigeSettings prestige, GeneralSettings general, GameTimeTimer timer, TimeService time)
        : base(general, prestige)
    {
        _settings = settings;
        _time = time;
        _timer = timer;
        timer.TimeChanged += left => _remainTimeToCollect.Value = left;
        SetLevel(UpgradeNumber);
    }

    public override string Id => _settings.Id;

    public override int MaxUpgradeLevel => _settings.UpgradeData.LastOrDefault()?.Level ?? 1;

    public CurrencyType IncomeCurrencyType => _settings.CurrencyType;

    /// <summary>Income and capacity of the present level.</summary>
    public PrestigeGeneratorUpgradeData? UpgradeData { get; private set; }

    /// <summary>When the running period ends, in seconds of the time played.</summary>
    public long GenerationEndTime { get; private set; }

    public ReadOnlyReactiveProperty<int> StorageProgress => _storageProgress;

    public ReadOnlyReactiveProperty<long> RemainTimeToCollect => _remainTimeToCollect;

    /// <summary>1 at the beginning of a period, 0 at its end.</summary>
    public float TimeProgress => (float)_remainTimeToCollect.Value / Period;

    public bool IsStorageFull => UpgradeData is { } data && _storageProgress.Value >= data.StorageCapacity;

    public bool CanCollectReward => _storageProgress.Value > 0;

    public bool IsIncomeDue => !IsStorageFull && _timer.IsTimeEnded;

    protected override Currency UpgradeAmount => new(UpgradeData?.Price ?? 0);

    private int Period => Math.Max(_settings.ProductionPeriod, 1);

    public void SetInitialState(int level, long generationEndTime, int storageProgress)
    {
        SetLevel(level);
        _storageProgress.Value = storageProgress;
        SetGenerationEndTime(generationEndTime);
    }

    public override void IncreaseUpgrade()
    {
        var rested = IsStorageFull;
        base.IncreaseUpgrade();
        if (rested)
        {
            StartPeriod();
        }
    }

    /// <summary>Empties the storage and begins a period.</summary>
    public void ResetStorage()
    {
        _storageProgress.Value = 0;
        StartPeriod();
    }

    /// <summary>Stores the income of every period that has ended since the last time.</summary>
    /// <returns>The number of those periods.</returns>
    public long MoveIncomeToStorage()
    {
        var periods = ((_time.GameNowTotalSeconds - GenerationEndTime) / Period) + 1;
        if (UpgradeData is { } data)
        {
            _storageProgress.Value = (int)Math.Min(_storageProgress.Value + (periods * data.Income), data.StorageCapacity);
        }

        SetGenerationEndTime(IsStorageFull ? _time.GameNowTotalSeconds : GenerationEndTime + (periods * Period));
        return periods;
    }

    public override void Dispose()
    {
        base.Dispose();
        _timer.Dispose();
        _storageProgress.Dispose();
        _remainTimeToCollect.Dispose();
    }

    protected override void SetLevel(int level)
    {
        base.SetLevel(level);
        UpgradeData = Array.Find(_settings.UpgradeData, data => data.Level == level);
    }

    private void StartPeriod() => SetGenerationEndTime(_time.GameNowTotalSeconds + Period);

    private void SetGenerationEndTime(long endTime)
    {
        GenerationEndTime = endTime;
        _timer.Initialize(endTime);
    }
}
