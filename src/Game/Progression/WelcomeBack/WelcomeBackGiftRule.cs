using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Progression.WelcomeBack;

/// <summary>Begins the gifts when a player returns after long, and offers each in the studio as soon as it is due.</summary>
public sealed class WelcomeBackGiftRule(
    SignalBus signals,
    WelcomeBackService welcomeBack,
    OfflineService offline,
    StatisticService statistics,
    PlayerAttention attention,
    GameScreenManager screens,
    IViewController views)
    : IGameRule, IInitializable, IDisposable
{
    private readonly SerialDisposable _offer = new();
    private IDisposable? _returns;

    public void Initialize()
    {
        signals.Subscribe<GameSignals.GameOnSignal>(OfferWhenDue);

        // Whoever was away for long enough may become one to be missed later.
        _returns = Observable.Merge(
                offline.Absences.AsUnitObservable(),
                statistics.InAppPurchasesDone.AsUnitObservable(),
                signals.GetStream<ConcertSignals.ConcertUpdated>().AsUnitObservable())
            .Where(_ => welcomeBack.ShouldStartWelcomeBackSequence).Subscribe(_ => welcomeBack.StartGiftSequence());
    }

    public void Dispose()
    {
        _returns?.Dispose();
        _offer.Dispose();
    }

    private void OfferWhenDue() => _offer.Disposable = attention.WhenFree(() =>
    {
        if (!welcomeBack.IsEligibleForGift || screens.ActiveScreenType != ScreenType.Studio)
        {
            return false;
        }

        views.ShowView<WelcomeBackGiftWindowPresenter>();
        OfferWhenDue();
        return true;
    }, Errand.Gift);
}
