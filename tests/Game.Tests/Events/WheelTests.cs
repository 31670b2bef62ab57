using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Events.Wheel;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Events;

public sealed class WheelTests : IDisposable
{
    private GameHarness _game = new GameHarness(balance =>
    {
        balance.WheelOfFortune!.WheelSectors = [new() { Weight = 1, EffectId = "wheelQuadruple" }];
        balance.NoAdsOffer!.NoAdsBonuses = [new() { AdType = AdType.WheelOfFortuneVideo, BonusId = "wheelTriple", Cooldown = 3600 }];
    }).Start();

    public void Dispose() => _game.Dispose();

    private string[] Boosts => [.. _game.Get<TemporaryEffectInventory>().Models.Select(effect => effect.Id)];

    private WheelOfFortuneWindowPresenter Window => _game.Stage.Root.AllInChildren<WheelOfFortuneWindowPresenter>().Single();

    [Fact]
    public void ThePlayerWatchesAnAdAndTheWheelShowsWhatItGave()
    {
        OpenWindow();
        Window.SpinButton.Press();
        Assert.Empty(Boosts);
        _game.WatchAd();
        Assert.Equal(["wheelQuadruple"], Boosts);
        Assert.False(Window.SpinButton.IsInteractable);
        _game.Play(7);
        Assert.Equal(135, WheelFaceAngle(), 0.5f);
        Assert.True(Window.ReSpinAdButton.Node.ActiveInHierarchy && Window.ReSpinAdButton.IsInteractable);
    }

    [Fact]
    public void FullMinutesAreToldWithoutSeconds()
    {
        Spin();
        OpenWindow();
        Assert.Equal("+5m", Window.ExtendTime.Text);
    }

    [Fact]
    public void ATapLetsTheWheelHurry()
    {
        OpenWindow();
        Spin();
        _game.Stage.Tap(Window.Node.Find("Wheel")!);
        _game.Play(2);
        Assert.True(Window.ButtonAddTime.Node.ActiveSelf);
        Assert.Equal(135, WheelFaceAngle(), 0.5f);
    }

    [Theory]
    [InlineData("waits", 6)]
    [InlineData("taps the wheel", 2)]
    [InlineData("is called away", 0.5)]
    public void TheWheelClattersNoLongerThanItTurns(string player, double seconds)
    {
        var isHeard = false;
        _game.Signals.Subscribe<AudioSignals.PlayAudioRequest>(request => isHeard |= request.Keys.Contains(GameConstants.SOUND_WHEEL_FORTUNE_SPIN));
        _game.Signals.Subscribe<AudioSignals.StopAudioRequest>(request => isHeard &= request.AudioClipKey != GameConstants.SOUND_WHEEL_FORTUNE_SPIN);
        OpenWindow();
        Spin();
        Assert.True(isHeard);
        if (player == "taps the wheel")
        {
            _game.Stage.Tap(Window.Node.Find("Wheel")!);
        }
        else if (player == "is called away")
        {
            _game.Get<IViewController>().HideView<WheelOfFortuneWindowPresenter>();
        }

        _game.Play(seconds);
        Assert.False(isHeard);
    }

    [Fact]
    public void WhoPressesOnAfterMakingHisBoostLongerDoesNotPlayForAnother()
    {
        Spin();
        OpenWindow();
        var place = _game.Stage.Screen.GetScreenRect(Window.ButtonAddTime.Node).Center;
        _game.Stage.Tap(place);
        _game.WatchAd();
        _game.Play(0.5);
        _game.Stage.Tap(place);
        _game.Play(0.5);
        Assert.Null(_game.Stage.Root.Find("SponsorBreak"));
    }

    [Fact]
    public void ABoostIsReplacedAndGrowsOnce()
    {
        Extend();
        Assert.Empty(Boosts);
        Spin(isTutorial: true);
        Assert.Equal(["wheelTutorialBonus"], Boosts);
        Spin();
        Assert.Equal(["wheelQuadruple"], Boosts);
        Assert.Equal(2, _game.Get<StatisticService>().Spin.Value);
        Extend();
        var end = _game.Get<TemporaryEffectInventory>().Models[0].EndEffectTime;
        Extend();
        Assert.Equal(end, _game.Get<TemporaryEffectInventory>().Models[0].EndEffectTime);
    }

    [Fact]
    public void WhoPlaysFreeOfAdsGetsOneGoodBoostAndThenWaits()
    {
        _game.Get<NoAdsService>().GrantNoAdsStatus();
        OpenWindow();
        Window.SpinButton.Press();
        Assert.Equal(["wheelTriple"], Boosts);
        _game.Play(7);
        Assert.Equal((false, true), (Window.SpinButton.Node.ActiveSelf, Window.CancelButton.Node.ActiveSelf));
        Spin();
        Assert.Equal(1, _game.Get<StatisticService>().Spin.Value);
        _game.Get<TimeService>().AddRealSeconds(3600);
        _game.Play(1.2);
        Assert.True(Window.SpinButton.Node.ActiveSelf);
    }

    [Fact]
    public void TheEndOfABoostIsToldOnceNoWindowIsInTheWay()
    {
        var told = 0;
        _game.Signals.Subscribe<FXSignals.RunEffectRequest>(request => told += request.FxType == FXType.FXWheelExpired ? 1 : 0);
        Spin();
        _game.Get<IViewController>().ShowView<Game.Ui.Shell.TestWindow>();
        _game.Get<TimeService>().AddRealSeconds(301);
        _game.Play(2.5);
        Assert.Equal(([], 0), (Boosts, told));
        _game.Get<IViewController>().HideView<Game.Ui.Shell.TestWindow>();
        _game.Play(2);
        Assert.Equal(1, told);
    }

    [Fact]
    public void WhoComesBackIsGreetedBeforeHeHearsThatTheBoostIsOver()
    {
        _game.Get<InstrumentInventory>().CreateModelById("ins1st1")!.SetInitialState(100);
        Spin();
        _game.Play(12);
        _game = _game.Restart(TimeSpan.FromHours(1));
        _game.Play(3);
        Assert.True(_game.Get<IViewController>().IsViewShowing(typeof(OfflineRoyaltiesPresenter)));

        var told = 0;
        _game.Signals.Subscribe<FXSignals.RunEffectRequest>(request => told += request.FxType == FXType.FXWheelExpired ? 1 : 0);
        _game.Get<IViewController>().HideView<OfflineRoyaltiesPresenter>();
        _game.Play(2);
        Assert.Equal(1, told);
    }

    [Fact]
    public void ALongCaptionStaysInTheWindowWhileItBeckons()
    {
        _game.AddLevel();
        _game.Signals.Fire(new LocalizationSignals.ChangeLanguageRequest { Param = "ru" });
        var caption = _game.Stage.Root.AllInChildren<WheelOfFortuneButtonView>().Single().Node.GetInChildren<LocalizationText>()!.Node.Need<Label>();
        for (var frame = 0; frame < 100; frame++)
        {
            _game.Play(0.05);
            Assert.InRange(_game.Stage.Screen.ToScreen(caption.Node.ToWorld(new Vector3(caption.Bounds.Max, 0))).X, 0, _game.Stage.Screen.Width);
        }
    }

    private void OpenWindow()
    {
        // By then the curtain has risen.
        _game.Play(1);
        _game.Get<IViewController>().ShowView<WheelOfFortuneWindowPresenter>();
        _game.Play(0.5);
    }

    private void Spin(bool isTutorial = false) => _game.Signals.Fire(new WheelOfFortuneSignals.RunSpinRequest { IsTutorialSpin = isTutorial });

    private void Extend() => _game.Signals.Fire<WheelOfFortuneSignals.ExtendRequest>();

    private float WheelFaceAngle() => ((Window.Node.Find("Wheel")!.LocalEuler.Z % 360) + 360) % 360;
}
