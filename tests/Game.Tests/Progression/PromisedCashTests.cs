using Korvalith.Engine.Drawing;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Events.ShortTerm;
using Korvalith.Game.Events.Slots;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Store.Offers;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Progression;

/// <summary>Songs come to pay less or more while the player looks at what he may win.</summary>
public sealed class PromisedCashTests : IDisposable
{
    private const string Offer = "firstSteps";
    private const string Step = "discs2";
    private const string Task = "spookyTask3";

    private static readonly Dictionary<string, Promise> Promises = new()
    {
        ["an offer for real money"] = new(BeginOffer, game =>
        {
            game.Get<PurchaseGameOfferRule>().TryDeliver(Offer);
            return ChestsOf(game);
        }),
        ["a step of the contest"] = new(
            game => game.Get<GeneralPool>().Spawn<STEventMilestoneView>(game.Stage.Root).Initialize(Step),
            game => game.Get<STEventService>().GetMilestoneRewards(Step)),
        ["a task of an event"] = new(
            game => game.Get<GeneralPool>().Spawn<HalloweenGameEventTaskView>(game.Stage.Root).Initialize(Task, ""),
            game => game.Get<GameEventHalloweenService>().GetGameEventTaskRewards("", Task)),
        ["the slot machine's chest"] = new(PlaySlots, game =>
        {
            game.Signals.Fire<SlotMachineSignals.OpenRewardsChestRequest>();
            return ChestsOf(game);
        }),
    };

    private readonly GameHarness _game = new(balance => balance.Startup!.StartChests = []);

    public PromisedCashTests()
    {
        _game.AddLevel();
        _game.Start();
        _game.Play(1);
    }

    public static TheoryData<string> Names => [.. Promises.Keys];

    public void Dispose() => _game.Dispose();

    [Theory]
    [MemberData(nameof(Names))]
    public void CashThatAnOpenWindowNamesIsWhatIsPaid(string name)
    {
        var promise = Promises[name];
        var songs = _game.Get<SongService>();
        songs.SetLastSongIncome(Currency.Zero);
        promise.Show(_game);
        _game.Play(0.5);

        // Until a run's first song has paid, the one in the making counts.
        songs.SetSongIncome(new Currency(3_000_000));
        var first = Shown();
        songs.SetLastSongIncome(new Currency(9_000_000));
        var (last, text) = (Shown(), Tag().Node.Need<Label>().Text);

        var paid = promise.Pay(_game).Single(reward => reward.RewardId == nameof(CurrencyType.Cash)).RewardGain;
        Assert.Equal((paid * (1 / 3.0), paid), (first, last));
        Assert.Contains(paid.ToAbbreviation(CurrencyType.Cash), text, StringComparison.Ordinal);
    }

    private static void BeginOffer(GameHarness game)
    {
        Assert.True(game.Get<GameOfferService>().TryStart("test", Offer, 0, 0));
        game.Get<IViewController>().ShowView<GameOfferWindowPresenter, GameOfferWindowPresenter.Data>(new(Offer));
    }

    private static void PlaySlots(GameHarness game)
    {
        game.Get<SlotMachineService>().AddRewardToStorage<CurrencyType>(nameof(CurrencyType.Cash), 5);
        game.Get<IViewController>().ShowView<SlotMachineWindowPresenter>();
    }

    private static IEnumerable<RewardItem> ChestsOf(GameHarness game) => game.Get<ChestInventory>().Models.SelectMany(chest => chest.CurrentRewardItems);

    private Currency Shown() => Tag().TargetAmount;

    private MoneyTagView Tag() => _game.Stage.Root.AllInChildren<CurrencyView>().Single(view => view.CurrencyType == CurrencyType.Cash).Node.AllInChildren<MoneyTagView>().Single();

    private sealed record Promise(Action<GameHarness> Show, Func<GameHarness, IEnumerable<RewardItem>> Pay);
}
