namespace Korvalith.Game.Tests.Content;

public sealed class BalanceLintTests
{
    private static readonly Dictionary<string, Action<GameData>> Slips = new()
    {
        ["balance/Promo.json is missing"] = data => data.Promo = null,
        ["balance/Quest.json: 'songs' must be an id"] = data => data.Quest![0].Id = "songs",
        ["balance/RoadToGloryCities.json: longBeach is asked for"] = data => data.RoadToGloryCities![0].Id = "shortBeach",
        ["balance/StoreItems.json: shopRareChest names rearChest"] = data => data.StoreItems!.Single(row => row.Id == "shopRareChest").ItemId = "rearChest",
        ["balance/StoreSlotItems.json: slot_crown_Gold costs 150"] = data => data.StoreSlotItems!.Single(row => row.Id == "slot_crown_Gold").DropPrice = 150,
        ["balance/ChestContainers.json: epicPair is sold"] = data => data.General!.ChestGroupIdsWhereManagersNotFiltered = [],
        ["balance/ChestsItems.json: cashBag scatters"] = data => data.ChestsItems!.Single(row => row.Id == "cashBag").ScatterWeigth = 30,
        ["balance/ChestContainers.json: littleHard holds a currency"] = data => data.ChestContainers!.Single(row => row.Id == "littleHard").Chance = 0.4f,
        ["balance/General.json: GameplayEventMinutes is empty"] = data => data.General!.GameplayEventMinutes = [],
        ["balance/DailyReward.json: day2 gives Currency Gems"] = data => data.DailyReward![1].ItemId = "Gems",
        ["balance/MapGift.json: cityHard may turn out empty"] = data => data.MapGift![0].GiftBaseValuePrice = 1,
        ["balance/RoadToGloryRoutes.json: highDesert must start at concert18"] = data => data.RoadToGloryRoutes![0].EndConcertId = "concert17",
        ["balance/XMasSettings.json: xm20 holds the date '12/24/2026'"] = data => data.XMasSettings![0].StartTime = "12/24/2026",
        ["balance/EasterSettings.json: easter2026 begins before patrick2026 ends"] = data => data.gameEventPatrickSettings!.Single(row => row.Id == "patrick2026").DurationDays = 30,
        ["balance/XMasSettings.json: xm20 asks for 60 tickets and pays 50"] = data => data.XMasSettings![0].GoalAmount = 60,
        ["balance/XMasSettings.json: xm20 names summerTask0"] = data => data.XMasSettings![0].TaskIds[0] = "summerTask0",
        ["balance/WheelOfFortune.json: wheelTwelvefold must be a row"] = data => data.WheelOfFortune!.TutorialEffectId = "wheelTwelvefold",
        ["balance/SlotMachineRewards.json: cash_cash_lemon waits for lemon"] = data => data.SlotMachineRewards![0].Id = "cash_cash_lemon",
        ["balance/GameEventTasks.json: winterTask1 is shown with the text winterTask1Name"] = data => Forget(data, "winterTask1Name"),
        ["balance/GameEventBonuses.json: valentine2026 explains itself"] = data => Forget(data, "valentine2026Description"),
        ["balance/GameEventBonuses.json: valentine2026 has the DataId 'Carnival'"] = data => data.GameEventBonuses!.Single(row => row.Id == "valentine2026").DataId = "Carnival",
        ["balance/GameEventBonuses.json: festival2026 ends before festivalTask4 opens"] = data => data.GameEventTasks!.Single(row => row.Id == "festivalTask4").UnlockTimeOffset = 1_209_600,
        ["balance/Instruments.json: ins7st1 stands in no studio"] = data => data.Studios![0]!.InstrumentIds = Array.FindAll(data.Studios[0]!.InstrumentIds, id => id != "ins7st1"),
        ["balance/StoreItems.json: bundle is sold nowhere"] = data => data.Store!.StoreItemIds = data.Store.StoreItemIds[1..],
        ["balance/STEventChallenge.json: recordSongsChallenge never runs"] = data => data.GeneralSTEvent!.STEventChallengeSequenceIds = ["upgradeInstrumentsChallenge", "upgradeManagersChallenge"],
    };

    public static TheoryData<string> Messages => [.. Slips.Keys];

    [Fact]
    public void TheShippedTablesAreSound() => ContentLint.AssertNone(new BalanceLint(ContentLint.ReadBalance()).FindProblems());

    [Theory]
    [MemberData(nameof(Messages))]
    public void ASlipIsToldWithFileAndRow(string message)
    {
        var balance = ContentLint.ReadBalance();
        Slips[message](balance);
        Assert.Contains(new BalanceLint(balance).FindProblems(), problem => problem.StartsWith(message, StringComparison.Ordinal));
    }

    private static void Forget(GameData data, string key) => data.EnLocalizationSettings = Array.FindAll(data.EnLocalizationSettings!, text => text.Key != key);
}
