/*
 * Offers to skip the albums still to be recorded, on top of the shared hint window: it supplies
 * the albums' price, asks for it again at every concert update, and closes itself once no albums
 * are left.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Concerts;

/// <summary>Sells the albums that a new label would have to record again.</summary>
public sealed class SkipAlbumsHintWindow : SkipHintWindow<SkipAlbumsButtonCommand, ConcertSignals.SkipAlbumsRequest>
{
    private SignalBus _signals = null!;

    /// <summary>
    /// The signal alone would leave the window without a price until the next update, so one value
    /// is put in front to emit on subscription.
    /// </summary>
    protected override Observable<Unit> PriceChanges =>
        _signals.GetStream<ConcertSignals.ConcertUpdated>().AsUnitObservable().Prepend(Unit.Default);

    protected override PricePair Price => Prices.Albums;

    [Inject]
    public void Construct(SignalBus signals, IViewController views)
    {
        _signals = signals;
        // Concerts comes from the base class's own Construct and is only read when the signal
        // arrives.
        Life.Add(signals.GetStream<ConcertSignals.ConcertUpdated>().Where(_ => Concerts.AlbumsLeftCount() <= 0).Subscribe(_ => views.HideView(this)));
    }

    [Template]
    private static Node Template() => Build(new SkipAlbumsHintWindow(), "skipAlbums", "Albums/album_1");
}
