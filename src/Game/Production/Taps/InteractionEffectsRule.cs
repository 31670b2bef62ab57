/*
 * Turns tap signals into on-screen effects and keeps track of which extra effects are earned at
 * the moment. UpdateEnabledEffects rebuilds _fxTypes from the running managers' abilities and the
 * prestige reset bonuses in the inventory whenever one of them may have changed. The tap handlers
 * only read that set and never look at managers themselves. Initialize has to run before anything
 * is shown, since it makes the subscriptions.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Geometry;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Presentation;
using R3;

namespace Korvalith.Game.Production.Taps;

/// <summary>Shows what every tap earned, and what the running abilities add to it.</summary>
public sealed class InteractionEffectsRule(
    SignalBus signals, ManagerSlotService managers, TemporaryEffectInventory effects, ViewConfig viewConfig, GeneralSettings general)
    : IGameRule, IInitializable, IDisposable
{
    private const FXType TalentMovesEffect = FXType.FXAbilitiBlueStar;
    private const FXType CashRainEffect = FXType.FXAbilitiSomeMoney;
    private const FXType EffectOnCriticalHit = FXType.FXAbilitiCircle;
    private const FXType GlowEffectSongProgressBar = FXType.FXGlow;
    private const FXType PrestigeMovesEffect = FXType.FXPrestigeIcon;

    private static readonly Color CriticalTapColor = new(1, 0, 0);

    private readonly Color _concertTapColor = viewConfig.GetCurrencyColor(CurrencyType.Hype);
    private readonly Color _studioTapColor = viewConfig.GetCurrencyColor(CurrencyType.Cash);
    /// <summary>
    /// Rebuilt from scratch by UpdateEnabledEffects. Being a set, it counts an effect once even if
    /// two managers bring it.
    /// </summary>
    private readonly HashSet<FXType> _fxTypes = [];
    private IDisposable? _effectChanges;

    public void Initialize()
    {
        signals.Subscribe<ManagerSignals.AbilityStateChanged>(UpdateEnabledEffects);
        // Both streams lead to the same full rebuild as an ability change, so it doesn't matter
        // which comes first.
        _effectChanges = signals.ProgressBegun().Merge(effects.InventoryChanged).Subscribe(_ => UpdateEnabledEffects());
        signals.Subscribe<StudioSignals.ScreenTapDone>(OnStudioTap);
        signals.Subscribe<ConcertSignals.ScreenTapDone>(OnConcertTap);
        signals.Subscribe<TapPowerSignals.BonusCurrencyAdded>(OnBonusCurrency);
    }

    public void Dispose() => _effectChanges?.Dispose();

    private void UpdateEnabledEffects()
    {
        _fxTypes.Clear();
        foreach (var manager in managers.ActiveManagers)
        {
            // Only the first bonus of a running ability is looked up, and the first row that
            // matches both its category and its type gives the effect. An ability without bonuses
            // or without a matching row adds nothing.
            if (manager is { IsRunning: true, AbilitySettings: { Bonuses: [var bonus, ..] } ability }
                && Array.Find(viewConfig.AbilityFxDependencies, row => row.UpgradeCategory == ability.UpgradeCategory && row.BonusType == bonus.BonusType) is { } row)
            {
                _fxTypes.Add(row.FxType);
            }
        }

        if (general.PrestigeResetBonuses.Any(effects.ContainsModel))
        {
            _fxTypes.Add(GlowEffectSongProgressBar);
        }

        // Sent after every rebuild, with false too, so that the highlight goes out once nothing
        // grants the glow.
        signals.Fire(new FXSignals.ChangeHighLightStatus { Param = _fxTypes.Contains(GlowEffectSongProgressBar) });
    }

    private void OnStudioTap(StudioSignals.ScreenTapDone tap)
    {
        signals.RunEffectTap(_studioTapColor, tap.Value.ToAbbreviation(CurrencyType.Cash), critical: false);
        // Runs at every studio tap, whereas a concert tap needs CashRainEffect in the set.
        signals.RunEffectSomeCash();
    }

    private void OnConcertTap(ConcertSignals.ScreenTapDone tap)
    {
        signals.RunEffectTap(tap.Critical ? CriticalTapColor : _concertTapColor, tap.Value.ToAbbreviation(CurrencyType.Inspiration), tap.Critical);
        if (tap.Critical && _fxTypes.Contains(EffectOnCriticalHit))
        {
            signals.RunEffectAbility(EffectOnCriticalHit);
        }

        if (_fxTypes.Contains(CashRainEffect))
        {
            signals.RunEffectSomeCash();
        }
    }

    private void OnBonusCurrency(TapPowerSignals.BonusCurrencyAdded bonus)
    {
        // Other currencies give null and so no effect. A Talent bonus, for example, shows
        // TalentMovesEffect only while _fxTypes holds it.
        var effect = bonus.CurrencyType switch
        {
            CurrencyType.Talent => TalentMovesEffect,
            CurrencyType.Prestige => PrestigeMovesEffect,
            _ => (FXType?)null,
        };
        if (effect is { } type && _fxTypes.Contains(type))
        {
            signals.RunEffectAbility(type);
        }
    }
}
