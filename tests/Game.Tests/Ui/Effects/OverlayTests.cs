using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Effects;

namespace Korvalith.Game.Tests.Ui.Effects;

/// <summary>The effects that stop game time, in the whole game.</summary>
public sealed class OverlayTests : IDisposable
{
    private readonly GameHarness _game = new();
    private readonly List<string> _heard = [];
    private double _time;

    public OverlayTests()
    {
        _game.Signals.Subscribe<TimeSignals.PauseTimeRequest>(() => Hear("pause"));
        _game.Signals.Subscribe<TimeSignals.UnpauseTimeRequest>(() => Hear("go on"));
        _game.Signals.Subscribe<FXSignals.WheelButtonBlink>(() => Hear("blink"));
        _game.Signals.Subscribe<FXSignals.EffectDespawned>(() => Hear("over"));
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(true, "pause 0, go on 5.4, over 5.4")]
    [InlineData(false, "pause 0, go on 3.3, over 3.3")]
    public void ANewStudioIsCelebratedForAWhile(bool fullVersion, string expected)
    {
        _game.Signals.RunEffectStudioPurchased("st2", fullVersion);
        Play(1);
        if (fullVersion)
        {
            Tap();
        }

        Play(5);
        Assert.Equal(expected, string.Join(", ", _heard));
    }

    [Fact]
    public void ATapEndsTheShortCelebrationEarlyAndNeverALaterOne()
    {
        _game.Signals.RunEffectStudioPurchased("st2", isFullVersion: false);
        Play(0.5);
        Tap();
        Play(2.3);
        Tap();
        Play(2);
        Assert.Equal("pause 0, go on 1.5, over 1.5", string.Join(", ", _heard));
    }

    [Fact]
    public void TheManagersOfTheStudioSpreadOut()
    {
        _game.Signals.RunEffectStudioPurchased("st2", isFullVersion: true);
        Play(3);
        var cards = _game.Stage.Root.Find(nameof(FXIsNewStudioView))!.Children.Single(child => child.Name == "Managers").Children;
        Assert.Equal([-500, -167, 167, 500], cards.Select(card => MathF.Round(card.AnchoredPosition.X)));
    }

    [Theory]
    [InlineData("m3", RewardTypes.Manager, 3, "0/", "2/")]
    [InlineData("Hard", RewardTypes.Currency, 150, ">0<", ">150<")]
    public void ARewardIsCountedInAndWaitsForATap(string id, RewardTypes type, int gain, string before, string after)
    {
        _game.Signals.RunEffectSingleReward(new RewardItem(id, type, new Currency(gain)));
        var overlay = _game.Stage.Root.Find(nameof(FXSingleRewardView))!;
        Assert.Contains(overlay.AllInChildren<Label>(inactive: true), label => label.Text.Contains(before, StringComparison.Ordinal));
        Play(1);
        overlay.Need<Button>().Press();
        Play(9);
        Assert.Contains(overlay.AllInChildren<Label>(), label => label.Text.Contains(after, StringComparison.Ordinal));
        overlay.Need<Button>().Press();
        Play(1);
        Assert.Equal("pause 0, go on 10.2, over 10.2", string.Join(", ", _heard));
        Assert.Empty(overlay.AllInChildren<RewardInfoView>(inactive: true));
    }

    /// <summary>The finger takes the card on top, and the other one waits for it a while longer.</summary>
    [Fact]
    public void ARewardThatNobodyTapsGoesByItselfButNeverFromUnderAFinger()
    {
        _game.Signals.RunEffectSingleReward(new RewardItem("Hard", RewardTypes.Currency, new Currency(150)));
        _game.Signals.RunEffectSingleReward(new RewardItem("m3", RewardTypes.Manager, new Currency(3)));
        Play(29);
        _game.Stage.Pointers.Press(Vector2.Zero);
        Play(11);
        _game.Stage.Pointers.Release(Vector2.Zero);
        Play(35);
        Assert.Equal("pause 0, pause 0, go on 40.2, over 40.2, go on 70.2, over 70.2", string.Join(", ", _heard));
        Assert.Empty(_game.Stage.Root.AllInChildren<FXSingleRewardView>());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ClothesAreNewOnceAndPaidOutFromThenOn(bool isOwned)
    {
        var item = _game.Balance.AvatarItems!.First(item => item.Id == "crown_Gold");
        if (isOwned)
        {
            _game.Signals.Fire(new AvatarSignal.ApplyAvatarItemRequest { Param = item.Id });
        }

        _game.Signals.RunEffectSingleReward(new RewardItem(item));
        var texts = _game.Stage.Root.Find(nameof(FXSingleRewardView))!.AllInChildren<Label>(inactive: true).Select(label => label.Text);
        Assert.Contains(isOwned ? $"+{item.BuyPrice} <sprite name={item.BuyCurrencyType}>" : "New!", texts);
    }

    [Fact]
    public void StarsLeadFromTheWheelsEndToItsButton()
    {
        _game.Signals.RunEffect(FXType.FXWheelExpired, FXLayer.Screen);
        Play(8);
        Assert.Equal("pause 0, go on 5.8, over 5.8", string.Join(", ", _heard));

        _heard.Clear();
        _time = 0;
        var button = new Node("Wheel").Sized(100, 100).Center(400, 900);
        _game.Stage.Persistent.Children.Add(button.With(new WheelButtonEffectController(button)));
        _game.Signals.RunEffect(FXType.FXWheelExpired, FXLayer.Screen);
        Play(8);
        Assert.Equal("pause 0, blink 4.8, blink 5, blink 5.2, blink 5.4, go on 7.4, over 7.4", string.Join(", ", _heard));
    }

    private void Tap() => _game.Stage.Root.Find(nameof(FXIsNewStudioView))!.Need<Button>().Press();

    private void Hear(string what) => _heard.Add(FormattableString.Invariant($"{what} {Math.Round(_time, 1)}"));

    private void Play(double seconds)
    {
        const double Step = 0.01;
        for (var end = _time + seconds - (Step / 2); _time < end; _time += Step)
        {
            _game.Stage.Play(Step, (float)Step);
        }
    }
}
