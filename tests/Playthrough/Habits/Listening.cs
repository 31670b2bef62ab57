/*
 * Presses the first button of a marketing view when its service has something to show, the phone
 * before the ideas.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Events.Marketing;

namespace Korvalith.Playthrough.Habits;

/// <summary>Answers the phone and hears the managers' ideas.</summary>
internal sealed class Listening(Visit visit, Hands hands) : IHabit
{
    private readonly PhoneMarketingEventService _phone = visit.Services.Resolve<PhoneMarketingEventService>();
    private readonly ManagerMarketingEventService _ideas = visit.Services.Resolve<ManagerMarketingEventService>();

    public bool Act() => hands.AreFree
        && ((_phone.CanDisplayAnyEvent && Press<PhoneMarketingEventView>()) || (_ideas.CanDisplayAnyEvent && Press<ManagerMarketingEventView>()));

    /// <summary>
    /// False if no such view has a button in the scene yet. In the case of the phone, the ideas
    /// then get their chance in the same call.
    /// </summary>
    private bool Press<TView>()
        where TView : Component
    {
        var button = visit.Root.AllInChildren<TView>().SelectMany(view => Hands.ButtonsOf(view.Node)).FirstOrDefault();
        button?.Press();
        return button is not null;
    }
}
