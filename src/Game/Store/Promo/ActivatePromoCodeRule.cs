/*
 * Answers a promo request in one of three ways, through a subscription made in Initialize.
 * PromoService looks the code up first, so an unknown code and a used one each get their own text
 * at the request's position. A fresh code is marked as used before the chest request is fired, so
 * a repeat of the same code ends in the second branch.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Profile.Options;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Promo;

/// <summary>Gives the chest of a promo code, or says what is wrong with the code.</summary>
public sealed class ActivatePromoCodeRule(SignalBus signals, PromoService promos, LocalizationService texts, IViewController views) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<PromoSignals.ActivatePromoRequest>(request =>
    {
        if (promos.GetSettings(request.PromocodeKey) is not { } promo)
        {
            signals.RunEffectPromoText(request.Position, texts.GetText("msginvalidnum"));
        }
        else if (promos.IsPromocodeActivated(promo.Id))
        {
            signals.RunEffectPromoText(request.Position, texts.GetText("msgalreadyactivatednum"));
        }
        else
        {
            promos.ActivatePromocode(promo.Id);
            signals.Fire(new ChestSignals.GenerateChestRequest { Param = promo.LootboxId, SourceType = SourceType.Promo });
            views.HideView<SettingsWindowPresenter>();
        }
    });
}
