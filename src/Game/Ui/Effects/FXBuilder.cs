/*
 * Extension methods on the signal bus turn a short call into an FXSignals request with layer,
 * sizes and timings filled in; the drawing is left to whoever receives the signal. Cash, ability
 * and rain effects go through RunEffect, icons that fly to a counter go through RunEffectCurrency,
 * and the other calls fire a signal of their own. The private Fire is the last step for requests
 * that may name a parent. Calls that fall back on the pointer need a running stage.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Utils;

namespace Korvalith.Game.Ui.Effects;

/// <summary>Asks for effects in the looks that the game has settled on.</summary>
public static partial class FXBuilder
{
    /// <summary>
    /// Serves as the wait before the flight and as the length of the lighting up, so the one ends
    /// when the other begins.
    /// </summary>
    private const float RewardDelay = 0.1f;
    private const float ShortRewardDuration = 0.3f;
    /// <summary>
    /// A fixed number of icons, whatever amount was won.
    /// </summary>
    private const int IconsForReward = 5;

    private static readonly Vector2 CurrencyIconSize = new(86, 66);
    private static readonly Vector2 RewardIconSize = new(86, 63);

    /// <summary>Where the player points.</summary>
    public static Vector3 GetMousePosition()
    {
        // The pointer is given in screen units, so the stage's screen turns it into a world
        // position. Without a stage this throws instead of giving a made-up place.
        var stage = Stage.Current ?? throw new InvalidOperationException("Nobody points anywhere without a running stage");
        return stage.Screen.ToWorld(stage.Pointers.Position);
    }

    public static void RunEffect(this SignalBus signalBus, FXType fxType, FXLayer fxLayer, Vector3? startPosition = null, Node? parent = null) =>
        signalBus.Fire(new FXSignals.RunEffectRequest(fxType, fxLayer, startPosition), parent);

    public static void RunEffectAbility(this SignalBus signalBus, FXType fxType) =>
        signalBus.RunEffect(fxType, FXLayer.Screen, GetMousePosition());

    /// <summary>
    /// The pointer is read only when no position is given, so a call with a position works without
    /// a stage.
    /// </summary>
    public static void RunEffectSomeCash(this SignalBus signalBus, Vector3? position = null) =>
        signalBus.RunEffect(FXType.FXAbilitiSomeMoney, FXLayer.Screen, position ?? GetMousePosition());

    public static void RunEffectCashRain(this SignalBus signalBus) => signalBus.RunEffect(FXType.FXCashRain, FXLayer.Screen);

    /// <summary>An icon flies to the counter of its currency.</summary>
    public static void RunEffectCurrency(
        this SignalBus signalBus, CurrencyType currencyType, Vector3? startPosition, bool needRandomDelay, FXLayer fxLayer) =>
        signalBus.Fire(new FXSignals.IconCurrency(fxLayer, startPosition, currencyType, CurrencyIconSize, needRandomDelay));

    /// <inheritdoc cref="RunEffectCurrency"/>
    public static void RunEffectIconCurrency(
        this SignalBus signalBus, CurrencyType currencyType, Vector3? startPosition, bool needRandomDelay, FXLayer fxLayer) =>
        signalBus.RunEffectCurrency(currencyType, startPosition, needRandomDelay, fxLayer);

    /// <summary>
    /// Sends one request for each entry, so a currency listed five times gives five icons and an
    /// empty list gives none. The random delay keeps them from leaving as one.
    /// </summary>
    public static void RunEffectManyIconCurrency(
        this SignalBus signalBus, IEnumerable<CurrencyType> currencyTypes, Vector3? startPosition, FXLayer fxLayer)
    {
        foreach (var currencyType in currencyTypes)
        {
            signalBus.RunEffectCurrency(currencyType, startPosition, needRandomDelay: true, fxLayer);
        }
    }

    /// <summary>What was won flies to its counter, if it has one.</summary>
    public static void RunEffectWonCurrency(this SignalBus signalBus, RewardItem reward, Vector3? startPosition, FXLayer fxLayer)
    {
        // An id that comes out as Nope names no currency, so it is passed over without a signal,
        // as are rewards of other types.
        if (reward.RewardType == RewardTypes.Currency && reward.RewardId.ToEnum(CurrencyType.Nope) is var currency and not CurrencyType.Nope)
        {
            signalBus.RunEffectManyIconCurrency(Enumerable.Repeat(currency, IconsForReward), startPosition, fxLayer);
        }
    }

    /// <summary>Cash flies out of the song while the tutorial tells about it.</summary>
    public static void RunTutorialIconCurrency(this SignalBus signalBus)
    {
        // A missing stage or a missing CashArea ends the call quietly, unlike GetMousePosition,
        // which throws.
        if (Stage.Current?.Root.Find("CashArea") is { } area)
        {
            signalBus.RunEffectCurrency(CurrencyType.Cash, area.WorldPosition, needRandomDelay: true, FXLayer.Screen);
        }
    }

    /// <summary>A reward lights up and flies to its place.</summary>
    public static void RunEffectReward(
        this SignalBus signalBus, Sprite? sprite, float duration, Vector3? startPosition, Vector3? endPosition, FXLayer fxLayer)
    {
        // A duration of 1 gives a delay and an appearance of 0.1 and a flight of 0.9, which add up
        // to 1 again. At 0.3 or less there is no delay: the flight takes the whole duration while
        // the appearance takes 0.3.
        var (delay, appearTime) = duration > ShortRewardDuration ? (RewardDelay, RewardDelay) : (0, ShortRewardDuration);
        signalBus.Fire(new FXSignals.IconRewardMove(fxLayer, startPosition, endPosition, sprite, duration - delay, RewardIconSize, delay));
        signalBus.Fire(new FXSignals.IconRewardAppear(fxLayer, startPosition, sprite, appearTime, RewardIconSize));
    }

    public static void RunEffectIconCurrencyMove(this SignalBus signalBus, Vector3? startPosition, float duration) =>
        signalBus.Fire(new FXSignals.IconCurrencyMove(FXLayer.Screen, startPosition, duration));

    /// <summary>
    /// The signal takes the end before the end of the roll, the other way round than the parameters
    /// here. Both are vectors, so a swap would still compile.
    /// </summary>
    public static void RunEffectRollingDisk(
        this SignalBus signalBus, Vector3 startPosition, Vector3 endRollPosition, Vector3 endPosition, FXLayer fxLayer, Node parent) =>
        signalBus.Fire(new FXSignals.RollingDisk(fxLayer, parent, startPosition, endPosition, endRollPosition));

    public static void RunEffectStudioPurchased(this SignalBus signalBus, string studioId, bool isFullVersion) =>
        signalBus.Fire(new FXSignals.StudioPurchased(FXLayer.Screen, studioId, isFullVersion));

    public static void RunEffectSingleReward(this SignalBus signalBus, RewardItem item) =>
        signalBus.Fire(new FXSignals.SingleReward(FXLayer.PopUp, item));

    public static void RunEffectBuildingPurchased(this SignalBus signalBus, Vector3? startPosition, Node targetHolder, float duration) =>
        signalBus.Fire(new FXSignals.BuildingPurchased(FXLayer.PopUp, startPosition, targetHolder, duration));

    private static void Fire(this SignalBus signalBus, FXSignals.RunEffectRequest request, Node? parent)
    {
        if (parent is not null)
        {
            // The parent has to be on the request before it is fired, as receivers get the request
            // alone.
            request.AddCustomParent(parent);
        }

        // With a single argument this reaches the bus's own Fire, not this method again.
        signalBus.Fire(request);
    }
}
