/*
 * Ties a PurchaseItemRequest, with store type and row id, to a button.
 */
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Store;

public sealed class PurchaseItemButtonCommand : SignalStructClassParamsButtonCommand<GameSignals.PurchaseItemRequest, StoreTypes, string>;
