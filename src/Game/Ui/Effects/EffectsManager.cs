/*
 * Subscribes to the effect signals in its constructor and leads them through Run, which spawns an
 * effect from the pool, lets the handler initialise it and makes Despawn its completion callback.
 * Registered layer holders supply parents, and registered currency holders supply the targets of
 * flying icons. Despawn clears the effect, returns it to the pool and announces it with
 * EffectDespawned. Messages marked as answers also pass through _answers, where a new one ends the
 * last one at the same place.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Ui.Effects;

/// <summary>Answers every request for an effect, and takes the effect back when it is over.</summary>
public sealed class EffectsManager
{
    /// <summary>
    /// The default parents, used when a request brings none of its own.
    /// </summary>
    private readonly Dictionary<FXLayer, Node> _fxHolders = [];
    /// <summary>
    /// A currency may have several counters; the lists keep the order of registration, which
    /// GetCurrencyHolder follows.
    /// </summary>
    private readonly Dictionary<CurrencyType, List<FXCurrencyHolder>> _fxCurrencyHolders = [];
    private readonly SignalBus _signalBus;
    private readonly EffectsPool _effectsPool;
    private readonly ViewConfig _viewConfig;

    // The latest beside what was pressed, and the latest in the middle of the screen: a next press takes no time from what is told there.
    private readonly BaseEffect?[] _answers = new BaseEffect?[2];

    public EffectsManager(SignalBus signalBus, EffectsPool effectsPool, ViewConfig viewConfig)
    {
        (_signalBus, _effectsPool, _viewConfig) = (signalBus, effectsPool, viewConfig);
        // With BaseEffect as the type argument, whatever kind FxType names is accepted; the
        // handlers below each need one particular class.
        signalBus.Subscribe<FXSignals.RunEffectRequest>(request => Run<BaseEffect>(request, effect => effect.Initialize(request.StartPosition)));
        signalBus.Subscribe<FXSignals.IconCurrency>(SpawnCurrencyIconEffect);
        signalBus.Subscribe<FXSignals.IconRewardMove>(SpawnRewardIconMoveEffect);
        signalBus.Subscribe<FXSignals.RollingDisk>(request => Run<FXRollingDiskView>(
            request, effect => effect.Initialize(request.StartPosition ?? Vector3.Zero, request.EndRollPosition, request.EndPosition)));
        signalBus.Subscribe<FXSignals.IconRewardAppear>(request => Run<FXAppearIconView>(
            request, effect => effect.Initialize(request.StartPosition, request.IconSprite, request.IconSize, request.Duration)));
        signalBus.Subscribe<FXSignals.IconCurrencyMove>(request => Run<FXCurrencyPopup>(
            request, effect => effect.Initialize(request.StartPosition, request.Duration)));
        signalBus.Subscribe<FXSignals.Message>(request => Run<FXMessageView>(request, effect =>
        {
            if (request.IsAnswer)
            {
                // Place 1 is the middle of the screen, for messages without a start position, and
                // place 0 is beside what was pressed.
                Replace(request.StartPosition is null ? 1 : 0, effect);
            }

            Write(effect, request);
        }));
        signalBus.Subscribe<FXSignals.StudioPurchased>(request => Run<FXIsNewStudioView>(
            request, effect => effect.Initialize(request.StudioId, request.IsFullVersion)));
        signalBus.Subscribe<FXSignals.SingleReward>(request => Run<FXSingleRewardView>(request, effect => effect.Initialize(request.RewardItem)));
        signalBus.Subscribe<FXSignals.BuildingPurchased>(request => Run<FXFlyingBuildingView>(
            request, effect => effect.Initialize(request.StartPosition, request.TargetHolder, request.Duration)));
    }

    /// <summary>One holder for each layer.</summary>
    public void AddFxHolders(FXHolder holder) => _fxHolders.Add(holder.FXLayer, holder.Node);

    public void AddFxCurrencyHolders(FXCurrencyHolder holder)
    {
        if (!_fxCurrencyHolders.TryGetValue(holder.CurrencyType, out var holders))
        {
            _fxCurrencyHolders[holder.CurrencyType] = holders = [];
        }

        holders.Add(holder);
    }

    /// <summary>
    /// The holder's currency must have been registered before, or the indexer throws. The list
    /// stays even when empty, so GetCurrencyHolder then returns null without a warning.
    /// </summary>
    public void RemoveFxCurrencyHolders(FXCurrencyHolder holder) => _fxCurrencyHolders[holder.CurrencyType].Remove(holder);

    /// <summary>Where icons of the currency fly to: its first counter that is on the screen.</summary>
    public FXCurrencyHolder? GetCurrencyHolder(CurrencyType currencyType)
    {
        if (!_fxCurrencyHolders.TryGetValue(currencyType, out var holders))
        {
            PlatformLog.Warning($"[FX] FXCurrencyHolder {currencyType} not founded");
            return null;
        }

        // Null as well when there are counters but none is active in the hierarchy.
        return holders.Find(holder => holder.Node.ActiveInHierarchy);
    }

    /// <summary>
    /// Picks the overload by start position: with one the message is placed there, without one
    /// HeightMult goes along instead.
    /// </summary>
    private static void Write(FXMessageView effect, FXSignals.Message message)
    {
        if (message.StartPosition is { } position)
        {
            effect.Initialize(
                message.FontType, message.Text, message.RotationType, position, message.TextColor, message.FontSize, message.Delay, message.IsAnswer);
        }
        else
        {
            effect.Initialize(
                message.FontType, message.HeightMult, message.Text, message.TextColor, message.FontSize, message.Delay, message.RotationType, message.IsAnswer);
        }
    }

    private void SpawnCurrencyIconEffect(FXSignals.IconCurrency request)
    {
        // Without a visible counter there is nowhere to fly to, so nothing is spawned.
        if (GetCurrencyHolder(request.CurrencyType) is { } holder)
        {
            var icon = _viewConfig.GetImageForCurrency(request.CurrencyType);
            // Run calls this at once, so the target is where the counter is now; Bounce goes along
            // as the landing callback.
            Run<FXCollectRewardView>(request, effect => effect.Initialize(
                request.StartPosition, holder.Node.WorldPosition, icon, request.CurrencyIconSize, request.DelayBetweenAnimations, whenLanded: holder.Bounce));
        }
    }

    private void SpawnRewardIconMoveEffect(FXSignals.IconRewardMove request)
    {
        // A request without an end position is dropped silently, and no EffectDespawned follows.
        if (request.EndPosition is { } endPosition)
        {
            Run<FXCollectRewardView>(request, effect => effect.Initialize(
                request.StartPosition, endPosition, request.IconSprite, request.IconSize, request.Delay, request.Duration));
        }
    }

    private void Run<T>(FXSignals.RunEffectRequest request, Action<T> initialize)
        where T : BaseEffect
    {
        // The layer counts only when no parent is given. If its holder is missing too, the pool
        // gets null as the parent.
        var spawned = _effectsPool.Spawn(request.FxType, request.Parent ?? GetContainer(request.Layer));
        if (spawned is null)
        {
            PlatformLog.Warning($"[FX] There is no base effect object for type <{request.FxType}>");
        }
        else if (spawned is T effect)
        {
            // Only within the shared layer holders; a parent from the request keeps the order of
            // its children.
            if (request.Parent is null && effect is BaseParticleEffect)
            {
                // Texts and icons stay readable above bursts.
                effect.Node.SetAsFirstSibling();
            }

            // Must come before AppendCallback: BaseEffect.Initialize resets Callback, and
            // AppendCallback hooks onto the sequence that initialising has started. The other way
            // round, the effect would not return to the pool at its end.
            initialize(effect);
            effect.AppendCallback(() => Despawn(effect));
        }
        else
        {
            // The kind's class doesn't fit the request, so the effect goes straight back,
            // uninitialised and without EffectDespawned.
            _effectsPool.Despawn(spawned);
        }
    }

    private void Replace(int place, BaseEffect answer)
    {
        if (_answers[place] is { } last)
        {
            // Despawn also empties the place, so the new answer may be stored only afterwards.
            Despawn(last);
        }

        _answers[place] = answer;
    }

    private Node? GetContainer(FXLayer layer)
    {
        if (!_fxHolders.TryGetValue(layer, out var container))
        {
            PlatformLog.Warning($"[FX] FXLayer {layer} isn't found");
        }

        return container;
    }

    private void Despawn(BaseEffect effect)
    {
        // IndexOf gives -1 for effects that are no answer, and the pattern then fails. An answer
        // must leave its place when it ends, or a later Replace would despawn an instance that is
        // idle or already in use elsewhere.
        if (Array.IndexOf(_answers, effect) is >= 0 and var place)
        {
            _answers[place] = null;
        }

        // Kills the sequence first, as Replace may end an effect halfway and its tweens must not
        // go on working on a pooled node.
        effect.Clear();
        _effectsPool.Despawn(effect);
        // Fired last, so a subscriber that requests the same kind again can already be given this
        // instance.
        _signalBus.Fire(new FXSignals.EffectDespawned(effect.Type));
    }
}
