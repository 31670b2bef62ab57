using Korvalith.Engine.Composition;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;
using Korvalith.Game.Ui.Money;
using R3;

namespace Korvalith.Game.Ui.Prices;

/// <summary>Offers more only to players who know the shop; for the others it is off while they can't pay.</summary>
public sealed class ButtonWithPriceOrGotoShopView(MoneyTagView moneyTag) : GamePriceButton(moneyTag)
{
    private ITutorials _tutorials = null!;

    protected override bool CanOfferMore => _tutorials.IsTutorialPassed<TutorialShop>();

    [Inject]
    public void Construct(ITutorials tutorials) => _tutorials = tutorials;

    protected override Observable<bool> Affordability(PricePair price) =>
        base.Affordability(price).CombineLatest(_tutorials.IsTutorialRunning, (canPurchase, _) => canPurchase);
}
