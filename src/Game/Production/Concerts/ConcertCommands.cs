/*
 * Ties three kinds of button to concert signals, with all behaviour left to the base classes. The
 * skip requests take a string, and the start request is answered by ConcertProcessRule.
 */
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Production.Concerts;

public sealed class SkipAlbumsButtonCommand : SignalClassParamButtonCommand<ConcertSignals.SkipAlbumsRequest, string>;

public sealed class SkipTimeToConcertButtonCommand : SignalClassParamButtonCommand<ConcertSignals.SkipTimeToConcertRequest, string>;

public sealed class StartConcertRequestButtonCommand : SignalWithoutParamsButtonCommand<ConcertSignals.StartConcertRequest>;
