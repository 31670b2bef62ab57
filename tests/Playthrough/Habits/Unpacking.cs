/*
 * Tries the free chest, then the chest for an ad, then a promo code, and stops at the first that
 * is available.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Store.Promo;

namespace Korvalith.Playthrough.Habits;

/// <summary>Opens the shop's free chests, one of them for an ad, and spends the code that goes round among fans.</summary>
internal sealed class Unpacking(IContainer game, Hands hands, Watching ads) : IHabit
{
    private readonly SignalBus _signals = game.Resolve<SignalBus>();
    private readonly ChestInventory _chests = game.Resolve<ChestInventory>();
    private readonly GeneralSettings _general = game.Resolve<GeneralSettings>();
    private readonly PrestigeService _prestige = game.Resolve<PrestigeService>();
    private readonly PromoService _codes = game.Resolve<PromoService>();
    private readonly PromoSettings[] _codeTable = game.Resolve<PromoSettings[]>();

    public bool Act()
    {
        if (!hands.AreFree)
        {
            return false;
        }

        // Once the chest can be opened the turn ends here, even if Fetch fails, so the ad chest
        // and the codes wait.
        if (_chests.GetModelById(_general.ShopFreeChestId)?.CanOpen == true)
        {
            return hands.Fetch("the free chest", "Shop", "FreeChest/Open");
        }

        // Both chests are reached by the same button, so this one is tried only when the free one
        // can't be opened. Watching decides whether an ad is welcome.
        if (ads.IsInTheMood && _chests.GetModelById(_general.ShopFreeChestForAdId)?.CanOpen == true)
        {
            return hands.Fetch("the chest for an ad", "Shop", "FreeChest/Open");
        }

        // Codes wait for the first prestige. The table is searched by Id, but the request carries
        // the Key.
        if (_prestige.TotalPrestigeTimes.CurrentValue > 0 && Array.Find(_codeTable, code => !_codes.IsPromocodeActivated(code.Id)) is { } promo)
        {
            _signals.Fire(new PromoSignals.ActivatePromoRequest { Param1 = promo.Key });
            return true;
        }

        return false;
    }
}
