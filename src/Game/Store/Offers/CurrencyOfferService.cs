/*
 * Keeps, for each currency, the pattern being followed and the index of the last step shown, and
 * derives from them the pack to offer next. Showing a pack moves the index on and counts the pack
 * as refused; buying it afterwards leaves the index alone but may switch to a pattern that
 * expected the purchase. Both paths meet in ChangePatternId. The positions are saved with the
 * player and outlast a prestige or a reset of progress, whose handlers are empty.
 */
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.DevTools;
using Korvalith.Game.Production.Concerts;

namespace Korvalith.Game.Store.Offers;

/// <summary>
/// Chooses the pack that a player who runs short is offered. Each currency follows a pattern of packs, and a purchase or a refusal leads over
/// to the pattern that expected it.
/// </summary>
public sealed class CurrencyOfferService(
    StoreService store, ConcertService concerts, CurrencyOfferLogicSettingsRegistry patterns, CurrencyOfferSettingsRegistry packs, DebugSettings? debugSettings = null)
    : IGameService, IPlayerStateInitializer
{
    /// <summary>
    /// The limit is inclusive: after 5 concerts the pattern still stands still, and after 6 it
    /// moves.
    /// </summary>
    private const int ConcertsWithoutPattern = 5;

    private static readonly Currency DefaultGain = new(1999);

    /// <summary>
    /// Keyed by the currency gained. Entries appear when a currency is first asked for, so even a
    /// query may add one.
    /// </summary>
    private Dictionary<CurrencyType, LastOfferData> _lastOfferDatas = [];

    /// <returns>The pack that is due, if the store has it.</returns>
    public string? GetCurrencyOfferIdByType(CurrencyType type) => GetCurrencyOfferSettings(GetCurrentOfferIdByCurrencyType(type))?.Id;

    /// <summary>
    /// Looks among the packs the store has now, whereas ChangePatternId uses the full registry and
    /// so also knows packs the store lacks.
    /// </summary>
    public CurrencyOfferSettings? GetCurrencyOfferSettings(string? id) => store.CurrencyOfferSettingses.FirstOrDefault(pack => pack.Id == id);

    public Currency GetCurrencyOfferGain(string id)
    {
        if (GetCurrencyOfferSettings(id) is { } pack)
        {
            return new Currency(pack.GainVolume);
        }

        PlatformLog.Warning($"CurrencyOfferSettings for {id} + not found");
        return DefaultGain;
    }

    /// <summary>
    /// True if the pack's currency has some pack due, which needn't be this one.
    /// </summary>
    public bool IsAnyOffer(string? id) => GetCurrencyOfferSettings(id) is { } pack && GetCurrentOfferIdByCurrencyType(pack.GainCurrencyType).Length > 0;

    /// <summary>The pack is being shown. Until it is bought it counts as refused.</summary>
    public void InitializeNextOffer(string? offerId, CurrencyType type)
    {
        if (concerts.ConcertsPassed <= ConcertsWithoutPattern && !SkipsTutorials)
        {
            return;
        }

        var last = LastOfferOf(type);
        // The index stops at the last step, so a finished pattern stays finished. With 3 steps it
        // stays at 2, and the step after it doesn't exist, so nothing is due.
        if (PatternOf(last) is { } pattern && last.Index + 1 < pattern.OfferNode.Length)
        {
            last.Index++;
        }

        ChangePatternId(offerId, isBought: false);
    }

    public void OnPurchaseForLastOfferData(string offerId) => ChangePatternId(offerId, isBought: true);

    public void PrestigeReset()
    {
    }

    public void ResetProgress()
    {
    }

    public void SaveToPlayerState(PlayerData playerData) => playerData.LastOfferDatas = Copy(_lastOfferDatas);

    /// <summary>
    /// Copied on loading as on saving, since the entries are changed in place and would otherwise
    /// alter the player's data between saves.
    /// </summary>
    public void LoadFromPlayerState(PlayerData playerData) => _lastOfferDatas = Copy(playerData.LastOfferDatas);

    private static Dictionary<CurrencyType, LastOfferData> Copy(Dictionary<CurrencyType, LastOfferData> datas) =>
        datas.ToDictionary(data => data.Key, data => new LastOfferData { Id = data.Value.Id, Index = data.Value.Index });

    private bool SkipsTutorials => debugSettings is { IsDebugSettingsEnabled: true } && debugSettings.GetSkipAllTutorials();

    private CurrencyOfferLogicSettings? PatternOf(LastOfferData last) => patterns.GetById(last.Id);

    private LastOfferData LastOfferOf(CurrencyType type)
    {
        if (!_lastOfferDatas.TryGetValue(type, out var last))
        {
            // Starts with the first pattern in table order for the currency. Index -1 means that
            // nothing was shown yet, so the step due is 0. Without a pattern the id stays null.
            last = new LastOfferData { Id = Array.Find(patterns.GetItems(), pattern => pattern.GainCurrencyType == type)?.Id, Index = -1 };
            _lastOfferDatas.Add(type, last);
        }

        return last;
    }

    private string GetCurrentOfferIdByCurrencyType(CurrencyType type)
    {
        var last = LastOfferOf(type);
        // The step due is the one after the last shown; past the end, or without a pattern, the
        // answer is an empty string.
        return PatternOf(last)?.OfferNode.ElementAtOrDefault(last.Index + 1)?.OfferId ?? "";
    }

    private void ChangePatternId(string? offerId, bool isBought)
    {
        if (packs.GetById(offerId) is not { } pack)
        {
            return;
        }

        var last = LastOfferOf(pack.GainCurrencyType);
        // Node says whether the step expects a purchase. If that agrees with what happened, the
        // pattern stays; it also stays while nothing was shown, as index -1 has no step.
        if (PatternOf(last)?.OfferNode.ElementAtOrDefault(last.Index) is { } step && step.Node != isBought)
        {
            // Seeks a pattern with the same pack at the same index but the other outcome. If A
            // begins with pack p refused and B with p bought, buying p in A leads to B at index 0,
            // and step 1 of B is due. With no match the pattern stays. The search doesn't compare
            // currencies, so the tables must keep such steps apart.
            last.Id = Array.Find(patterns.GetItems(), pattern =>
                pattern.OfferNode.ElementAtOrDefault(last.Index) is { } other && other.OfferId == offerId && other.Node == isBought)?.Id ?? last.Id;
        }
    }
}
