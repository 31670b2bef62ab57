using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Production.Concerts;
using R3;

namespace Korvalith.Game.Production.Songs.Widgets;

/// <summary>How many albums a new label has to bring out before it may go on to a concert that it hasn't played yet.</summary>
public sealed class AlbumsToNextConcertView(LocalizationText label, Node holder, Node skipButton) : Component
{
    private const string LabelFormat = "nextConcertAfterPrestige";

    [Inject]
    public void Constuct(ConcertService concerts, SignalBus signals, GeneralConcertSettings settings)
    {
        Life.Add(Observable.Merge(concerts.CurrentConcertStateChanged, signals.GetStream<ConcertSignals.ConcertUpdated>().AsUnitObservable())
            .Prepend(Unit.Default)
            .Subscribe(_ =>
            {
                var albums = concerts.AlbumsLeftCount();
                holder.SetActive(albums > 0);
                skipButton.SetActive(settings.SkipAlbumsSettingses.Length > 0);
                label.SetFormat(LabelFormat, albums);
            }));
    }
}
