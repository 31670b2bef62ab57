/*
 * Ties an ActivatePromoRequest, with its Vector3 and string, to a button.
 */
using System.Numerics;
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Store.Promo;

public sealed class ActivatePromoCodeButtonCommand : SignalStructClassParamsButtonCommand<PromoSignals.ActivatePromoRequest, Vector3, string>;
