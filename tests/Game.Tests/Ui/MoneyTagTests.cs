using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Money;

namespace Korvalith.Game.Tests.Ui;

public sealed class MoneyTagTests : IDisposable
{
    private readonly WidgetWorld _world = new();
    private readonly Label _label = new();

    public void Dispose() => _world.Dispose();

    [Theory]
    [InlineData(CurrencyType.Cash, "<sprite name=Cash><color=#8EDB3A>1500</color>")]
    [InlineData(CurrencyType.Nope, "1500000")]
    public void AnAmountWearsTheLookOfItsCurrency(CurrencyType currency, string text)
    {
        var tag = new MoneyTagView();
        _world.Add(new Node("Tag").With(_label, tag));
        tag.Init(currency, new Currency(1_500_000L));
        Assert.Equal(text, _label.Text);
    }

    [Fact]
    public void ACounterCountsFromWhatItShowsAndEndsExactly()
    {
        var tag = new AnimatedModeyTagView { TweenSpeed = 1 };
        var node = _world.Add(new Node("Tag").With(_label, tag));
        tag.Init(CurrencyType.Nope, new Currency(1000));
        _world.Stage.Play(0.5);
        Assert.InRange(int.Parse(_label.Text), 450, 550);

        tag.ChangeAmount(new Currency(0));
        _world.Stage.Play(0.5);
        Assert.InRange(int.Parse(_label.Text), 200, 300);
        _world.Stage.Play(0.6);
        Assert.Equal("0", _label.Text);

        tag.ChangeAmount(new Currency(777));
        node.SetActive(false);
        Assert.Equal("777", _label.Text);
        tag.ChangeAmount(new Currency(888));
        Assert.Equal("888", _label.Text);
    }

    [Fact]
    public void TheWalletsCounterFollowsTheBalance()
    {
        var counter = _world.Add(Kit.WalletCounter(CurrencyType.Hard));
        _world.Wallet.SetWalletCurrency(CurrencyType.Hard, new Currency(12));
        _world.Stage.Play(1);
        Assert.Contains(">12<", counter.GetInChildren<Label>()!.Text, StringComparison.Ordinal);
    }
}
