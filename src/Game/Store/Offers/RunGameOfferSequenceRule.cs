/*
 * Shows a due offer in a window when the player's attention is free. Signals from concerts,
 * studios, windows, screens and the offer service only raise a flag; the choice itself is made in
 * TryStartGameOffer, which PlayerAttention calls. The flag saves asking the chooser again while
 * nothing has changed, and a pause of 180 seconds separates two offers.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Store.Offers;

/// <summary>Opens offers by themselves when they are due and the player is in the studio with nothing else before him.</summary>
public sealed class RunGameOfferSequenceRule(
    SignalBus signals,
    GameOfferChooser chooser,
    GameOfferService service,
    PlayerAttention attention,
    GameScreenManager screens,
    OfflineService offline,
    TimeService time,
    IViewController views) : IGameRule, IInitializable, IDisposable
{
    private const long SecondsBetweenOffers = 180;

    private readonly CompositeDisposable _life = [];
    private bool _needUpdate = true;
    /// <summary>
    /// Kept in memory only, so the pause isn't carried over to the next start of the program.
    /// </summary>
    private long _lastOffer;

    public void Initialize()
    {
        _life.Add(Observable.Merge(
            signals.GetStream<ConcertSignals.ConcertUpdated>().AsUnitObservable(),
            signals.GetStream<StudioSignals.StudioUpdated>().AsUnitObservable(),
            signals.GetStream<ViewSignals.Hidden>().AsUnitObservable(),
            service.OffersUpdated,
            screens.ActiveScreenTypeAsObservable.AsUnitObservable()).Subscribe(_ => _needUpdate = true));
        attention.WhenFree(TryStartGameOffer, Errand.Offer);
    }

    public void Dispose() => _life.Dispose();

    private bool TryStartGameOffer()
    {
        // The distance counts in both directions. With the last offer at 1000, a clock at 1100 is
        // too early and 1180 is enough; a clock set back to 700 passes too, where a signed
        // difference of -300 would block until 1180.
        if (!_needUpdate || screens.ActiveScreenType != ScreenType.Studio || offline.IsOfflineMode
            || Math.Abs(time.RealNowTotalSeconds - _lastOffer) < SecondsBetweenOffers)
        {
            return false;
        }

        // Lowered only after the checks above, so a change noticed during the pause is still
        // looked at afterwards. If nothing is due, the next signal has to raise it again.
        _needUpdate = false;
        if (chooser.GetNext() is not { } due || !service.TryStart(due.GroupId, due.OfferId, due.Concert, due.StartSeconds))
        {
            return false;
        }

        _lastOffer = time.RealNowTotalSeconds;
        views.ShowView<GameOfferWindowPresenter, GameOfferWindowPresenter.Data>(new(due.OfferId));
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
        // The errand is registered anew only on this path, where an offer was opened.
        attention.WhenFree(TryStartGameOffer, Errand.Offer);
        return true;
    }
}
