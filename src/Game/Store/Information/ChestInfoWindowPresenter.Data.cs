namespace Korvalith.Game.Store.Information;

public sealed partial class ChestInfoWindowPresenter
{
    /// <param name="ChestId">The chest.</param>
    /// <param name="TitleId">The key of its name.</param>
    /// <param name="Price">None when it isn't for sale here.</param>
    /// <param name="PurchaseAction">Buys it.</param>
    public sealed record Data(string ChestId, string TitleId, PricePair? Price = null, Action? PurchaseAction = null);
}
