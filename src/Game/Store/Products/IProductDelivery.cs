namespace Korvalith.Game.Store.Products;

/// <summary>Hands over products that were paid while nobody could take them.</summary>
public interface IProductDelivery
{
    /// <param name="payloadId">What the product buys.</param>
    /// <returns>Whether it is of the kind that is delivered here.</returns>
    bool TryDeliver(string payloadId);
}
