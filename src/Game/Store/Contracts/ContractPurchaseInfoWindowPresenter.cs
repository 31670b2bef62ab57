/*
 * Fills the contract window from a shop item and keeps it current while shown. Show stores the
 * item and calls UpdateView, which looks up the settings, the currency's look and the signed
 * contract, then switches between the offer and the state of a running contract. A signed
 * contract's HasReward calls UpdateView again with each second, and the purchase and collection
 * signals do so as well. Hide ends the following.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Store.Contracts;

/// <summary>Says what a contract pays, sells it in the shop, and hands out its rewards while it runs.</summary>
public sealed partial class ContractPurchaseInfoWindowPresenter : AnimatedPopUpWithInputView<ContractPurchaseInfoWindowPresenter.Data>
{
    /// <summary>
    /// Holds the subscription to the contract on show; a new one or null disposes the last.
    /// </summary>
    private readonly SerialDisposable _following = new();
    private ContractInventory _contracts = null!;
    private ContractSettingsRegistry _table = null!;
    private GameScreenManager _screens = null!;
    private ViewConfig _viewConfig = null!;
    /// <summary>
    /// Kept so that signals and ticks can redraw without the caller; null until the first Show.
    /// </summary>
    private Data? _data;

    private LocalizationText _title = null!;
    private LocalizationText _total = null!;
    private LocalizationText _description = null!;
    private LocalizationText _daysLeft = null!;
    private LocalizationText _claimed = null!;
    private LocalizationText _nextReward = null!;
    private Image _icon = null!;
    private Node _purchasedInfo = null!;
    private Node _nextTime = null!;
    private TimerView _timer = null!;
    private CollectContractRewardButtonCommand _claim = null!;
    private PurchaseItemButtonCommand _buy = null!;
    private ButtonWithPriceView _price = null!;
    private Node _toStore = null!;

    [Inject]
    public void Construct(ContractInventory contracts, ContractSettingsRegistry table, GameScreenManager screens, ViewConfig viewConfig)
    {
        (_contracts, _table, _screens, _viewConfig) = (contracts, table, screens, viewConfig);
        Life.Add(_following);
        // Needed because an unsigned contract has nothing to follow, and a renewed one is a new
        // model. UpdateView looks the model up again and follows that.
        Life.Add(SignalBus.GetStream<ContractSignals.Purchased>().Where(_ => IsShown).Subscribe(_ => UpdateView()));
        Life.Add(SignalBus.GetStream<ContractSignals.RewardCollected>().Where(_ => IsShown).Subscribe(_ => UpdateView()));
    }

    public override void Show(Data data)
    {
        _data = data;
        // The texts and buttons are filled before the window appears, so it doesn't open with the
        // previous contract.
        UpdateView();
        Show();
    }

    public override void Hide()
    {
        // Without this, the contract's ticks would go on redrawing a hidden window.
        _following.Disposable = null;
        base.Hide();
    }

    private void UpdateView()
    {
        // An item without contract settings, or a currency without a look, leaves the window as it
        // was. The names bound here are used in all that follows.
        if (_data is not { StoreSettings: { } item } || _table.GetById(item.ItemId) is not { } settings || _viewConfig.GetCurrencyInfo(settings.CurrencyType) is not { } look)
        {
            return;
        }

        // Null means that the contract isn't signed, and selects the offer below.
        var contract = _contracts.GetModelById(settings.Id);
        _icon.Sprite = look.CaseImage;
        _title.SetCustom(texts => Fill(texts, "xContract", texts.GetText($"Currency{settings.CurrencyType}Name")));
        _total.SetCustom(texts => Fill(texts, "getTotal", Write(GameDataHelper.CalculateTotalContractReward(settings))));
        ShowButtons(item, contract);
        _purchasedInfo.SetActive(contract is not null);
        _description.Node.SetActive(contract is null);
        if (contract is null)
        {
            _description.SetCustom(texts => Fill(
                texts, "contractsYouWillGet", Write(new Currency(settings.InitialReward)), Write(new Currency(settings.RewardValue)), settings.RewardTimesTotal));
            _following.Disposable = null;
            return;
        }

        ShowState(contract, Write);
        // UpdateView subscribes anew from within its own callback. That ends only because
        // HasReward is a plain Subject, which sends nothing on subscription; a source that replays
        // its last value would call UpdateView without end.
        _following.Disposable = contract.HasReward.Subscribe(_ => UpdateView());

        string Write(Currency amount) => amount.ToString().AddIconAndColor(look);
    }

    private void ShowButtons(StoreItemSettings item, ContractModel? contract)
    {
        // A contract can be bought if it was never signed, or if nothing more is to come and no
        // reward waits. One in its last period with that reward unclaimed can't be renewed yet.
        var isRenewable = contract is null or { IsRenewable: true };
        var isInShop = _screens.ActiveScreenType == ScreenType.Shop;
        _toStore.SetActive(isRenewable && !isInShop);
        _price.Node.SetActive(isRenewable && isInShop);
        // The item is bound only when the price shows. The purchase goes by the shop item's Id,
        // while the contract was found by its ItemId.
        if (_price.Node.ActiveSelf)
        {
            _price.BindToPrice(item);
            _buy.Bind(StoreTypes.Contract, item.Id);
        }

        _claim.Node.SetActive(contract is { HasUnclaimedReward: true });
        _claim.Bind(contract?.Id);
    }

    private void ShowState(ContractModel contract, Func<Currency, string> write)
    {
        // Counts reward periods that haven't begun, not seconds: with 7 rewards and 3 passed, 4
        // are left. Missed rewards count as passed.
        _daysLeft.SetCustom(texts => Fill(texts, "contractsDaysLeft", contract.RewardTimesTotal - contract.RewardsPassed));
        // The initial reward was paid on signing, so it is counted without a claim: 3 claims of 10
        // after an initial 50 show 80.
        var claimed = (contract.RewardValue * contract.ClaimedRewardsCount) + contract.InitialReward;
        _claimed.SetCustom(texts => Fill(texts, "contractsYouHaveClaimed", write(claimed)));
        _nextReward.SetCustom(texts => contract.IsRenewable
            ? Fill(texts, "contractExpired", texts.GetText($"Currency{contract.CurrencyType}Name"))
            : Fill(texts, "contractNextReward", write(contract.RewardValue)));
        // While a reward waits, the claim button is what matters, and a renewable contract has no
        // next reward, so the countdown is hidden in both cases.
        _nextTime.SetActive(!contract.IsRenewable && !contract.HasUnclaimedReward);
        _timer.Initialize(contract.NextRewardRemainTime);
    }

    /// <summary>
    /// The localized text is a format string, so its placeholders must match the number and order
    /// of the values passed for that key.
    /// </summary>
    private static string Fill(LocalizationService texts, string key, params object[] values) => string.Format(CultureInfo.InvariantCulture, texts.GetText(key), values);

    /// <param name="StoreSettings">The contract as the shop sells it.</param>
    public sealed record Data(StoreItemSettings StoreSettings);
}
