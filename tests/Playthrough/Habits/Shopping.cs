/*
 * Decides between saving for the next goal, a studio or an instrument, and upgrading instruments
 * that are already there. FindGoal names the goal, FindInvestments lists the upgrades with price
 * and gain, and TimeToGoal makes the two comparable in seconds. Buy carries out one decision and
 * Act repeats it a few times. Purchases are sent as signals, and prices and cash are read anew for
 * each decision. Founding reads the two public times to judge whether the label has slowed down.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Taps;
using Korvalith.Game.Production.Wallet;

namespace Korvalith.Playthrough.Habits;

/// <summary>Buys the next instrument or studio as soon as there is money, and until then whatever brings that moment nearer.</summary>
internal sealed class Shopping(IContainer game, Diary diary, double tapsPerSecond) : IHabit
{
    /// <summary>
    /// Limits the purchases of one call, so that a rich player doesn't buy everything in one go.
    /// </summary>
    private const int PressesAtOnce = 5;

    private readonly SignalBus _signals = game.Resolve<SignalBus>();
    private readonly InstrumentInventory _instruments = game.Resolve<InstrumentInventory>();
    private readonly InstrumentSettingsRegistry _table = game.Resolve<InstrumentSettingsRegistry>();
    private readonly StudioSettingsRegistry _studioTable = game.Resolve<StudioSettingsRegistry>();
    private readonly StudioService _studios = game.Resolve<StudioService>();
    private readonly CurrencyService _currencies = game.Resolve<CurrencyService>();
    private readonly SongService _songs = game.Resolve<SongService>();
    private readonly TapPower _taps = game.Resolve<TapPower>();
    private readonly double _milestoneStep = game.Resolve<AccumulatingBonusSettingsRegistry>().GetById("InstrumentsIncomeMultiplier")!.BonusStep;

    /// <summary>The seconds until the next instrument or studio, as things stand.</summary>
    public double SecondsToNextGoal => FindGoal() is { } goal ? (goal.Price - Cash) / CashPerSecond : double.PositiveInfinity;

    /// <summary>Counts only the time at the game.</summary>
    public double SecondsSinceLastGoal => (diary.Played - diary.LastGoal).TotalSeconds;

    public bool Act()
    {
        for (var press = 0; press < PressesAtOnce && Buy(); press++)
        {
        }

        // Says whether an upgrade is affordable, even one that Buy has turned down in favour of
        // saving.
        return _instruments.Models.Any(instrument => instrument.MaxLevelForUpgradeOnes > 0 && Cash >= instrument.UpgradePrice.Amount.ToDouble());
    }

    private double Cash => _currencies.GetCurrency(CurrencyType.Cash).ToDouble();

    /// <summary>
    /// Income of the songs spread over their duration, plus what tapping in the studio brings.
    /// </summary>
    private double CashPerSecond => (_songs.SongIncome.ToDouble() / _songs.SongDuration) + (tapsPerSecond * _taps.StudioCash.ToDouble());

    private bool Buy()
    {
        var goal = FindGoal();
        // An affordable goal goes before any upgrade, and its time is noted for
        // SecondsSinceLastGoal.
        if (goal is { } near && Cash >= near.Price)
        {
            near.Purchase();
            diary.LastGoal = diary.Played;
            return true;
        }

        var income = CashPerSecond;
        var best = FindInvestments().MinBy(investment => TimeToGoal(goal?.Price, investment, income));
        // An upgrade must bring the goal strictly nearer. With 100 in cash, an income of 10 and a
        // goal of 1000, saving takes 90 seconds; an upgrade for 50 that adds 2 a second makes it
        // 950 / 12, about 79, and is chosen. Without a goal the quickest to pay off is taken.
        if (best is not { } choice || (goal is { } far && TimeToGoal(far.Price, choice, income) >= (far.Price - Cash) / income))
        {
            return false;
        }

        // Even if the choice was a whole milestone, the price of the next upgrade is what counts
        // here, so the way there is bought in steps. If the cash falls short, nothing else is
        // bought instead and the money is saved for it.
        if (Cash < choice.Instrument.UpgradePrice.Amount.ToDouble())
        {
            return false;
        }

        _signals.Fire(new InstrumentSignals.UpgradeRequest { Param = choice.Instrument.Id, Param1 = choice.Instrument.Settings.Name });
        return true;
    }

    /// <summary>
    /// Walks the studios in table order and stops at the first gap: a studio not yet bought, or
    /// else its first missing instrument. A later studio is no goal before the earlier ones are
    /// complete. Null means that everything is owned. The action only sends the request when it is
    /// called.
    /// </summary>
    private (double Price, Action Purchase)? FindGoal()
    {
        foreach (var studio in _studioTable.GetItems())
        {
            if (!_studios.IsStudioPurchased(studio.Id))
            {
                return (GameDataHelper.CalculateStudioPurchasePrice(studio.PurchasePrice).ToDouble(),
                    () => _signals.Fire(new StudioSignals.PurchaseStudioRequest { Param = studio.Id }));
            }

            if (Array.Find(studio.InstrumentIds, id => !_instruments.ContainsModel(id)) is { } next)
            {
                var settings = _table.GetById(next)!;
                return (GameDataHelper.CalculateInstrumentPurchasePrice(settings.PurchasePrice).ToDouble(),
                    () => _signals.Fire(new InstrumentSignals.PurchaseInstrumentRequest { Param = next, Param1 = settings.Name }));
            }
        }

        return null;
    }

    private IEnumerable<Investment> FindInvestments()
    {
        var earnings = _instruments.Models.Select(instrument => instrument.IncomePerSecond.ToDouble()).ToArray();
        var all = earnings.Sum();
        // Scales the instruments' own figures to what the songs really pay. Figures of 30 and 10
        // with songs that pay 20 a second give 0.5, thus 15 and 5. Without any earnings it is 0,
        // which avoids a division by zero.
        var share = all > 0 ? _songs.SongIncome.ToDouble() / _songs.SongDuration / all : 0;
        return _instruments.Models.Zip(earnings).SelectMany(pair => Investments(pair.First, pair.Second * share));
    }

    /// <summary>One more level, or all of them up to the next milestone.</summary>
    private IEnumerable<Investment> Investments(InstrumentModel instrument, double earnsNow)
    {
        // Nothing to buy, or a level of 0, by which the lines below would divide.
        if (instrument.MaxLevelForUpgradeOnes == 0 || instrument.UpgradeNumber == 0)
        {
            yield break;
        }

        var level = instrument.UpgradeNumber;
        // Takes income as proportional to the level: at level 20 with 100 a second, one more
        // brings 5.
        yield return new Investment(instrument, instrument.UpgradePrice.Amount.ToDouble(), earnsNow / level);
        if (instrument.MilestoneNextLevel > level)
        {
            var milestones = instrument.PassedMilstonesAmount;
            // Higher level times higher bonus. From level 20 to 25 with one milestone passed and a
            // step of 1 it is 25 / 20 * 3 / 2 = 1.875, so the gain is 0.875 of the present
            // earnings.
            var growth = (double)instrument.MilestoneNextLevel / level * (1 + ((milestones + 1) * _milestoneStep)) / (1 + (milestones * _milestoneStep));
            var price = GameDataHelper.CalculateInstrumentUpgradePrice(
                instrument.Settings.NextUpgradePriceModifier, instrument.Settings.PurchasePrice, level, instrument.MilestoneNextLevel - level);
            yield return new Investment(instrument, price.ToDouble(), earnsNow * (growth - 1));
        }
    }

    /// <summary>Without a goal the time in which the investment pays for itself.</summary>
    private double TimeToGoal(double? price, Investment investment, double income)
    {
        if (price is not { } goal)
        {
            return investment.Price / investment.Gain;
        }

        // First the wait until the investment can be paid, at the old income. It is 0 if the cash
        // is there already.
        var saving = Math.Max(investment.Price - Cash, 0) / income;
        // Then the rest of the goal at the raised income, less the cash that the investment leaves
        // over.
        return saving + ((goal - Math.Max(Cash - investment.Price, 0)) / (income + investment.Gain));
    }

    /// <summary>
    /// Price is the cost of the whole step, Gain the cash per second that it adds.
    /// </summary>
    private sealed record Investment(InstrumentModel Instrument, double Price, double Gain);
}
