using Korvalith.Engine.Composition;

namespace Korvalith.Game.Store.Ads;

public enum AdsBehaviourType
{
    Ads,

    /// <summary>The player bought the game free of ads.</summary>
    NoAds,
}

/// <summary>One of two ways to serve the player, with ads or without.</summary>
public interface IAdsBehaviour
{
    AdsBehaviourType AdsBehaviourType { get; }
}

/// <summary>Gives what was asked for, after an ad or at once.</summary>
public interface IShowAdsBehaviour : IAdsBehaviour
{
    void ShowRewardAds(AdType type, RewardItem reward);

    void ShowActionAds(AdType type, Action? onSuccess);

    void ShowRewardActionAds(AdType type, RewardItem reward, Action? onSuccess);
}

/// <summary>Fills a view that offers something for an ad, every time it is shown.</summary>
public interface IAdsViewInitializer<in TView> : IAdsBehaviour
{
    void Setup(TView view);
}

/// <summary>Makes a new object for players with ads, or its sibling for those without.</summary>
public abstract class AdsBehaviourFactory<TProduct, TAds, TNoAds>(IContainer container)
    where TProduct : class
    where TAds : class, TProduct
    where TNoAds : class, TProduct
{
    public TProduct Create(AdsBehaviourType behaviourType) => behaviourType switch
    {
        AdsBehaviourType.Ads => container.Instantiate<TAds>(),
        AdsBehaviourType.NoAds => container.Instantiate<TNoAds>(),
        _ => throw new ArgumentOutOfRangeException(nameof(behaviourType), behaviourType, null),
    };
}

public sealed class ShowAdsBehaviourFactory(IContainer container)
    : AdsBehaviourFactory<IShowAdsBehaviour, ShowAdsBehaviour, ShowNoAdsBehaviour>(container);
