using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using R3;

namespace Korvalith.Game.Production.Wallet;

/// <summary>
/// The player's balances. Gains wait in a buffer that every tick empties; purchases take their price at once.
/// The multiplied currencies are held in thousandths everywhere, the saved progress included.
/// </summary>
public sealed class CurrencyService(StartupSettings startup) : IGameService, IPlayerStateInitializer, IInitializable, IDisposable
{
    private static readonly CurrencyType[] StartEntries =
        [CurrencyType.Cash, CurrencyType.Prestige, CurrencyType.Hard, CurrencyType.Talent, CurrencyType.Ticket, CurrencyType.STDisk];

    private readonly Dictionary<CurrencyType, ReactiveProperty<Currency>> _wallet = [];
    private readonly Dictionary<CurrencyType, Currency> _spent = [];
    private readonly Dictionary<CurrencyType, Currency> _income = [];
    private readonly ReactiveProperty<Currency> _lastEarnedInspiration = new();
    private readonly ReactiveProperty<Currency> _totalCashSpent = new();
    private Dictionary<CurrencyType, Currency> _buffer = [];
    private Dictionary<CurrencyType, Currency> _taken = [];

    /// <summary>The Inspiration gained in the latest tick that brought some. Equal gains are told each time.</summary>
    public ReadOnlyReactiveProperty<Currency> LastEarnedInspiration => _lastEarnedInspiration;

    /// <summary>All Cash ever earned.</summary>
    public Currency TotalIncome { get; private set; }

    public ReadOnlyReactiveProperty<Currency> TotalCashSpentAsObservable => _totalCashSpent;

    public void Initialize()
    {
        foreach (var type in StartEntries)
        {
            EntryOf(type);
        }
    }

    public Currency GetCurrency(CurrencyType type) => _wallet.TryGetValue(type, out var balance) ? balance.Value : Currency.Zero;

    /// <summary>Whether gains of the currency are accepted. Inspiration is, though it never becomes a balance.</summary>
    public bool IsWalletCurrencyExists(CurrencyType type) => type == CurrencyType.Inspiration || _wallet.ContainsKey(type);

    /// <summary>Emits now and at every change of the balance; nothing for a currency that the wallet doesn't hold.</summary>
    public Observable<Unit>? GetCurrencyAsUnitObservable(CurrencyType type) => _wallet.GetValueOrDefault(type)?.AsUnitObservable();

    public Currency GetCurrencySpent(CurrencyType type) => _spent.GetValueOrDefault(type);

    public Currency GetCurrencyIncome(CurrencyType type) => _income.GetValueOrDefault(type);

    public bool CanPurchaseItem(PricePair price) => GetCurrency(price.Currency) >= price.Amount;

    /// <returns>Nothing for a price in a currency that the wallet doesn't hold, such as real money.</returns>
    public ReadOnlyReactiveProperty<bool>? CanPurchaseItemAsObservable(PricePair price) =>
        GetCurrencyAsUnitObservable(price.Currency)?.Select(_ => CanPurchaseItem(price)).ToReadOnlyReactiveProperty();

    /// <summary>Follows the price too; its currency stays the one that it has now.</summary>
    public ReadOnlyReactiveProperty<bool>? CanPurchaseItemAsObservable(ReadOnlyReactiveProperty<PricePair> price) =>
        GetCurrencyAsUnitObservable(price.CurrentValue.Currency)?
            .CombineLatest(price, (_, current) => CanPurchaseItem(current))
            .ToReadOnlyReactiveProperty();

    /// <summary>Books a gain, or with a negative amount a cost, for the next tick.</summary>
    public void AddBufferCurrency(CurrencyType type, Currency amount)
    {
        if (!amount.IsZero() && IsWalletCurrencyExists(type))
        {
            _buffer[type] = _buffer.GetValueOrDefault(type) + amount;
        }
    }

    public void TakeBufferCurrency(CurrencyType type, Currency amount) => AddBufferCurrency(type, -amount);

    /// <summary>The booked amounts, good until the next call. What is booked meanwhile waits for that one.</summary>
    public Dictionary<CurrencyType, Currency> GetAndClearBuffer()
    {
        (_buffer, _taken) = (_taken, _buffer);
        _buffer.Clear();
        return _taken;
    }

    public void ClearBuffer(CurrencyType type) => _buffer.Remove(type);

    public void AddWalletCurrency(CurrencyType type, Currency amount)
    {
        if (amount.IsZero() || !_wallet.TryGetValue(type, out var balance))
        {
            return;
        }

        if (type == CurrencyType.Cash)
        {
            TotalIncome += amount;
        }

        _income[type] = GetCurrencyIncome(type) + amount;
        balance.Value += amount;
    }

    /// <summary>Takes the amount whatever the balance is: ask <see cref="CanPurchaseItem"/> first.</summary>
    public void TakeWalletCurrency(CurrencyType type, Currency amount)
    {
        if (amount.IsZero() || !_wallet.TryGetValue(type, out var balance))
        {
            return;
        }

        _spent[type] = GetCurrencySpent(type) + amount;
        balance.Value -= amount;
        if (type == CurrencyType.Cash)
        {
            _totalCashSpent.Value += amount;
        }
    }

    public void SetWalletCurrency(CurrencyType type, Currency amount) => EntryOf(type).Value = amount;

    public void SetLastEarnedInspiration(Currency amount) => _lastEarnedInspiration.OnNext(amount);

    /// <summary>A new label begins with the start's Cash. Gains of what lasts are still paid out.</summary>
    public void PrestigeReset()
    {
        ClearBuffer(CurrencyType.Cash);
        ClearBuffer(CurrencyType.Inspiration);
        SetWalletCurrency(CurrencyType.Cash, StartCash);
    }

    public void ResetProgress()
    {
        _buffer.Clear();
        _spent.Clear();
        _income.Clear();
        foreach (var balance in _wallet.Values)
        {
            balance.OnNext(Currency.Zero);
        }

        _totalCashSpent.Value = Currency.Zero;
        TotalIncome = Currency.Zero;
        _lastEarnedInspiration.Value = Currency.Zero;
    }

    public void SaveToPlayerState(PlayerData playerData)
    {
        // What is still booked would be lost, while whatever paid it is saved as done.
        playerData.Wallet = _wallet.ToDictionary(
            entry => entry.Key, entry => Currency.ClampMin(entry.Value.Value + _buffer.GetValueOrDefault(entry.Key), Currency.Zero).ToString());
        playerData.Spent = _spent.ToDictionary(entry => entry.Key, entry => entry.Value.ToString());
        playerData.Income = _income.ToDictionary(entry => entry.Key, entry => entry.Value.ToString());
        playerData.TotalIncome = TotalIncome.ToString();
    }

    /// <summary>A progress that the player chose may lack currencies that the running one had.</summary>
    public void LoadFromPlayerState(PlayerData playerData)
    {
        // Gains of the former progress are in its own save.
        _buffer.Clear();
        _spent.Clear();
        _income.Clear();
        foreach (var (_, balance) in _wallet.Where(entry => !playerData.Wallet.ContainsKey(entry.Key)))
        {
            balance.Value = Currency.Zero;
        }

        TotalIncome = new Currency(playerData.TotalIncome);
        Read(playerData.Spent, (type, amount) => _spent[type] = amount);
        Read(playerData.Income, (type, amount) => _income[type] = amount);
        Read(playerData.Wallet, SetWalletCurrency);
    }

    public void Dispose()
    {
        _totalCashSpent.Dispose();
        _lastEarnedInspiration.Dispose();
        foreach (var balance in _wallet.Values)
        {
            balance.Dispose();
        }
    }

    private Currency StartCash
    {
        get
        {
            var cash = new Currency(startup.CurrencyAmounts.FirstOrDefault(start => start.Type == CurrencyType.Cash)?.Amount ?? 0);
            return CurrencyType.Cash.IsMultiplied() ? cash * Const.CurrencyMultiplier : cash;
        }
    }

    private static void Read(Dictionary<CurrencyType, string> saved, Action<CurrencyType, Currency> set)
    {
        foreach (var (type, amount) in saved)
        {
            set(type, new Currency(amount));
        }
    }

    private ReactiveProperty<Currency> EntryOf(CurrencyType type)
    {
        if (!_wallet.TryGetValue(type, out var balance))
        {
            _wallet[type] = balance = new ReactiveProperty<Currency>();
        }

        return balance;
    }
}
