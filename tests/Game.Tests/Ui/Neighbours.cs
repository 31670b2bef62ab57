using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Tutorial;
using R3;

namespace Korvalith.Game.Tests.Ui;

internal sealed class Lessons : ITutorials
{
    public string? Passed { get; set; }

    public ReactiveProperty<bool> Running { get; } = new();

    public ReadOnlyReactiveProperty<bool> IsTutorialRunning => Running;

    public string? ActiveTutorialId { get; set; }

    public bool IsTutorialPassed(string scenarioId) => scenarioId == Passed;
}

internal sealed class Concerts : IConcerts
{
    private readonly Subject<Unit> _stateChanged = new();

    public int ConcertLevel { get; set; }

    public ReactiveProperty<bool> Shop { get; } = new();

    public ReadOnlyReactiveProperty<bool> UnlockShopStream => Shop;

    public ConcertState CurrentConcertState { get; private set; }

    public Observable<Unit> CurrentConcertStateChanged => _stateChanged;

    public ConcertSettings? CurrentConcertSettings { get; set; }

    public bool IsConcertWithQuonto(string? concertId) => concertId == "quonto";

    public void Enter(ConcertState state)
    {
        CurrentConcertState = state;
        _stateChanged.OnNext(Unit.Default);
    }
}
