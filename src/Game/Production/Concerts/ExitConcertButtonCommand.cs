/*
 * Hides the exit button at each change of the concert's state and starts a delay if the concert is
 * now pending. When the delay ends, Appear checks the conditions as they are at that moment.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Presentation;
using R3;

namespace Korvalith.Game.Production.Concerts;

/// <summary>Appears a moment after a concert began, unless the player has to see it through.</summary>
public sealed class ExitConcertButtonCommand : SignalWithoutParamsButtonCommand<ConcertSignals.ExitConcert>
{
    private readonly SerialDisposable _delayStream = new();
    private IConcerts _concerts = null!;
    private ITutorials _tutorials = null!;
    private TimeSpan _appearDelay;

    [Inject]
    public void Construct(IConcerts concerts, ITutorials tutorials, ViewConfig viewConfig)
    {
        (_concerts, _tutorials) = (concerts, tutorials);
        _appearDelay = TimeSpan.FromSeconds(viewConfig.ConcertExitButtonAppearDelay);
        Life.Add(_delayStream);
        Life.Add(concerts.CurrentConcertStateChanged.Subscribe(_ => Wait()));
    }

    private void Wait()
    {
        Node.SetActive(false);
        // A new timer replaces the running one, and null cancels it, so a delay from an earlier
        // state can't show the button.
        _delayStream.Disposable = _concerts.CurrentConcertState == ConcertState.Pending
            ? Observable.Timer(_appearDelay).Subscribe(_ => Appear())
            : null;
    }

    /// <summary>
    /// Checked once per delay: if a tutorial is running just then, the button stays hidden until
    /// another pending state starts a new wait.
    /// </summary>
    private void Appear() => Node.SetActive(
        _concerts.CurrentConcertState == ConcertState.Pending
        && !_concerts.IsConcertWithQuonto(_concerts.CurrentConcertSettings?.Id)
        && !_tutorials.IsTutorialRunning.CurrentValue);
}
