/*
 * Registers things to buy, sells them and carries what is owned through saves. StartPurchase makes
 * a StoreTransaction, whose constructor sends a real-money price to TryRemotePurchase and any
 * other to TryLocalPurchase. The local path finishes within the call, while the remote one is
 * settled when the platform store's observable completes. Loading and registering may come in
 * either order: amounts without a catalogue item wait in _unknownItems until CreateStoreItem
 * claims them.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Store;

/// <summary>The one road of every priced action: checks the price, takes it and delivers, once.</summary>
public sealed partial class StoreService(
    CurrencyService currencies, PlayerInventory inventory, SignalBus signals, IViewController views, IIAPStoreService platformStore, LocalizationService texts)
    : IPlayerStateInitializer
{
    private readonly Dictionary<string, StoreItemData> _catalogue = [];
    private readonly Subject<Unit> _settingsChanged = new();
    /// <summary>
    /// Amounts by item id that were loaded before their item was registered. They are written back
    /// on saving, so an id that stays unregistered isn't lost.
    /// </summary>
    private readonly Dictionary<string, int> _unknownItems = [];
    private HashSet<string> _purchasedOnce = [];

    /// <summary>What the shop offers.</summary>
    public IReadOnlyList<StoreItemSettings> StoreItemSettingses { get; private set; } = [];

    public Observable<Unit> StoreItemSettingsesChanged => _settingsChanged;

    public IReadOnlyList<GameOfferSettings> GameOfferSettingses { get; private set; } = [];

    public IReadOnlyList<CurrencyOfferSettings> CurrencyOfferSettingses { get; private set; } = [];

    /// <summary>Registers an item that must be found again by its id.</summary>
    public StoreItemData? CreateStoreItem(string itemId, PricePair price, bool isConsumable, int maxAmount)
    {
        var item = new StoreItemData { ItemId = itemId, Price = price, IsConsumable = isConsumable, MaxAmount = maxAmount };
        // The first registration of an id stands; a second one changes nothing and gets null.
        if (!_catalogue.TryAdd(itemId, item))
        {
            PlatformLog.Error($"Can't add item '{itemId}', item exists");
            return null;
        }

        // Remove takes the entry out as it reads it. If the save held 3 of this id, the inventory
        // now gets 3 and the next save doesn't list them twice.
        if (_unknownItems.Remove(itemId, out var owned))
        {
            inventory.AddInventoryItem(item, owned);
        }

        return item;
    }

    public StoreItemData? GetStoreItem(string itemId)
    {
        if (_catalogue.TryGetValue(itemId, out var item))
        {
            return item;
        }

        PlatformLog.Error($"StoreService > store item not found {itemId}");
        return null;
    }

    /// <summary>
    /// An unregistered id counts as not purchased, even if an amount waits in _unknownItems, and
    /// the lookup logs an error.
    /// </summary>
    public bool IsItemPurchased(string itemId) => GetStoreItem(itemId) is { } item && inventory.ContainsItem(item);

    /// <summary>
    /// Callers set this mark themselves; neither purchase path here does.
    /// </summary>
    public void SetPurchasedOnce(string id) => _purchasedOnce.Add(id);

    public bool IsPurchasedOnceById(string id) => _purchasedOnce.Contains(id);

    public void SetStoreItemSettings(IEnumerable<StoreItemSettings> settings)
    {
        StoreItemSettingses = [.. settings];
        // Comes after the list is replaced, so subscribers who read it find the new one. The two
        // offer setters below emit nothing.
        _settingsChanged.OnNext(Unit.Default);
    }

    public void SetGameOfferSettings(IEnumerable<GameOfferSettings> settings) => GameOfferSettingses = [.. settings];

    public void SetCurrencyOfferSettings(IEnumerable<CurrencyOfferSettings> settings) => CurrencyOfferSettingses = [.. settings];

    /// <summary>Buys the item. With a price in the game's currencies all is done when this returns.</summary>
    public StoreTransaction StartPurchase(StoreItemData storeItem) => new(storeItem, this);

    public bool CheckPlayerBalance(PricePair price) => currencies.CanPurchaseItem(price);

    /// <returns>Why nothing was bought, or nothing after a purchase.</returns>
    public Exception? TryLocalPurchase(StoreItemData storeItem)
    {
        // Both checks come before the currency is taken, so a refused purchase leaves the wallet
        // and the inventory as they were.
        if (!CheckPlayerBalance(storeItem.Price))
        {
            return Refuse(new InsufficientFundsException(storeItem, $"Insufficient currency {storeItem.Price}"));
        }

        if (inventory.FindObstacle(storeItem) is { } obstacle)
        {
            return obstacle;
        }

        currencies.TakeWalletCurrency(storeItem.Price.Currency, storeItem.Price.Amount);
        if (storeItem.IsConsumable)
        {
            inventory.AddInventoryItem(storeItem, 1);
        }

        Report(storeItem);
        // Comes last, so the payload and the item's subscribers find the price paid and a
        // consumable already counted.
        storeItem.PurchasePayload();
        return null;
    }

    public bool ConsumeItem(StoreItemData storeItem, int amount)
    {
        if (storeItem.IsConsumable)
        {
            return inventory.ConsumeInventoryItem(storeItem, amount);
        }

        // The returned exception is dropped: the caller learns only false, and the reason goes out
        // with the signal.
        Refuse(new UnconsumableItemException(storeItem, $"StoreService > unconsumable item, Item={storeItem}"));
        return false;
    }

    public void SaveToPlayerState(PlayerData playerData)
    {
        playerData.ObjectsPurchasedOnce = [.. _purchasedOnce];
        playerData.Inventory = new(inventory.GetSaveData().Concat(_unknownItems));
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        // Both stores are emptied first, or amounts from an earlier load would linger among the
        // new ones. Entries of zero or less are skipped and so vanish with the next save.
        inventory.ResetAll();
        _unknownItems.Clear();
        foreach (var (id, amount) in playerData.Inventory.Where(entry => entry.Value > 0))
        {
            if (_catalogue.TryGetValue(id, out var item))
            {
                inventory.AddInventoryItem(item, amount);
            }
            else
            {
                // Bought is bought: it waits for whoever registers it later.
                _unknownItems[id] = amount;
            }
        }

        _purchasedOnce = [.. playerData.ObjectsPurchasedOnce];
    }

    private void TryRemotePurchase(StoreItemData storeItem)
    {
        // Checked before the platform is asked, so a pending single item isn't ordered twice.
        // Other items may be bought again while one is under way.
        if (storeItem.IsOneOfAKind && platformStore.IsOnItsWay(storeItem.ItemId))
        {
            TellOfDelay();
            return;
        }

        // Has to be shown before subscribing, since the completion hides it: a result that came at
        // once would otherwise leave the window open.
        views.ShowView<LoadingImageWindowPresenter>();
        platformStore.Purchase(storeItem.ItemId).Subscribe(_ => { }, result =>
        {
            views.HideView<LoadingImageWindowPresenter>();
            Print(result.IsSuccess ? "TryAsyncPurchase -> Purchase success!" : "TryAsyncPurchase -> Purchase failed!");
            // Three kinds of failure get a message of their own; with any other the loading window
            // just closes and the log line remains.
            if (result.IsSuccess)
            {
                // Runs the action directly and not through PurchasePayload, so the item's
                // subscribers aren't told of real-money purchases.
                storeItem.PayloadAction?.Invoke();
            }
            else if (result.Exception is ReceiptRefusedException refusal)
            {
                Explain(refusal);
            }
            else if (result.Exception is PurchaseDeferredException)
            {
                TellOfDelay();
            }
            else if (result.Exception is PurchaseFailedException)
            {
                signals.RunEffectAnswer(texts.GetText("purchaseFailed"), Vector3.Zero, FXLayer.PopUp);
            }
        });
    }

    private void TellOfDelay() => views.ShowView<MessageWindowPresenter, MessageWindowPresenter.Data>(
        new MessageWindowPresenter.Data { TitleKey = "textInfoTitle", MessageKey = "purchaseDelayed", ButtonKey = "ok" });

    // Whoever paid has to learn why nothing came; whoever changed their mind knows.
    private void Explain(ReceiptRefusedException refusal) =>
        views.ShowView<MessageWindowPresenter, MessageWindowPresenter.Data>(new MessageWindowPresenter.Data
        {
            TitleKey = "networkError",
            MessageKey = "purchaseValidationError",
            DetailsKey = refusal.Message,
            ButtonKey = "ok",
            ActivateBugReportButton = true,
        });

    private void Report(StoreItemData storeItem)
    {
        var (type, amount) = (storeItem.Price.Currency, storeItem.Price.Amount);
        // Only Cash is divided by the multiplier; other currencies are reported with the amount
        // that was taken.
        var price = type == CurrencyType.Cash ? amount / Const.CurrencyMultiplier : amount;
        // Keeps what follows the last dash: "buy-studio-7" gives "7". Without a dash LastIndexOf
        // gives -1, so the cut starts at 0 and the whole id remains.
        var what = storeItem.ItemId[(storeItem.ItemId.LastIndexOf('-') + 1)..];
        signals.Fire(new AnalyticsSignals.SendEventRequest(new GamePurchaseEvent(what, price.ToString(), type)));
    }

    private StoreServiceException Refuse(StoreServiceException problem)
    {
        // Fires the problem and returns the same object, so a caller can report and answer in one
        // expression.
        signals.Fire(new GameSignals.GameplayException(problem));
        return problem;
    }

    private static void Print(string text) => new Log().Custom($"[StoreService] {text}").PrintLog();
}
