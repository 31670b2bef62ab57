using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Concerts;
using R3;

namespace Korvalith.Game.Production.Managers;

/// <summary>An owned manager. Further cards are experience, which a level costs besides its price.</summary>
public sealed class ManagerModel : BaseAbilityModel, IModel
{
    private const int MaxLevelWithoutLadder = 40;

    private readonly RarityUpgradeSettings? _rarity;
    private readonly ManagerUpgradeSettings[] _ladder;
    private readonly ConcertService _concerts;
    private readonly BonusesData[] _bonuses;
    private readonly ReactiveProperty<Currency> _experience = new();
    private ManagerUpgradeSettings? _nextStep;

    public ManagerModel(
        ManagerSettings settings,
        RarityUpgradeSettingsRegistry rarities,
        ManagerBonusesSettingsRegistry bonuses,
        AbilitySettingsRegistry abilities,
        ConcertService concerts,
        GameTimeTimer timer,
        TimeService time)
        : base(abilities.GetById(settings.AbilityId), timer, time)
    {
        Settings = settings;
        _concerts = concerts;
        _rarity = rarities.GetById(settings.RarityType.ToString());
        _ladder = _rarity?.ManagerUpgradeData ?? [];
        _bonuses = [.. settings.BonusesIds.Select(bonuses.GetById).OfType<BonusesData>()];
        MaxUpgradeNumber = _ladder.Length > 0 ? _ladder.Max(step => step.Level) : MaxLevelWithoutLadder;
        ResetRemainTimeTime();
        SetLevel(1);
    }

    public ManagerSettings Settings { get; }

    public string Id => Settings.Id;

    public RarityTypes RarityType => Settings.RarityType;

    /// <summary>The level.</summary>
    public int UpgradeNumber { get; private set; }

    public int MaxUpgradeNumber { get; }

    /// <summary>The cards held.</summary>
    public int ExperienceNumber => _experience.Value.ToInteger();

    /// <summary>Goes down when a level spends cards.</summary>
    public ReadOnlyReactiveProperty<Currency> ExperienceReactiveProperty => _experience;

    /// <summary>The cards that the next level costs; 0 at the top.</summary>
    public int MaxExperienceNumber => _nextStep?.CardsAmount ?? 0;

    public float ExperienceProgress => MaxExperienceNumber == 0 ? 1 : Math.Clamp((float)ExperienceNumber / MaxExperienceNumber, 0, 1);

    public bool IsUpgradeExist => _nextStep is not null;

    /// <summary>Whether the levels that are left cost more cards than are held.</summary>
    public bool LacksCards => ExperienceNumber < _ladder.Where(step => step.Level > UpgradeNumber).Sum(step => step.CardsAmount);

    /// <summary>What further cards pay, however many come together, once there is nothing left to learn.</summary>
    public Currency TalentForCards => IsUpgradeExist ? Currency.Zero : new Currency(_rarity?.MaxManagerLevelTalentReward ?? 0);

    public bool CanUpgrade => IsUpgradeExist && ExperienceNumber >= MaxExperienceNumber;

    /// <summary>What the next level costs besides the cards.</summary>
    public PricePair? UpgradeManagerPrice => _nextStep is { } step ? new PricePair(step.CurrencyType, new Currency(step.Price)) : null;

    /// <summary>What the manager brings in while a concert is on.</summary>
    public Currency IncomePerSecond { get; private set; }

    /// <summary>What the manager generates in each period.</summary>
    public Currency GeneratedIncomePerSec { get; private set; }

    /// <summary>The rest of the running period.</summary>
    public TimeSpan RemainTimeToCollect { get; private set; }

    /// <summary>The bonuses in force, a running ability's included.</summary>
    public Dictionary<UpgradeCategories, List<BonusSettings>> ManagerBonusesByCategory { get; private set; } = [];

    public bool CanGenerateCurrency { get; private set; }

    /// <summary>Some generate only during concerts, some only between them.</summary>
    public bool GenerationActive =>
        ManagerBonusesByCategory.ContainsKey(_concerts.IsConcertActive ? UpgradeCategories.Concert : UpgradeCategories.Song)
        || ManagerBonusesByCategory.ContainsKey(UpgradeCategories.None);

    public void SetInitialState(int level, int experience, double remainSeconds, long abilityStartRechargeTime, long abilityUsingSeconds)
    {
        _experience.Value = new Currency(experience);
        RemainTimeToCollect = TimeSpan.FromSeconds(remainSeconds);
        SetLevel(Math.Max(level, 1));
        if (HasAbility)
        {
            SetAbilityState(abilityStartRechargeTime, abilityUsingSeconds);
        }
    }

    public void AddExperience(int cards) => _experience.Value += new Currency(cards);

    public void IncreaseUpgrade()
    {
        _experience.Value = new Currency(Math.Max(ExperienceNumber - MaxExperienceNumber, 0));
        SetLevel(UpgradeNumber + 1);
    }

    public void SetIncome(Currency income) => IncomePerSecond = income;

    public void SetGeneratingAmount(Currency amount) => GeneratedIncomePerSec = amount / (float)Settings.GenerationPeriod;

    public void UpdateRemainTimeToGenerateCurrency(TimeSpan remaining) => RemainTimeToCollect = remaining;

    public void ResetRemainTimeTime() => RemainTimeToCollect = TimeSpan.FromSeconds(Settings.GenerationPeriod);

    /// <summary>The values of one kind of bonus, whatever their category.</summary>
    public List<double> GetBonusValues(BonusTypes type) => ManagerBonusesByCategory.Values.SelectMany(bonuses => bonuses).FilterBonuses(type);

    public override void Dispose()
    {
        base.Dispose();
        _experience.Dispose();
    }

    protected override void AbilityStateUpdated() => UpdateBonuses();

    private void SetLevel(int level)
    {
        UpgradeNumber = level;
        _nextStep = _ladder.Where(step => step.Level > level).MinBy(step => step.Level);
        UpdateBonuses();
    }

    private void UpdateBonuses()
    {
        var own = GameDataHelper.CalculateManagerBonuses(_bonuses, UpgradeNumber);
        ManagerBonusesByCategory = IsRunning
            ? GameExtensions.Combine(own, GameDataHelper.CalculateManagerAbilityBonuses(AbilitySettings!, UpgradeNumber))
            : own;
        CanGenerateCurrency = ManagerBonusesByCategory.Values.SelectMany(bonuses => bonuses).Any(bonus => bonus.BonusType
            is BonusTypes.GenerateCurrencyBySongHype or BonusTypes.GenerateCurrencyBySongMoney
            or BonusTypes.GenerateCurrencyByConcertHype or BonusTypes.GenerateCurrency);
    }
}
