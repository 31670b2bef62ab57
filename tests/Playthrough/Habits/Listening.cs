using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Events.Marketing;

namespace Korvalith.Playthrough.Habits;

/// <summary>Answers the phone and hears the managers' ideas.</summary>
internal sealed class Listening(Visit visit) : IHabit
{
    private readonly PhoneMarketingEventService _phone = visit.Services.Resolve<PhoneMarketingEventService>();
    private readonly ManagerMarketingEventService _ideas = visit.Services.Resolve<ManagerMarketingEventService>();

    public bool Act()
    {
        if (_phone.CanDisplayAnyEvent && _phone.ActiveMarketingEventId is { } call)
        {
            Answer(call);
            return true;
        }

        return _ideas.CanDisplayAnyEvent && Press<ManagerMarketingEventView>();
    }

    // What a sponsor's call grants, without the ad in between.
    private void Answer(string call)
    {
        if (_phone.NeedsWindow(call))
        {
            visit.Services.Resolve<SignalBus>().Fire(new PhoneMarketingEventSignals.ApplyRewardRequest { Param = call });
        }
        else
        {
            Press<PhoneMarketingEventView>();
        }
    }

    private bool Press<TView>()
        where TView : Component
    {
        visit.Root.AllInChildren<TView>().FirstOrDefault()?.Node.AllInChildren<Button>().FirstOrDefault()?.Press();
        return true;
    }
}
