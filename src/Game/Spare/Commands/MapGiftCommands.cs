/*
 * Ties the request for a map gift popup to a button, with a string as its parameter.
 */
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Progression.MapGifts;

public sealed class OpenMapGiftButtonCommand : SignalClassParamButtonCommand<MapGiftSignals.OpenMapGiftPopupRequest, string>;
