/*
 * Holds one signal without data; its type is the whole message.
 */
namespace Korvalith.Game.Store.Ads;

public static class MonetizationSignals
{
    public sealed class WatchVideoAdsRequest;
}
