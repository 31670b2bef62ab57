using Korvalith.Engine.Settings;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Windows;
using Korvalith.LocalServices.Ads;

namespace Korvalith.Game.Tests.Store;

public sealed class AdsTests : IDisposable
{
    private readonly RewardItem _reward = new(nameof(CurrencyType.Hard), RewardTypes.Currency, new Currency(50));
    private GameHarness _game = new GameHarness(balance => balance.NoAdsOffer = new NoAdsOfferSettings
    {
        NoAdsBonuses = [new NoAdsBonus { AdType = AdType.DoubleOfflineRewardVideo, Cooldown = 2 * 60 * 60 }],
    }).Start();

    private readonly List<string> _messages = [];
    private int _finished;
    private int _thanked;

    public AdsTests()
    {
        _game.Signals.Subscribe<AdsSignals.AdsFinished>(() => _finished++);
        _game.Signals.Subscribe<FXSignals.Message>(message => _messages.Add(message.Text));
    }

    public void Dispose() => _game.Dispose();

    private Currency Hard => _game.Get<CurrencyService>().GetCurrency(CurrencyType.Hard);

    private bool IsPaused => _game.Get<TimeService>().IsGameOnPause.Value;

    [Fact]
    public void AWatchedAdPaysOnceHoweverOftenItWasAskedFor()
    {
        var before = Hard;
        Ask();
        Ask();
        Assert.Equal((true, 0), (IsPaused, _thanked));
        _game.WatchAd();
        _game.Play(150);
        Assert.Equal((before + 50, 1, 1, false), (Hard, _thanked, _finished, IsPaused));
    }

    [Fact]
    public void EscapeEndsAnAdOnceItWasWatched()
    {
        Ask();
        _game.Play(1);
        Escape();
        Assert.Equal((0, true), (_thanked, IsPaused));
        _game.Play(3);
        Escape();
        Assert.Equal((1, false), (_thanked, IsPaused));
    }

    [Theory]
    [InlineData(SponsorFault.Endless, 121)]
    [InlineData(SponsorFault.NotShown, 0.1)]
    public void AnAdThatFailsLetsGoOfTheGameSaysSoAndPaysNothing(SponsorFault fault, double seconds)
    {
        var before = Hard;
        Suffer(fault);
        Ask();
        _game.Play(seconds);
        Assert.Equal((before, 0, 1, false), (Hard, _thanked, _finished, IsPaused));
        Assert.Equal([_game.Get<LocalizationService>().GetText("adFailed")], _messages);
        Suffer(SponsorFault.None);
        Ask();
        _game.WatchAd();
        Assert.Equal(1, _thanked);
    }

    [Fact]
    public void AnAdThatIsNotReadyIsLoadedAgainUntilItIs()
    {
        Suffer(SponsorFault.NotReady);
        Ask();
        var ads = _game.Get<IAdsHandler>();
        Assert.False(ads.IsAdAvailable(AdType.DoubleOfflineRewardVideo));
        _game.Play(2.5);
        Suffer(SponsorFault.None);
        Assert.False(ads.IsAdAvailable(AdType.DoubleOfflineRewardVideo));
        _game.Play(4);
        Assert.True(ads.IsAdAvailable(AdType.DoubleOfflineRewardVideo));
    }

    [Fact]
    public void TheOfflineIncomeIsDoubledOnce()
    {
        var window = OpenRoyalties(1000);
        var before = _game.Get<CurrencyService>().GetCurrency(CurrencyType.Cash);
        window.AdSignalButton.Button.Press();
        _game.WatchAd();
        window.AdSignalButton.Button.Press();
        _game.Play(1);
        Assert.Equal((before + 1000, 1), (_game.Get<CurrencyService>().GetCurrency(CurrencyType.Cash), _finished));
        Assert.True(_game.Get<IViewController>().IsViewShowing(typeof(DoubleProfitPresenter)));
    }

    [Fact]
    public void WhoPlaysFreeOfAdsIsPaidAtOnceAndThenWaits()
    {
        _game.Get<NoAdsService>().GrantNoAdsStatus();
        var window = OpenRoyalties(1000);
        Assert.False(window.SkipButton.ActiveSelf, "He is asked whether he wants half of it");
        _game.Stage.Press(window.AdSignalButton.Node);
        Assert.Equal((0, false), (_finished, IsPaused));
        Assert.True(_game.Get<IViewController>().IsViewShowing(typeof(DoubleProfitPresenter)));
        _game.Signals.Fire<ProgressSignals.ForceSaveStateRequest>();
        _game.Play(1);

        _game = _game.Restart(TimeSpan.FromHours(1));
        Assert.Equal(AdsBehaviourType.NoAds, _game.Get<NoAdsService>().CurrentAdsBehaviour);
        window = OpenRoyalties(1000);
        Assert.False(window.AdSignalButton.Node.ActiveSelf);
        _game.Stage.Press(window.SkipButton);
        _game.Play(1);
        _game.Leave(TimeSpan.FromHours(2));
        Assert.True(OpenRoyalties(1000).AdSignalButton.Node.ActiveSelf);
    }

    private void Ask() => _game.Signals.Fire(new AdsSignals.AdActionRewardRequest
    {
        Param = AdType.DoubleOfflineRewardVideo,
        Param1 = _reward,
        Action = () => _thanked++,
    });

    private void Escape()
    {
        _game.Stage.Keyboard.Press(ConsoleKey.Escape);
        _game.Play(0.05);
        _game.Stage.Keyboard.Release(ConsoleKey.Escape);
        _game.Play(0.05);
    }

    private void Suffer(SponsorFault fault) => _game.Get<IPreferences>().SetString(SponsorBreaks.FaultKey, fault.ToString());

    private OfflineRoyaltiesPresenter OpenRoyalties(int income)
    {
        _game.Get<OfflineService>().SetLastOfflineIncome(new Currency(income));
        _game.Get<IViewController>().ShowView<OfflineRoyaltiesPresenter>();
        _game.Play(2);
        return _game.Stage.Root.AllInChildren<OfflineRoyaltiesPresenter>().Single();
    }
}
