/*
 * Ties a money tag to one currency of the wallet: OnStarted shows the current balance, then a
 * subscription handed to Life updates the tag on every change.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Production.Wallet;
using R3;

namespace Korvalith.Game.Ui.Money;

/// <summary>A counter of the player's wallet.</summary>
public sealed class PlayerCurrencyView(CurrencyType currencyType, MoneyTagView moneyTag) : Component
{
    private CurrencyService _currencyService = null!;

    public CurrencyType CurrencyType => currencyType;

    public MoneyTagView MoneyTag => moneyTag;

    [Inject]
    public void Construct(CurrencyService currencyService) => _currencyService = currencyService;

    // The counters of the scene are there before the wallet has its balances.
    protected override void OnStarted()
    {
        // Without an observable there is nothing to follow, so the tag is left without its Init
        // and only a warning is logged.
        if (_currencyService.GetCurrencyAsUnitObservable(currencyType) is not { } changes)
        {
            PlatformLog.Warning($"Can't find currency {currencyType} in player wallet");
            return;
        }

        moneyTag.Init(currencyType, _currencyService.GetCurrency(currencyType));
        // The value sent with a change is ignored; the balance is read from the service again.
        Life.Add(changes.Subscribe(_ => moneyTag.ChangeAmount(_currencyService.GetCurrency(currencyType))));
    }
}
