using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Store.Offers;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Ui.Prices;

/// <summary>Lies over a button that buys and, only while the player can't, takes its clicks to offer more of what is missing.</summary>
public sealed class ButtonShowGetMoreView : Component
{
    private readonly SerialDisposable _canOpen = new();
    private GetMorePopupPresenter.Data _popupData = new("");
    private CurrencyService _currencyService = null!;

    [Inject]
    public void Construct(IViewController viewController, CurrencyService currencyService)
    {
        _currencyService = currencyService;
        Life.Add(_canOpen);
        Node.Need<Button>().Click.Add(() => viewController.ShowView(typeof(GetMorePopupPresenter), _popupData));
    }

    /// <param name="reward">What is needed: an amount of a currency, or something that only <paramref name="enabledAlways"/> offers.</param>
    /// <param name="enabledAlways">Offers more whatever the player has.</param>
    public void BindToPrice(RewardItem reward, bool enabledAlways = false)
    {
        Offer(reward);
        if (enabledAlways)
        {
            SetButtonReactsToClick(true);
        }
        else if (reward.RewardType == RewardTypes.Currency)
        {
            var price = new PricePair(reward.RewardId.ToEnum<CurrencyType>(), reward.RewardGain);
            _canOpen.Disposable = _currencyService.GetCurrencyAsUnitObservable(price.Currency)?
                .Subscribe(_ => SetButtonReactsToClick(!_currencyService.CanPurchaseItem(price)));
        }
    }

    /// <param name="additionalEnableCondition">Decides in place of the wallet about what isn't paid in a currency.</param>
    /// <param name="reward">What is needed.</param>
    public void BindToPrice(ReadOnlyReactiveProperty<bool> additionalEnableCondition, RewardItem reward)
    {
        if (reward.RewardType == RewardTypes.Currency)
        {
            BindToPrice(reward);
        }
        else
        {
            Offer(reward);
            _canOpen.Disposable = additionalEnableCondition.Subscribe(holds => SetButtonReactsToClick(!holds));
        }
    }

    public void Unlock() => SetButtonReactsToClick(true);

    public void Unbind()
    {
        _canOpen.Disposable = null;
        SetButtonReactsToClick(false);
    }

    public void SetButtonReactsToClick(bool reacts)
    {
        Node.Need<Graphic>().Raycast = reacts;
        Node.Need<Button>().Interactable = reacts;
    }

    private void Offer(RewardItem reward)
    {
        Unbind();
        _popupData = new GetMorePopupPresenter.Data(reward.RewardId ?? "", reward.RewardId.ToEnum(CurrencyType.Nope));
    }
}
