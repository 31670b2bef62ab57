using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Store.Offers;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Tests.Ui;

public sealed class PriceTests : IDisposable
{
    private static readonly PricePair FiftyHard = new(CurrencyType.Hard, new Currency(50));

    private readonly Lessons _lessons = new();
    private readonly Concerts _concerts = new();
    private readonly WidgetWorld _world;
    private readonly CustomActionButtonCommand _purchase = new();
    private int _purchases;

    public PriceTests()
    {
        _world = new WidgetWorld(composer =>
        {
            composer.InstanceAs<ITutorials>(_lessons);
            composer.InstanceAs<IConcerts>(_concerts);
        });
        _purchase.Bind(() =>
        {
            _purchases++;
            _world.Wallet.TakeWalletCurrency(CurrencyType.Hard, FiftyHard.Amount);
        });
    }

    public void Dispose() => _world.Dispose();

    [Fact]
    public void AClickBuysOrOffersMoreButNeverBoth()
    {
        var button = _world.Add(Kit.PriceButton(ButtonLook.Gold, "Buy", out GamePriceButton price, _purchase)).Need<Button>();
        price.Bind(FiftyHard);

        SetHard(49);
        button.Press();
        Assert.Equal(0, _purchases);
        Assert.Equal([new GetMorePopupPresenter.Data("Hard", CurrencyType.Hard)], _world.Views.Shown);
        Assert.Equal([ViewType.Hint], _world.Views.HiddenTypes);

        _world.Views.Shown.Clear();
        SetHard(50);
        button.Press();
        Assert.Equal(1, _purchases);
        Assert.Empty(_world.Views.Shown);

        button.Press();
        Assert.Equal(1, _purchases);
        Assert.Single(_world.Views.Shown);
    }

    [Fact]
    public void AnAdditionalConditionCanWithholdWhatThePlayerCouldPay()
    {
        using var isOpen = new ReactiveProperty<bool>(false);
        var told = "";
        var button = _world.Add(Kit.PriceButton(ButtonLook.Gold, "Buy", out GamePriceButton price, _purchase)).Need<Button>();
        SetHard(60);
        price.Bind(FiftyHard, isOpen, () => told += "open ", () => told += "closed ");
        button.Press();
        Assert.Equal(0, _purchases);
        isOpen.Value = true;
        button.Press();
        Assert.Equal((1, "closed open open "), (_purchases, told));
    }

    [Fact]
    public void APriceInACurrencyOutsideTheWalletLeavesTheButtonToItsPurchase()
    {
        var button = _world.Add(Kit.PriceButton(ButtonLook.Gold, "Buy", out GamePriceButton price, _purchase)).Need<Button>();
        price.Bind(new PricePair(CurrencyType.Real, new Currency(5)));
        button.Press();
        Assert.Equal((1, 0), (_purchases, _world.Views.Shown.Count));
    }

    [Fact]
    public void ABuyButtonFollowsWalletPriceAndCondition()
    {
        var button = _world.Add(Kit.PriceButton(ButtonLook.Gold, "Buy", out ButtonWithPriceView view, _purchase)).Need<Button>();
        SetHard(50);
        using var price = new ReactiveProperty<PricePair>(FiftyHard);
        view.BindToPrice(price);
        Assert.True(button.Interactable);
        price.Value = new PricePair(CurrencyType.Hard, new Currency(51));
        Assert.False(button.Interactable);
        SetHard(51);
        Assert.True(button.Interactable);

        using var condition = new ReactiveProperty<bool>();
        view.BindToPrice(FiftyHard, condition);
        Assert.False(button.Interactable);
        condition.Value = true;
        Assert.True(button.Interactable);

        SetHard(0);
        view.SetUnlocked(true);
        Assert.True(button.Interactable);
        view.SetUnlocked(false);
        Assert.False(button.Interactable);

        view.Unbind();
        SetHard(100);
        Assert.False(button.Interactable);
        view.BindToPrice("$", 4.99);
        condition.Value = false;
        Assert.True(button.Interactable);
        Assert.Equal("$ 4.99", button.Node.GetInChildren<MoneyTagView>()!.Node.Need<Label>().Text);
    }

    [Fact]
    public void APanelWithOnePictureTurnsGrayWhileThePriceIsTooHigh()
    {
        var image = new Image();
        var tag = new MoneyTagView();
        var panel = new PanelWithPriceView(tag, null, null);
        _world.Add(new Node("Panel").With(image, panel, new Label(), tag));
        panel.BindToPrice(FiftyHard);
        Assert.NotEqual(Engine.Geometry.Color.White, image.Color);
        SetHard(50);
        Assert.Equal(Engine.Geometry.Color.White, image.Color);
    }

    [Theory]
    [InlineData(RewardTypes.Currency, 49, true)]
    [InlineData(RewardTypes.Currency, 50, false)]
    [InlineData(RewardTypes.Manager, 0, true)]
    public void TheOfferOfMoreTakesClicksOnlyWhileSomethingIsMissing(RewardTypes type, int hard, bool reacts)
    {
        SetHard(hard);
        var view = new ButtonShowGetMoreView();
        var button = new Button();
        _world.Add(new Node("More").With(new TouchArea(), button, view));
        using var isMet = new ReactiveProperty<bool>();
        view.BindToPrice(isMet, new RewardItem("Hard", type, new Currency(50)));
        Assert.Equal(reacts, button.Interactable);
        button.Press();
        Assert.Equal(reacts ? 1 : 0, _world.Views.Shown.Count);
    }

    [Fact]
    public void WhoDoesNotKnowTheShopIsNotSentThere()
    {
        var tag = new MoneyTagView();
        var view = new ButtonWithPriceOrGotoShopView(tag);
        var button = new Button();
        _world.Add(new Node("Button").With(new TouchArea(), button, new Label(), tag, view, _purchase));
        view.Bind(FiftyHard);
        Assert.False(button.Interactable);

        _lessons.Running.Value = true;
        _lessons.Passed = TutorialIds.Of<TutorialShop>();
        _lessons.Running.Value = false;
        button.Press();
        Assert.Equal([new GetMorePopupPresenter.Data("Hard", CurrencyType.Hard)], _world.Views.Shown);
        Assert.Equal(0, _purchases);
    }

    [Fact]
    public void AnOfferWithoutAPriceWaitsForTheShop()
    {
        var view = new ShowGetMoreWindowButton();
        var node = _world.Add(new Node("Button").With(new TouchArea(), new Button(), view));
        using var isMissing = new ReactiveProperty<bool>(true);
        view.Bind("Managers", isMissing);
        Assert.False(node.ActiveSelf);
        _concerts.Shop.Value = true;
        Assert.True(node.ActiveSelf);
        node.Need<Button>().Press();
        Assert.Equal([new GetMorePopupPresenter.Data("Managers")], _world.Views.Shown);
        isMissing.Value = false;
        Assert.False(node.ActiveSelf);
    }

    private void SetHard(int amount) => _world.Wallet.SetWalletCurrency(CurrencyType.Hard, new Currency(amount));
}
