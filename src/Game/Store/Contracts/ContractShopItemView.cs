/*
 * Shows a contract as a shop card with its total worth, and either a price or a mark that it is
 * signed. Initialize binds the shop item, and Follow then listens to the signed model, if there is
 * one, so that UpdateView can bring the price back when the contract expires. Neither the card nor
 * the price button buys anything here: both open the contract window.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Store.Shop;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Store.Contracts;

/// <summary>A contract on the shelf. It explains itself in its window, which also sells it.</summary>
public sealed class ContractShopItemView : BaseShopItemView
{
    private readonly CustomActionButtonCommand _info = new();
    private readonly CustomActionButtonCommand _infoBack = new();
    /// <summary>
    /// Holds the subscription to the signed model; Follow replaces it when the inventory changes.
    /// </summary>
    private readonly SerialDisposable _following = new();
    private ContractInventory _contracts = null!;
    private ContractSettingsRegistry _table = null!;
    private IViewController _views = null!;
    private LocalizationText _total = null!;
    private ButtonWithPriceView _price = null!;
    private Node _signed = null!;

    protected override AbstractButtonCommand CardCommand => _infoBack;

    [Inject]
    public void Construct(ContractInventory contracts, ContractSettingsRegistry table, IViewController views)
    {
        (_contracts, _table, _views) = (contracts, table, views);
        Life.Add(_following);
        // Signing puts a new model into the inventory, and the old subscription would go on
        // listening to the removed one.
        Life.Add(contracts.InventoryChanged.Subscribe(_ => Follow()));
    }

    public override void Initialize(StoreTypes storeType, StoreItemSettings item)
    {
        // The base comes first, because Follow and ShowInfo read the item from StoreItemSettings.
        base.Initialize(storeType, item);
        Amount.Text = "";
        _info.Bind(ShowInfo);
        _infoBack.Bind(ShowInfo);
        if (_table.GetById(item.ItemId) is { } contract && ViewConfig.GetCurrencyInfo(contract.CurrencyType) is { } look)
        {
            // The sum is worked out once, as it depends on the settings alone; only the text
            // around it is looked up in the callback.
            var total = GameDataHelper.CalculateTotalContractReward(contract).ToString().AddIconAndColor(look);
            _total.SetCustom(texts => string.Format(CultureInfo.InvariantCulture, texts.GetText("getTotal"), total));
        }

        _price.BindToPrice(item);
        Follow();
    }

    public override void UpdateView()
    {
        // No model and an expired one both count as unsigned. Expired holds from the start of the
        // last period: with 7 rewards and a period of 100 seconds the contract lasts 800, and the
        // price returns at 100 left, even if the last reward is still unclaimed.
        var isSigned = _contracts.GetModelById(StoreItemSettings?.ItemId) is { Expired: false };
        _signed.SetActive(isSigned);
        _price.Node.SetActive(!isSigned);
    }

    private void Follow()
    {
        // Without a model this assigns null, which ends the former subscription. HasReward sends
        // nothing on subscription, so UpdateView is called directly as well.
        _following.Disposable = _contracts.GetModelById(StoreItemSettings?.ItemId)?.HasReward.Subscribe(_ => UpdateView());
        UpdateView();
    }

    private void ShowInfo() =>
        _views.ShowView<ContractPurchaseInfoWindowPresenter, ContractPurchaseInfoWindowPresenter.Data>(new(StoreItemSettings!));

    [Template]
    private static Node Template()
    {
        // The price button gets the info command, and the signed mark lies in the same corner, so
        // only one of them may be active.
        var view = new ContractShopItemView();
        return view.Banner(
            Kit.Picture("ui/progress_frame").Named("Total").Sized(440, 92).TopLeft(362, 118)
                .Holding(Kit.Text(TextLook.Heading).Fill(28, 8, 28, 8).Out(out view._total)),
            Kit.PriceButton(ButtonLook.Lime, out view._price, view._info).BottomRight(36, 34),
            new Node("Signed").Sized(430, 110).BottomRight(48, 34).Out(out view._signed).Holding(
                Kit.Icon("ui/check", 92).Left(),
                Kit.Text(TextLook.Heading.Left, "contractSigned").Fill(108, 10, 0, 10)));
    }
}
