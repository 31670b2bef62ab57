using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Progression.Chests;

namespace Korvalith.Game.Production.Wallet;

/// <summary>Moves what was gained since the last tick into the wallet, within what each currency can hold.</summary>
public sealed class ApplyCurrencyBufferRule(CurrencyService currencies) : BaseGameTickRule
{
    /// <summary>Who comes back from a chest has what was in it, though a lesson may keep the clock from ticking.</summary>
    [Inject]
    public void BindToChests(SignalBus signals) => signals.Subscribe<ChestSignals.CollectChestRequest>(GameTick);

    protected override void GameTick()
    {
        foreach (var (type, amount) in currencies.GetAndClearBuffer())
        {
            if (amount < Currency.Zero)
            {
                currencies.TakeWalletCurrency(type, Currency.Clamp(-amount, Currency.Zero, Currency.ClampMin(currencies.GetCurrency(type), Currency.Zero)));
            }
            else if (type == CurrencyType.Inspiration)
            {
                Inspire(amount);
            }
            else
            {
                Gain(type, amount);
            }
        }
    }

    private void Inspire(Currency amount)
    {
        if (!amount.IsZero())
        {
            currencies.SetLastEarnedInspiration(amount);
        }
    }

    private void Gain(CurrencyType type, Currency amount)
    {
        var room = CurrencyExtensions.GetMaxValue(type) - currencies.GetCurrency(type);
        currencies.AddWalletCurrency(type, Currency.Clamp(amount, Currency.Zero, Currency.ClampMin(room, Currency.Zero)));
    }
}
