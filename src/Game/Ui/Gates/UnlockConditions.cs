using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui.Screens;
using R3;

namespace Korvalith.Game.Ui.Gates;

/// <summary>One reason to open something. A <see cref="BaseUnlockConditionController"/> beside it weighs it with the others.</summary>
public interface IUnlockCondition
{
    ReadOnlyReactiveProperty<bool> IsUnlocked { get; }
}

public abstract class UnlockConditionView : Component, IUnlockCondition
{
    private readonly ReactiveProperty<bool> _isUnlocked = new();

    public ReadOnlyReactiveProperty<bool> IsUnlocked => _isUnlocked;

    /// <summary>Asks at once and after every change.</summary>
    protected void Follow<T>(Observable<T> changes, Func<bool> isUnlocked) =>
        Life.Add(changes.AsUnitObservable().Prepend(Unit.Default).Subscribe(_ => _isUnlocked.OnNext(isUnlocked())));
}

public abstract class BaseConcertUnlocksView : UnlockConditionView
{
    [Inject]
    public void Construct(ConcertService concerts, SignalBus signals) =>
        Follow(signals.GetStream<ConcertSignals.ConcertUpdated>(), () => GetIsUnlocked(concerts));

    protected abstract bool GetIsUnlocked(ConcertService concerts);
}

/// <summary>Opens with a certain concert.</summary>
public sealed class ConcertLevelUnlocksView(string concertId) : BaseConcertUnlocksView
{
    protected override bool GetIsUnlocked(ConcertService concerts) => concerts.IsConcertComplete(concertId);
}

/// <summary>Opens after a number of won concerts, whichever they are.</summary>
public sealed class ConcertPassedUnlocksView(int concertNumber) : BaseConcertUnlocksView
{
    protected override bool GetIsUnlocked(ConcertService concerts) => concerts.ConcertsPassed >= concertNumber;
}

/// <summary>Open as long as the player sees ads.</summary>
public sealed class NoAdsPurchasedUnlockView : UnlockConditionView
{
    [Inject]
    public void Construct(NoAdsService noAds, GameScreenManager screens) =>
        Follow(noAds.HasNoAdsStatus.AsUnitObservable().Merge(screens.ActiveScreenTypeAsObservable.AsUnitObservable()), () => !noAds.HasNoAdsStatus.CurrentValue);
}

/// <summary>Opens while one of the lessons runs, and for good once one is passed.</summary>
public sealed class TutorialUnlockView(params Type[] tutorials) : UnlockConditionView
{
    [Inject]
    public void Construct(ITutorials lessons, SignalBus signals)
    {
        string[] ids = [.. tutorials.Select(TutorialIds.Of)];
        Follow(
            signals.GetStream<TutorialSignals.TutorialStarted>().AsUnitObservable().Merge(signals.GetStream<TutorialSignals.TutorialProgressUpdated>().AsUnitObservable()),
            () => lessons.IsAnyTutorialPassed(ids) || ids.Contains(lessons.ActiveTutorialId));
    }
}
