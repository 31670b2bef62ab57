using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Backend;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Events.Marketing;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Studios.Room;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Store.Offers;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Events;

/// <summary>The studio's phone rings, and its managers have ideas.</summary>
public sealed class MarketingTests : IDisposable
{
    private const double StartCooldown = 10;
    private const double Cooldown = 20;

    private readonly List<string> _rung = [];
    private GameHarness _game = null!;

    private PhoneMarketingEventService Phone => _game.Get<PhoneMarketingEventService>();

    private Currency Talent => _game.Get<CurrencyService>().GetCurrency(CurrencyType.Talent);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ThePhoneRingsAfterItsTimeAndATapPays()
    {
        Begin(new MarketingEventContainerSettings { Id = "calls", EventIds = ["phoneTalent"] });
        _game.Play(StartCooldown - 0.5);
        Assert.Empty(_rung);
        _game.Play(1);
        Assert.Equal(["phoneTalent"], _rung);

        Tap<PhoneMarketingEventView>();
        _game.Play(0.3);
        Assert.Equal(new Currency(5), Talent);
        Assert.Equal(1, _game.Get<StatisticService>().PhoneBonuses.Value);
        Tap<PhoneMarketingEventView>();
        _game.Play(Cooldown - 1);
        Assert.Equal(new Currency(5), Talent);
        _game.Play(1.2);
        Assert.Equal(2, _rung.Count);
    }

    [Fact]
    public void ThePhoneKeepsSilentUntilThePlayerHasTimeForIt()
    {
        Begin(new MarketingEventContainerSettings { Id = "calls", EventIds = ["phoneTalent"] });
        var sounds = 0;
        _game.Signals.Subscribe<AudioSignals.PlayAudioRequest>(sound => sounds += sound.Keys.Contains(GameConstants.SOUND_PHONE_APPEAR) ? 1 : 0);
        var phone = _game.Stage.Root.AllInChildren<PhoneMarketingEventView>().Single().Node.GetInChildren<CanvasGroup>()!;
        _game.Play(StartCooldown - 1);
        Assert.True(_game.Get<PlayerAttention>().TryCall());
        _game.Play(StartCooldown + 10);
        Assert.Equal((1, 0, 0), (_rung.Count, sounds, phone.Alpha));
        _game.Play(12);
        Assert.Equal((1, 1, 1), (_rung.Count, sounds, phone.Alpha));
    }

    [Fact]
    public void OffersLeaveThePhoneFreeInEveryWindow()
    {
        Begin(new MarketingEventContainerSettings { Id = "calls", EventIds = ["phoneTalent"] });
        _game.Play(StartCooldown + 3);
        var phone = _game.Stage.Root.AllInChildren<PhoneMarketingEventView>().Single().Node.AllInChildren<Button>().Single().Node;
        foreach (var offer in new[] { "", "firstSteps", "adGift", "comeBack" })
        {
            Assert.True(offer.Length == 0 || _game.Get<GameOfferService>().TryStart("test", offer, 0, 0));
            for (var width = 1125; width <= 1827; width += 78)
            {
                _game.Stage.Resize(new Vector2(width, 2436));
                _game.Play(0.1);
                var place = _game.Stage.Screen.GetScreenRect(phone);
                foreach (var part in new[] { place.Center, place.Min + Vector2.One, place.Max - Vector2.One, new(place.Min.X + 1, place.Max.Y - 1), new(place.Max.X - 1, place.Min.Y + 1) })
                {
                    Assert.Same(phone, _game.Stage.Pointers.HitAt(part));
                }
            }
        }
    }

    [Fact]
    public void WhoeverWearsTheAmuletNeedntAnswer()
    {
        Begin(new MarketingEventContainerSettings { Id = "calls", EventIds = ["phoneTalent"] });
        _game.Get<AvatarService>().CreateAvatarItem(AvatarService.GoldenQuibId);
        _game.Play(StartCooldown + 2);
        Assert.Equal(Currency.Zero, Talent);

        _game.Signals.Fire(new AvatarSignal.EquipItemRequest { Param = AvatarService.GoldenQuibId });
        _game.Play(0.3);
        Assert.Equal(new Currency(5), Talent);
        _game.Play(Cooldown + 1);
        Assert.Equal(new Currency(10), Talent);
    }

    [Fact]
    public void LeavingTheStudioHidesThePhoneWithoutStoppingItsTime()
    {
        Begin(new MarketingEventContainerSettings { Id = "calls", EventIds = ["phoneTalent"] });
        _game.Play(StartCooldown + 1);
        Assert.True(Phone.CanDisplayAnyEvent);
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Managers));
        Assert.False(Phone.CanDisplayAnyEvent);
        _game.Play(30);
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Studio));
        Assert.True(Phone.CanDisplayAnyEvent);
        _game.Play(10);
        Assert.Null(Phone.ActiveMarketingEventId);
    }

    [Fact]
    public void ContainersTakeTurnsAndANewOneStartsAtOnce()
    {
        Begin(
            new MarketingEventContainerSettings { Id = "one", EventIds = ["phoneTalent"] },
            new MarketingEventContainerSettings { Id = "two", EventIds = ["phoneHard"], ConcertsPassed = 3 });
        Phone.StartNextEventCheat();
        Phone.StartNextEventCheat();
        Assert.Equal(["phoneTalent", "phoneTalent"], _rung);
        Take();
        _game.Get<ConcertService>().AddCompletedConcerts(3);
        _game.Signals.Fire<ConcertSignals.ConcertUpdated>();
        Phone.StartNextEventCheat();
        Assert.Equal(["phoneTalent", "phoneTalent", "phoneHard", "phoneTalent"], _rung);
    }

    [Fact]
    public void ANewBeginningEndsTheCallAndThePhoneRingsAgainInItsTime()
    {
        Begin(new MarketingEventContainerSettings { Id = "calls", EventIds = ["phoneTalent"], ConcertsPassed = 3 });
        Win();
        _game.Get<ConcertService>().SetCompletedConcerts(0, []);
        Take();
        Assert.Null(Phone.ActiveMarketingEventId);
        _game.Signals.Fire<ConcertSignals.ConcertUpdated>();
        Assert.Single(_rung);
        Win();
        Assert.Equal(2, _rung.Count);

        void Win()
        {
            _game.Get<ConcertService>().AddCompletedConcerts(3);
            _game.Signals.Fire<ConcertSignals.ConcertUpdated>();
        }
    }

    [Fact]
    public void EachAdLeadsToABetterBoostUntilTheChainRunsOut()
    {
        Begin(new MarketingEventContainerSettings { Id = "ads", EventIds = ["phoneBoost1", "phoneBoost2", "phoneBoost3", "phoneBoost4"] });
        var reported = new List<string>();
        _game.Signals.Subscribe<AnalyticsSignals.SendEventRequest>(request => reported.AddRange(request.Event is CustomMarketingEventReceivedEvent taken ? [taken.EventName] : []));
        for (var call = 0; call < 5; call++)
        {
            Phone.StartNextEventCheat();
            Take();
        }

        Assert.Equal(["mobile_ads_x1.25", "mobile_ads_x1.5", "mobile_ads_x1.75", "mobile_ads_x2", "mobile_ads_x2"], reported);
        Assert.Equal(["phoneBoost1", "phoneBoost2", "phoneBoost3", "phoneBoost4", "phoneBoost4"], _rung);
        _game.Get<TimeService>().AddOfflineSeconds((int)_game.Balance.General!.AdsMarketingEventsResetLevelTime + 1);
        Phone.StartNextEventCheat();
        Assert.Equal("phoneBoost1", _rung[^1]);
    }

    [Fact]
    public void TheReachedLevelOutlivesTheProgram()
    {
        Begin(new MarketingEventContainerSettings { Id = "ads", EventIds = ["phoneBoost1", "phoneBoost2", "phoneBoost3", "phoneBoost4"] });
        Phone.StartNextEventCheat();
        Take();
        _game.Play(2);
        _game = _game.Restart();
        Phone.StartNextEventCheat();
        Assert.Equal("phoneBoost2", Phone.ActiveMarketingEventId);
    }

    [Fact]
    public void ABetterBoostKeepsTheTimeOfTheOneItReplaces()
    {
        Begin();
        var effects = _game.Get<TemporaryEffectInventory>();
        effects.CreateModelById("phoneSongs1")!.SetInitialState(_game.Get<TimeService>().GameNowTotalSeconds + 300, isExtended: false);
        _game.Signals.Fire(new PhoneMarketingEventSignals.ApplyRewardRequest { Param = "phoneBoost2" });
        var boost = Assert.Single(effects.Models);
        Assert.Equal("phoneSongs2", boost.Id);
        Assert.Equal(900 + 300, boost.RemainTime.CurrentValue);
    }

    [Fact]
    public void ASponsorsCallPaysAfterTheAd()
    {
        Begin(new MarketingEventContainerSettings { Id = "ads", EventIds = ["phoneBoost1"] });
        Phone.StartNextEventCheat();
        _game.Play(0.5);
        Tap<PhoneMarketingEventView>();
        _game.Play(1);
        Assert.False(_game.Get<TemporaryEffectInventory>().Any);
        var window = _game.Stage.Persistent.AllInChildren<MarketingEventWindowPresenter>().Single();
        window.AdsPhoneBonusButton.Button.Press();
        _game.WatchAd();
        _game.Play(1);
        Assert.Equal("phoneSongs1", Assert.Single(_game.Get<TemporaryEffectInventory>().Models).Id);
        Assert.False(_game.Get<IViewController>().IsViewShowing(typeof(MarketingEventWindowPresenter)));
        Assert.Null(Phone.ActiveMarketingEventId);
    }

    [Fact]
    public void WhoBoughtHimselfFreeOfAdsGetsHisOwnCallAndThenOrdinaryOnes()
    {
        Begin(
            new MarketingEventContainerSettings { Id = "ads", EventIds = ["phoneBoost1"] },
            new MarketingEventContainerSettings { Id = "calls", EventIds = ["phoneTalent"] });
        _game.Get<NoAdsService>().GrantNoAdsStatus();
        Phone.StartNextEventCheat();
        _game.Play(0.5);
        Tap<PhoneMarketingEventView>();
        _game.Play(0.5);
        _game.Stage.Persistent.AllInChildren<MarketingEventWindowPresenter>().Single().AdsPhoneBonusButton.Button.Press();
        Assert.Equal("phoneSongs3", Assert.Single(_game.Get<TemporaryEffectInventory>().Models).Id);
        Phone.StartNextEventCheat();
        Phone.StartNextEventCheat();
        Assert.Equal(["phoneNoAds", "phoneTalent", "phoneTalent"], _rung);
    }

    [Fact]
    public void AManagersIdeaBelongsToHisStudio()
    {
        Begin();
        var ideas = _game.Get<ManagerMarketingEventService>();
        ideas.StartNextEventCheat();
        Assert.Null(ideas.ActiveMarketingEventSettings);

        for (var slot = 0; slot < 4; slot++)
        {
            _game.Get<ManagerInventory>().CreateModelById($"m{slot + 1}");
            _game.Get<ManagerSlotService>().SetManagerToSlot("st1", slot, $"m{slot + 1}");
        }

        var crew = _game.Stage.Root.AllInChildren<InteractableManagerView>().ToArray();
        var bubble = _game.Stage.Root.AllInChildren<ManagerMarketingEventView>().Single().Node;
        for (var idea = 0; idea < 8; idea++)
        {
            ideas.StartNextEventCheat();
            Assert.True(ideas.CanDisplayAnyEvent);
            Assert.Contains(crew, manager => Vector3.Distance(manager.MouthPosition, bubble.WorldPosition) < 0.01f);
        }

        _game.Play(3);
        Assert.Contains(crew, manager => Vector3.Distance(manager.MouthPosition, bubble.WorldPosition) < 0.01f);
        var studios = _game.Get<StudioService>();
        studios.PurchaseStudio("st2");
        studios.SetCurrentIndex(1);
        Assert.False(ideas.CanDisplayAnyEvent);
        studios.SetCurrentIndex(0);
        _game.Play(0.5);

        var cash = _game.Get<CurrencyService>().GetCurrency(CurrencyType.Cash);
        var offer = ideas.ActiveMarketingEventSettings!;
        var isCash = offer.Id == "managerCash";
        Tap<ManagerMarketingEventView>();
        _game.Play(0.1);
        Assert.Null(ideas.ActiveMarketingEventSettings);
        Assert.Equal(isCash ? cash + (_game.Get<SongService>().LastSongIncome * offer.RewardValue) : cash, _game.Get<CurrencyService>().GetCurrency(CurrencyType.Cash));
        Assert.Equal(new Currency(isCash ? 0 : 4), Talent);
    }

    [Theory]
    [InlineData(ScreenType.Concert, true)]
    [InlineData(ScreenType.Managers, false)]
    public void AnIdeaThatWaitsForThePlayerOutlastsAConcertButNoOtherAbsence(ScreenType screen, bool isKept)
    {
        Begin(new MarketingEventContainerSettings { Id = "calls", EventIds = ["phoneTalent"], ConcertsPassed = 99 });
        _game.Get<ConcertService>().AddCompletedConcerts(3);
        _game.Signals.Fire<ConcertSignals.ConcertUpdated>();
        _game.Play(9);
        Assert.True(_game.Get<PlayerAttention>().TryCall());
        _game.Get<ManagerInventory>().CreateModelById("m1");
        var ideas = _game.Get<ManagerMarketingEventService>();
        Assert.NotNull(ideas.ActiveMarketingEventSettings);
        _game.Play(5);
        if (screen == ScreenType.Concert)
        {
            _game.Get<ConcertService>().FastForwardTimer();
            _game.Play(2);
        }
        else
        {
            _game.Signals.Fire(new SignalsToView.SelectScreenRequest(screen));
        }

        Assert.Equal(screen, _game.Get<GameScreenManager>().ActiveScreenType);
        _game.Play(36);
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Studio));
        Assert.Equal(isKept, ideas.ActiveMarketingEventSettings is not null);
        _game.Play(32);
        var bubble = _game.Stage.Root.AllInChildren<ManagerMarketingEventView>().Single().Node.GetInChildren<CanvasGroup>()!;
        Assert.Equal(isKept ? 1 : 0, bubble.Alpha);
    }

    private void Begin(params MarketingEventContainerSettings[] containers)
    {
        _game = new GameHarness(
            balance =>
            {
                balance.General!.StartCooldownForMarketingEvent = StartCooldown;
                balance.General.CooldownBetweenMarketingEvents = Cooldown;
                balance.MarketingEventContainers = containers.Length > 0 ? containers : balance.MarketingEventContainers;
                balance.XMasSettings = [];
            },
            composer => composer.InstanceAs(new BackendConnection("", () => throw new InvalidOperationException(), () => true)));
        _game.AddLevel();
        _game.Start();
        _game.Signals.Subscribe<PhoneMarketingEventSignals.Started>(started => _rung.Add(started.MarketingEventId!));
    }

    private void Take() => _game.Signals.Fire(new PhoneMarketingEventSignals.ApplyRewardRequest { Param = Phone.ActiveMarketingEventId });

    private void Tap<TView>()
        where TView : Component => _game.Stage.Root.AllInChildren<TView>().Single().Node.AllInChildren<Button>().Single().Press();
}
