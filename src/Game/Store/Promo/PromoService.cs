using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Data.Registries;

namespace Korvalith.Game.Store.Promo;

/// <summary>Knows the codes that bring a chest, and which of them the player has used.</summary>
public sealed class PromoService(PromoSettingsRegistry table) : IGameService, IPlayerStateInitializer
{
    private List<string> _activatedPromo = [];

    /// <summary>A code counts as it is written, capitals included.</summary>
    public PromoSettings? GetSettings(string? promocodeKey) => Array.Find(table.GetItems(), promo => promo.Key == promocodeKey);

    public bool IsPromocodeActivated(string id) => _activatedPromo.Contains(id);

    public void ActivatePromocode(string id)
    {
        if (!IsPromocodeActivated(id))
        {
            _activatedPromo.Add(id);
        }
    }

    public void SetActivatedPromoIds(IEnumerable<string> ids) => _activatedPromo = [.. ids];

    public void PrestigeReset()
    {
    }

    public void ResetProgress() => _activatedPromo.Clear();

    public void SaveToPlayerState(PlayerData playerData) => playerData.ActivatedPromo = [.. _activatedPromo];

    public void LoadFromPlayerState(PlayerData playerData) => SetActivatedPromoIds(playerData.ActivatedPromo);
}
