using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Instruments.Cards;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Managers.Abilities;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Songs.Widgets;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Studios.Room;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui.Badges;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Production;

/// <summary>Presses what a player presses on the Studio screen of a new game.</summary>
public sealed class StudioScreenTests : IDisposable
{
    private const float HalfAFace = 0.2f;

    private readonly GameHarness _game = new();

    public StudioScreenTests() => Open();

    private IEnumerable<InstrumentView> Cards => _game.Stage.Root.AllInChildren<InstrumentView>();

    private Currency Cash => _game.Get<CurrencyService>().GetCurrency(CurrencyType.Cash);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void BuyingAnInstrumentOpensTheNextOne()
    {
        Give(1000);
        Press("ins2st1", "Purchase");
        Assert.False(_game.Get<InstrumentInventory>().Any);

        Press("ins1st1", "Purchase");
        Assert.False(Part("ins2st1", "Lock").ActiveInHierarchy);
        Assert.True(Part("ins3st1", "Lock").ActiveInHierarchy);

        Press("ins2st1", "Purchase");
        Assert.True(_game.Get<InstrumentInventory>().ContainsModel("ins2st1"));
    }

    [Fact]
    public void TheRecordStaysOnItsTrackWhenTheButtonBesideItComes()
    {
        var song = _game.Stage.Root.AllInChildren<SongView>().Single().Node;
        _game.Signals.Fire<GameSignals.GameOnSignal>();
        _game.Play(0.2);
        var before = song.WorldPosition.X;
        song.Parent!.Find("UpgradeStep")!.SetActive(true);
        _game.Play(0.5);

        Assert.NotEqual(before, song.WorldPosition.X, 0.01f);
        var record = song.AllInChildren<FXRollingDiskView>().First().Node;
        Assert.Equal(song.Find("RollStart")!.WorldPosition.X, record.WorldPosition.X, 0.01f);
    }

    [Fact]
    public void TheAlbumCountsTheSongInTheMaking()
    {
        var number = _game.Stage.Root.AllInChildren<AlbumView>().Single().Node.AllInChildren<Label>().Single();
        Assert.Equal("1", number.Text);
        _game.Get<SongService>().SetRemainSecondsToEndSong(0);
        _game.Signals.Fire(new StudioSignals.CreateSongRequest(0));
        Assert.Equal("2", number.Text);
    }

    [Fact]
    public void AnUpgradeShowsItsLevelInTheSameFrameAndThePriceOfTheNextSoonAfter()
    {
        Give(1000);
        Press("ins1st1", "Purchase");
        _game.Play(0.5);
        var price = TextOf("ins1st1", "Upgrade", "MoneyTag");
        var place = _game.Stage.Screen.GetScreenRect(Part("ins1st1", "Upgrade")).Center;
        _game.Stage.Pointers.Press(place);
        _game.Play(0.05);
        _game.Stage.Pointers.Release(place);
        _game.Play(0.05);
        Assert.EndsWith("2", TextOf("ins1st1", "Level", "Text"), StringComparison.Ordinal);
        _game.Play(0.5);
        Assert.NotEqual(price, TextOf("ins1st1", "Upgrade", "MoneyTag"));
    }

    [Fact]
    public void AnUpgradeThatCostsTooMuchSaysSo()
    {
        Give(1000);
        Press("ins1st1", "Purchase");
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Cash, Currency.Zero);
        _game.Play(0.5);
        var said = new List<string>();
        _game.Signals.Subscribe<FXSignals.Message>(message => said.Add(message.Text));
        _game.Stage.Tap(Part("ins1st1", "Upgrade"));
        Assert.Equal(["Short of cash"], said);

        Give(27);
        _game.Play(0.5);
        _game.Stage.Tap(Part("ins1st1", "Upgrade"));
        Assert.EndsWith("2", TextOf("ins1st1", "Level", "Text"), StringComparison.Ordinal);
        Assert.Single(said);

        // A song may pay while the finger is down.
        var place = _game.Stage.Screen.GetScreenRect(Part("ins1st1", "Upgrade")).Center;
        _game.Stage.Pointers.Press(place);
        _game.Play(0.05);
        Give(32);
        _game.Play(0.05);
        _game.Stage.Pointers.Release(place);
        _game.Play(0.05);
        Assert.EndsWith("3", TextOf("ins1st1", "Level", "Text"), StringComparison.Ordinal);
        Assert.Single(said);
    }

    /// <summary>A long frame lives through several ticks at once, and the price is worked out on one of them.</summary>
    [Theory]
    [InlineData(0.05f)]
    [InlineData(0.2f)]
    public void AfterEachStepTheCardNamesAsManyLevelsAsAPressBuys(float frame)
    {
        Give(1000);
        Press("ins1st1", "Purchase");
        var step = _game.Stage.Root.Find("UpgradeStep")!;
        step.SetActive(true);
        _game.Play(1);
        var instrument = _game.Get<InstrumentInventory>().GetModelById("ins1st1")!;
        foreach (var _ in Enum.GetValues<UpgradeInstrumentType>())
        {
            Give(1_000_000);
            var place = _game.Stage.Screen.GetScreenRect(step).Center;
            _game.Stage.Pointers.Press(place);
            _game.Play(0.05);
            _game.Stage.Pointers.Release(place);
            _game.Stage.Play(frame, frame);
            _game.Play(0.3);
            var (named, level) = (TextOf("ins1st1", "Upgrade", "Text"), instrument.UpgradeNumber);
            Press("ins1st1", "Upgrade");
            Assert.Equal($"Upgrade +{instrument.UpgradeNumber - level}", named);
        }
    }

    [Theory]
    [InlineData(UpgradeInstrumentType.X1)]
    [InlineData(UpgradeInstrumentType.Max)]
    public void AnInstrumentsOwnWindowNamesThePriceThatItTakes(UpgradeInstrumentType step)
    {
        Give(1000);
        Press("ins1st1", "Purchase");
        _game.Get<StudioService>().SetUpgradeInstrumentType(step);
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Cash, Currency.Zero);
        _game.Play(0.5);
        Press("ins1st1", "Level");
        _game.Play(1);
        var card = _game.Get<IViewController>().GetActiveView<InstrumentUpgradePresenter>()!.Node.AllInChildren<InstrumentView>().Single().Node;
        for (var press = 0; press < 3; press++)
        {
            Give(1000);
            _game.Play(0.5);
            var (named, before) = (card.Find("Upgrade")!.Find("MoneyTag")!.Need<Label>().Text, Cash);
            _game.Stage.Press(card.Find("Upgrade")!);
            Assert.EndsWith($">{(before - Cash).ToAbbreviation(CurrencyType.Cash)}</color>", named, StringComparison.Ordinal);
        }
    }

    [Fact]
    public void AMilestoneAnnouncesWhatTheCardGains()
    {
        Give(1000);
        Press("ins1st1", "Purchase");
        _game.Play(0.5);
        var instrument = _game.Get<InstrumentInventory>().GetModelById("ins1st1")!;
        var before = instrument.TapPower;
        var said = new HashSet<string>();
        while (instrument.UpgradeNumber < 10)
        {
            Press("ins1st1", "Upgrade");
        }

        for (var i = 0; i < 50; i++)
        {
            said.Add(Cards.First().Node.AllInChildren<InstrumentAnimationView>().Single().BonusText.Text);
            _game.Play(0.1);
        }

        Assert.Contains($"Tap power +{(instrument.TapPower - before).ToAbbreviation(CurrencyType.Inspiration)}", said);
    }

    [Fact]
    public void WhatAStudiosNewLevelBringsCanBeReadByWhoPressesOn()
    {
        Give(1_000_000);
        Press("ins1st1", "Purchase");
        foreach (var id in _game.Get<StudioService>().GetStudioSettingsByIndex(0)!.InstrumentIds)
        {
            var instrument = _game.Get<InstrumentInventory>().ResolveModelById(id)!;
            instrument.IncreaseUpgradeNumber((id == "ins1st1" ? 49 : 50) - instrument.UpgradeNumber);
        }

        _game.Play(1);
        Press("ins1st1", "Upgrade");
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Cash, Currency.Zero);
        _game.Play(0.2);
        Press("ins1st1", "Upgrade");
        _game.Play(1.2);
        var read = _game.Stage.Root.AllInChildren<FXMessageView>().SelectMany(message => message.Node.AllInChildren<Label>()).Where(text => text.Color.A == 1);
        Assert.Equal(["Everything here earns 50% more\nThe managers here raise 10% more hype", "Short of cash"], read.Select(text => text.Text));
    }

    [Fact]
    public void ANewLabelLeavesThePlayerWithFreeHands()
    {
        Give(1000);
        Press("ins1st1", "Purchase");
        _game.Play(0.5);
        var figure = _game.Stage.Root.AllInChildren<StudioAvatarView>().Single().Node.AllInChildren<Puppet>().Single();
        Assert.Equal("Sing", figure.Current?.Name);
        _game.Signals.Fire<PrestigeSignals.PrestigeResetRequest>();
        _game.Play(0.5);
        Assert.Equal("StudioIdle1", figure.Current?.Name);
    }

    [Fact]
    public void TheHandOfANewLabelPointsAtTheFirstInstrumentAlsoAfterALookIntoTheNextStudio()
    {
        var arrows = _game.Stage.Root.AllInChildren<SwitchStudioButtonCommand>().Select(arrow => arrow.Node).ToArray();
        _game.Signals.Fire<PrestigeSignals.PrestigeResetRequest>();
        Give(1000);
        _game.Play(3);
        Assert.Equal(["ins1st1"], PointedAt());
        for (var look = 0; look < 2; look++)
        {
            _game.Stage.Press(arrows[1]);
            _game.Play(1);
            Assert.Empty(PointedAt());
            _game.Stage.Press(arrows[0]);
            _game.Play(3);
            Assert.Equal(["ins1st1"], PointedAt());
        }

        Press("ins1st1", "Purchase");
        Assert.Empty(PointedAt());

        IEnumerable<string?> PointedAt() => Cards.Where(card => card.Node.Find("Glow")!.ActiveInHierarchy).Select(card => card.Id);
    }

    [Fact]
    public void TapsEarnInOwnStudiosOnly()
    {
        var before = Cash;
        TapRoom();
        Assert.True(Cash > before);

        _game.Signals.Fire(new StudioSignals.SwitchStudio { Param = 1 });
        before = Cash;
        TapRoom();
        Assert.Equal(before, Cash);
    }

    [Theory]
    [InlineData("nothing", 1)]
    [InlineData("a window that the drag closes", 0)]
    [InlineData("a question", 0)]
    [InlineData("an ad", 0)]
    public void AQuickDragLeadsToTheNextStudioUnlessSomethingLiesOverTheRoom(string cover, int studio)
    {
        var views = _game.Get<IViewController>();
        switch (cover)
        {
            case "a window that the drag closes":
                views.ShowView<QuestGoToMapPresenter, QuestGoToMapPresenter.Data>(new(ViewConfig.QuestNotificationType.Completed, "longBeach"));
                break;
            case "a question":
                views.ShowView<SkipConcertHintWindow>();
                break;
            case "an ad":
                _game.Signals.Fire(new AdsSignals.AdStructParamWithActionRequest { Param = AdType.DoubleOfflineRewardVideo });
                break;
        }

        _game.Play(1);
        var place = new Vector2(_game.Stage.CanvasSize.X / 2, _game.Stage.CanvasSize.Y - 450);
        _game.Stage.Pointers.Press(place);
        _game.Play(0.1);
        _game.Stage.Pointers.Release(place - new Vector2(400, 0));
        _game.Play(0.1);
        Assert.Equal(studio, _game.Get<StudioService>().CurrentStudioIndex);
        Assert.True(views.AllViewsAreClosed(ViewType.Window));
    }

    [Fact]
    public void LeavingTheScreenForgetsAStudioThatIsNotOwned()
    {
        var studios = _game.Get<StudioService>();
        _game.Signals.Fire(new StudioSignals.SwitchStudio { Param = 1 });
        Assert.Empty(Cards);
        Select(ScreenType.City);
        Select(ScreenType.Studio);
        Assert.Equal(0, studios.CurrentStudioIndex);
        Assert.Equal(_game.Balance.Studios![0]!.InstrumentIds.Length, Cards.Count());
    }

    [Fact]
    public void AManagerMakesOneEntranceInALifetime()
    {
        _game.Get<ManagerInventory>().CreateModelById("m1");
        _game.Get<ManagerSlotService>().SetManagerToSlot("st1", 0, "m1");
        Assert.False(_game.Get<StudioService>().HasShown("m1"));
        _game.Play(4);
        Assert.True(_game.Get<StudioService>().HasShown("m1"));
        var crew = _game.Stage.Root.AllInChildren<InteractableManagerView>(inactive: true).ToArray();
        Assert.Equal(crew[1].MouthPosition.Y, crew[0].MouthPosition.Y, 0.001f);
    }

    /// <summary>Only what sleeps somewhere in the scene has its pictures drawn ahead. Nobody may be met without a head, nor in a black room.</summary>
    [Fact]
    public void TheNextStudioIsDrawnBeforeThePlayerEntersIt()
    {
        Hire(12);
        for (var step = 0; step < 3; step++)
        {
            var asleep = Looks(awake: false);
            _game.Signals.Fire(new StudioSignals.SwitchStudio { Param = 1 });
            var met = Looks(awake: true);
            Assert.Equal(4, met.Count(look => look.StartsWith('m')));
            Assert.Subset(asleep, met);
        }

        HashSet<string> Looks(bool awake)
        {
            var room = _game.Stage.Root.AllInChildren<StudioView>().Single().Node;
            var crew = room.AllInChildren<Puppet>(inactive: true).Where(puppet => puppet.Node.ActiveInHierarchy == awake && puppet.SkinName.StartsWith('m')).Select(puppet => puppet.SkinName);
            var backgrounds = room.AllInChildren<Image>(inactive: true).Where(image => image.Node.ActiveInHierarchy == awake && image.Sprite?.Path.StartsWith("backgrounds/", StringComparison.Ordinal) == true).Select(image => image.Sprite!.Path);
            return [.. crew, .. backgrounds];
        }
    }

    [Fact]
    public void NobodyDancesInFrontOfAnothersFace()
    {
        for (var place = 0; place < 4; place++)
        {
            _game.Get<ManagerInventory>().CreateModelById($"m{place + 1}");
            _game.Get<ManagerSlotService>().SetManagerToSlot("st1", place, $"m{place + 1}");
        }

        _game.Play(7);
        var crew = _game.Stage.Root.AllInChildren<InteractableManagerView>().Select(manager => manager.Node.AllInChildren<Puppet>().Single()).ToArray();
        var faces = Enumerable.Range(0, 80).Select(_ =>
        {
            _game.Play(0.1);
            return crew.Select(FaceOf).ToArray();
        }).ToArray();

        // Whenever each of them began to dance.
        Assert.True(faces.Min(now => now[0]) - faces.Max(now => now[2]) > HalfAFace);
        Assert.True(faces.Min(now => now[3]) - faces.Max(now => now[1]) > HalfAFace);

        static float FaceOf(Puppet manager) => manager.Node.ToWorld(new Vector3(manager.FindBone("face")!.Position, 0)).X;
    }

    [Fact]
    public void ALargeCrewsAbilitiesFitTheWindowThatTheyAreIn()
    {
        Hire(12);
        var screen = _game.Stage.CanvasSize;
        _game.Signals.Fire<StudioSignals.StudioUpdated>();
        var button = _game.Stage.Root.AllInChildren<AbilityView>().First().Node;
        var before = button.Parent!.LocalScale;
        _game.Stage.Resize(screen with { X = screen.Y * 0.75f });
        _game.Play(0.1);
        _game.Stage.Resize(screen);
        _game.Play(0.1);
        Assert.Equal(before, button.Parent.LocalScale);
    }

    [Fact]
    public void OnStageNoHeadPartsARowOfAbilities()
    {
        Hire(9);
        Select(ScreenType.Concert);
        _game.Signals.Fire<ViewSignals.AbilityViewSignals.Show>();
        var rows = _game.Stage.Root.AllInChildren<AbilityView>().Select(ability => ability.Node.AnchoredPosition).GroupBy(place => place.Y).ToArray();
        Assert.Equal([5, 4], rows.Select(row => row.Count()));
        Assert.All(rows, row => Assert.Equal(0, row.Average(place => place.X), 0.1f));
        Assert.Single(rows.SelectMany(row => row.Zip(row.Skip(1), (one, next) => MathF.Round(next.X - one.X))).Distinct());
    }

    [Fact]
    public void AnAbilityStartsFromItsRoundButton()
    {
        var manager = _game.Get<ManagerInventory>().CreateModelById("m1")!;
        _game.Get<ManagerSlotService>().SetManagerToSlot("st1", 0, manager.Id);
        _game.Play(0.5);
        _game.Stage.Tap(_game.Stage.Root.AllInChildren<AbilityView>().Single().Node);
        _game.Play(0.5);
        _game.Stage.Tap(_game.Stage.Root.AllInChildren<UseAbilityButtonCommand>().Single().Node);
        Assert.True(manager.IsRunning);
        Assert.Empty(_game.Stage.Root.AllInChildren<UseAbilityButtonCommand>());

        _game.Play(1);
        _game.Stage.Tap(_game.Stage.Root.AllInChildren<AbilityView>().Single().Node);
        _game.Play(0.5);
        Assert.True(_game.Get<IViewController>().IsViewShowing(typeof(AbilityWindowPresenter)));
        _game.Stage.Tap(_game.Stage.CanvasSize / 3);
        Assert.False(_game.Get<IViewController>().IsViewShowing(typeof(AbilityWindowPresenter)));
    }

    [Fact]
    public void AManagerCallsThePlayerWhenTheNextLevelIsWithinReach()
    {
        var badges = _game.Get<IngameNotificationSystem>();
        var manager = _game.Get<ManagerInventory>().CreateModelById("m1")!;
        _game.Get<ManagerSlotService>().SetManagerToSlot("st1", 0, manager.Id);
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Talent, manager.UpgradeManagerPrice!.Amount);
        Assert.False(badges.IsActive(manager.Id));

        _game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest(manager.Id, manager.MaxExperienceNumber, SourceType.Shop));
        _game.Play(0.5);
        Assert.True(badges.IsActive(manager.Id));

        _game.Signals.Fire(new ManagerSignals.UpgradeManagerRequest { Param = manager.Id });
        _game.Play(0.5);
        Assert.False(badges.IsActive(manager.Id));
    }

    [Fact]
    public void AbilitiesAreAtHandOnStageAndStayWhenTheConcertIsOver()
    {
        _game.Get<ManagerInventory>().CreateModelById("m1");
        _game.Get<ManagerSlotService>().SetManagerToSlot("st1", 0, "m1");
        var ability = _game.Stage.Root.AllInChildren<AbilityView>().Single().Node;
        Assert.True(ability.ActiveInHierarchy);

        Select(ScreenType.Concert);
        Assert.False(ability.ActiveInHierarchy);
        _game.Signals.Fire(new ViewSignals.AbilityViewSignals.Show());
        Assert.True(ability.ActiveInHierarchy);

        Select(ScreenType.Studio);
        _game.Signals.Fire(new ViewSignals.AbilityViewSignals.Hide());
        Assert.True(ability.ActiveInHierarchy);
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(1, 1, 1)]
    [InlineData(6, 0, 1)]
    [InlineData(7, 1, 2)]
    [InlineData(36, 6, 6)]
    public void StarsStartOverInTheNextColourAndEndWithAFullRow(int milestones, int lit, int tier)
    {
        var looks = _game.Get<ViewConfig>().InstrumentBonusTiers;
        var icons = Enumerable.Range(0, TierStarsView.StarsCount).Select(_ => new Image()).ToArray();
        var row = new Node("Stars");
        row.Children.Add([.. icons.Select(icon => new Node("Star") { Components = { icon } })]);
        var stars = row.Add(new TierStarsView(icons));
        stars.Construct(_game.Get<ViewConfig>());
        stars.SetLevel(milestones, dontUseFx: true);
        Assert.Equal(lit, icons.Count(icon => icon.Sprite == looks[tier].StarIcon && lit > 0));
        Assert.Equal(lit == 0 ? 6 : 6 - lit, icons.Count(icon => icon.Sprite == looks[lit == 0 ? tier : tier - 1].StarIcon));
    }

    [Fact]
    public void ANewStarFlashesWhiteAndTheOthersStayCalm()
    {
        Give(1_000_000);
        Press("ins1st1", "Purchase");
        var instrument = _game.Get<InstrumentInventory>().GetModelById("ins1st1")!;
        var stars = Part("ins1st1", "Stars").AllInChildren<Image>().ToArray();
        for (var milestone = 0; milestone < 2; milestone++)
        {
            instrument.IncreaseUpgradeNumber(instrument.MilestoneNextLevel - instrument.UpgradeNumber - 1);
            _game.Play(1);
            Press("ins1st1", "Upgrade");
            var (light, size) = (new float[stars.Length], new float[stars.Length]);
            for (var frame = 0; frame < 25; frame++)
            {
                light = [.. stars.Zip(light, (star, most) => Math.Max(star.Look.Brighten, most))];
                size = [.. stars.Zip(size, (star, most) => Math.Max(star.Node.LocalScale.X, most))];
                _game.Stage.Play(0.01, 0.01f);
            }

            Assert.All(light.Index(), star => Assert.Equal(star.Index == milestone ? 1 : 0, star.Item, 0.05f));
            Assert.All(size.Index(), star => Assert.Equal(star.Index == milestone ? 1.2f : 1, star.Item, 0.01f));
            Assert.All(stars, star => Assert.Equal((Look.Normal, Vector3.One), (star.Look, star.Node.LocalScale)));
        }
    }

    private void Open()
    {
        _game.AddLevel();
        _game.Start();
        _game.Play(1);
    }

    private void Give(int cash) => _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Cash, new Currency(cash * 1000L));

    private void Hire(int crew)
    {
        _game.Get<StudioService>().SetPurchasedStudios(["st1", "st2", "st3"]);
        for (var place = 0; place < crew; place++)
        {
            _game.Get<ManagerInventory>().ResolveModelById($"m{place + 1}");
            _game.Get<ManagerSlotService>().SetManagerToSlot($"st{(place / 4) + 1}", place % 4, $"m{place + 1}");
        }
    }

    private void Select(ScreenType screen) => _game.Signals.Fire(new SignalsToView.SelectScreenRequest(screen));

    private Node Part(string instrument, string name) => Cards.Single(card => card.Id == instrument).Node.Find(name)!;

    private string TextOf(string instrument, string part, string text) => Part(instrument, part).Find(text)!.Need<Label>().Text;

    private void Press(string instrument, string button) => _game.Stage.Tap(Part(instrument, button));

    private void TapRoom()
    {
        _game.Stage.Tap(_game.Stage.Root.Find(nameof(StudioTapInteraction))!);
        _game.Play(0.5);
    }
}
