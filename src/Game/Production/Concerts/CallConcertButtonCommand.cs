/*
 * Shows its button only while the current concert is Failed. The signal it sends makes
 * ConcertProcessRule start the concert again.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Ui.Commands;
using R3;

namespace Korvalith.Game.Production.Concerts;

/// <summary>Calls a lost concert again.</summary>
public sealed class CallConcertButtonCommand : SignalWithoutParamsButtonCommand<ConcertSignals.RestartConcertRequest>
{
    /// <summary>
    /// The prepended value sets the visibility right away, without waiting for the first change of
    /// state.
    /// </summary>
    [Inject]
    public void Construct(ConcertService concerts) =>
        Life.Add(concerts.CurrentConcertStateChanged.Prepend(Unit.Default)
            .Subscribe(_ => Node.SetActive(concerts.CurrentConcertState == ConcertState.Failed)));
}
