/*
 * Puts a round button on the level screen that opens the challenge window and shows the time left.
 * Construct merges the observables that can change its look into one subscription, and UpdateView
 * then reads the whole state anew from the service. It therefore doesn't matter which of them
 * spoke.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Events.ShortTerm;

/// <summary>Leads to the challenge for as long as there is one.</summary>
public sealed class STEventButton(TimerView timer, Node dot) : Component
{
    private STEventService _service = null!;

    [Inject]
    public void Construct(STEventService service, ConcertService concerts)
    {
        _service = service;
        // Whatever UpdateView reads needs a source in this list, or the button would keep its old
        // look after a change.
        Life.Add(Observable.Merge(
            service.IsEventOnlineObservable.AsUnitObservable(),
            service.EventChangedUnitObservable,
            concerts.ConcertLevelReactiveProperty.AsUnitObservable(),
            service.IsEventActivePhaseObservable.AsUnitObservable(),
            service.AwaitForCollectionMilestoneReward.AsUnitObservable(),
            service.AwaitForCollectionRankingReward.AsUnitObservable()).Subscribe(_ => UpdateView()));
    }

    private void UpdateView()
    {
        var isOpen = _service.CurrentEvent is not null && _service.CanParticipateInEvent;
        Node.SetActive(isOpen);
        // One waiting reward of either kind is enough for the dot.
        dot.SetActive(_service.AwaitForCollectionMilestoneReward.CurrentValue || _service.AwaitForCollectionRankingReward.CurrentValue);
        if (isOpen)
        {
            // The timer counts down the active phase first and the reward phase after it. The
            // phase observable above brings it here again at the change.
            timer.Initialize(_service.IsEventActivePhase ? _service.ActivePhaseTimeLeft : _service.RewardPhaseTimeLeft);
        }
    }

    [Template($"{GameLevel.LeftButtonsFolder}/10_Events")]
    private static Node Template()
    {
        // The tag and the button component must share this one timer. The dot is ready in time
        // too, as Holding runs before With.
        var timer = new TimerView();
        return Kit.RoundButton(ButtonLook.Teal, "Events/ShortTerm/icon", 126).Holding(
            Kit.TimeTag(timer),
            Kit.Badge().Sized(52, 52).TopRight(-8, -8).Asleep().Out(out Node dot))
            .With(new ShowViewButtonCommand(nameof(STEventWindowPresenter)), new STEventButton(timer, dot));
    }
}
