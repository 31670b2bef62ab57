using Korvalith.Engine.Composition;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Wallet;

namespace Korvalith.Playthrough.Habits;

/// <summary>Begins a new label when the game explains it, later ones when the old label has slowed down, and builds with the points.</summary>
internal sealed class Founding(IContainer game, Hands hands, Shopping shopping, TimeSpan patience) : IHabit
{
    // The game explains new labels only after these.
    private const int ConcertsBeforeFirst = 9;
    private const string InstrumentBeforeFirst = "ins7st1";

    // Without a purchase that matters.
    private const double LongestWaitInSeconds = 360;

    private const int UpgradesAtLeast = 2;

    // Who has set so much aside in one label gets the next as much sooner from a new one.
    private const double FullLabel = 1200;

    private readonly SignalBus _signals = game.Resolve<SignalBus>();
    private readonly PrestigeService _prestige = game.Resolve<PrestigeService>();
    private readonly PrestigeSettings _settings = game.Resolve<PrestigeSettings>();
    private readonly CurrencyService _currencies = game.Resolve<CurrencyService>();
    private readonly ConcertService _concerts = game.Resolve<ConcertService>();
    private readonly InstrumentInventory _instruments = game.Resolve<InstrumentInventory>();

    public bool Act()
    {
        Build();
        Collect();
        var kept = _prestige.KeptPrestigePoints.CurrentValue.ToDouble();
        if (IsExplained && !hands.IsOnStage && (kept >= FullLabel || Points + kept >= WorthwhileSum)
            && (_prestige.TotalPrestigeTimes.CurrentValue == 0 || (IsStuck && IsBeatenOnStage)))
        {
            _signals.Fire<PrestigeSignals.PrestigeResetRequest>();
        }

        return false;
    }

    private bool IsStuck => shopping.SecondsSinceLastGoal > LongestWaitInSeconds && shopping.SecondsToNextGoal > patience.TotalSeconds;

    // Who starts over before the next concert has beaten him hardly ever reaches a stage again.
    private bool IsBeatenOnStage => _concerts.AlbumsLeftCount() == 0 && _concerts.ConcertsFailedCounter > 0;

    private double Points => _currencies.GetCurrency(CurrencyType.Prestige).ToDouble();

    private bool IsExplained => _prestige.TotalPrestigeTimes.CurrentValue > 0
        || (_concerts.ConcertsPassed >= ConcertsBeforeFirst && _instruments.ContainsModel(InstrumentBeforeFirst));

    private IEnumerable<BasePrestigeModel> Buildings => _settings.PrestigeItemsSequence.Select(_prestige.GetModelById).OfType<BasePrestigeModel>();

    private string NextBuilding => _prestige.GetVisiblePrestigeBuildingId();

    /// <summary>Enough for the next building or for some upgrades.</summary>
    private double WorthwhileSum => Buildings.Where(building => building.IsUpgradeExist).Select(building => UpgradesAtLeast * building.UpgradePrice.Amount.ToDouble())
        .Append(NextBuilding.Length > 0 ? _prestige.GetPrestigeItemPurchasePrice(NextBuilding) : double.PositiveInfinity).Min();

    private void Build()
    {
        if (NextBuilding is { Length: > 0 } next && Points >= _prestige.GetPrestigeItemPurchasePrice(next))
        {
            _signals.Fire(new PrestigeSignals.PurchasePrestigeItemRequest { Param = next });
        }

        foreach (var building in Buildings.Where(building => building.IsUpgradeExist && Points >= building.UpgradePrice.Amount.ToDouble()))
        {
            _signals.Fire(new PrestigeSignals.UpgradePrestigeItemRequest { Param = building.Id });
        }
    }

    private void Collect()
    {
        if (Buildings.OfType<PrestigeCurrencyGeneratorModel>().FirstOrDefault(generator => generator.CanCollectReward) is { } full)
        {
            hands.Fetch($"the storage of {full.Id}", "City", $"{hands.NameOf(full.Id)}/Collect");
        }
    }
}
