using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Conditions;

namespace Korvalith.Game.Tests.Progression;

public sealed class ConditionTests : IDisposable
{
    private GameHarness _game = new GameHarness().Start();

    public void Dispose() => _game.Dispose();

    private ConditionService Conditions => _game.Get<ConditionService>();

    [Fact]
    public void EachKindMeasuresUnderItsOwnName()
    {
        foreach (var goal in Enum.GetValues<GoalTypes>().Except([GoalTypes.Generic]))
        {
            using var condition = _game.Get<ConditionsFactory>().SpawnNewCondition(goal);
            Assert.Equal(goal, condition?.GoalType);
            condition!.Initialize("any", null, Currency.Zero, null);
        }
    }

    [Fact]
    public void AGoalCountsFromItsDayAndThroughRestarts()
    {
        Earn(10_000);
        Assert.Equal(0, Progress("earn", GoalTypes.EarnCash));
        Earn(500);
        Assert.Equal(500, Progress("earn", GoalTypes.EarnCash));
        Conditions.CreateConditionProgress("song", new Currency(5000), GoalTypes.EarnedCashByLastSongIncome);

        // Set before anything happened, and not asked for in one whole run of the program.
        Progress("taps", GoalTypes.TapOnStudio);
        Save();
        Save();
        _game.Get<StatisticService>().IncreaseStudioTap();
        Assert.Equal((500, 1), (Progress("earn", GoalTypes.EarnCash), Progress("taps", GoalTypes.TapOnStudio)));
        Assert.Equal(new Currency(5000), Conditions.GetConditionTargetValue("song"));
    }

    [Fact]
    public void SomeGoalsCountThePast()
    {
        _game.Get<ConcertService>().AddCompletedConcerts(1);
        Assert.Equal(1, Progress("studios", GoalTypes.Studios));
        Assert.Equal(1, Progress("concerts", GoalTypes.WinSpecificConcert, "concert0", "concert1"));
    }

    [Fact]
    public void AGoalOfLevelsHearsOfABoughtInstrument()
    {
        Assert.Equal(0, Progress("level", GoalTypes.UpgradeInstrumentsLevels));
        _game.Signals.Fire(new InstrumentSignals.PurchaseInstrumentRequest { Param = "ins1st1" });
        Assert.Equal(1, Progress("level", GoalTypes.UpgradeInstrumentsLevels));
    }

    [Fact]
    public void SpentCardsStayCounted()
    {
        Progress("cards", GoalTypes.EarnCommonCards);
        _game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest("m1", 4, SourceType.Shop));
        Assert.Equal(4, Progress("cards", GoalTypes.EarnCommonCards));
        _game.Get<ManagerInventory>().GetModelById("m1")!.IncreaseUpgrade();
        _game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest("m1", 1, SourceType.Shop));
        Assert.Equal(5, Progress("cards", GoalTypes.EarnCommonCards));
    }

    private int Progress(string id, GoalTypes goal, params string[] targets) =>
        Conditions.CreateConditionProgress(id, Currency.Zero, goal, targets)!.CurrentValue.ToInteger();

    private void Earn(int cash) => _game.Get<CurrencyService>().AddWalletCurrency(CurrencyType.Cash, new Currency(cash));

    private void Save()
    {
        _game.Play(12);
        _game = _game.Restart();
    }
}
