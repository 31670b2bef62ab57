/*
 * Ties the rating buttons to their signals; the generic base classes do the work.
 */
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Profile.Rating;

public sealed class SubmitHighRatingButtonCommand : SignalWithoutParamsButtonCommand<RateUsSignals.HandleHighRatingSubmit>;

public sealed class SubmitInternalRatingButtonCommand : SignalStructButtonCommand<RateUsSignals.InternalRateSubmitted, int>;
