/*
 * Adds the cheats for seasonal events to the list that Cheats.All builds. All passes in the ids
 * from Seasons, and Events offers them as choices for TravelToEvent, which looks the season up
 * again when pressed and asks for a jump of the clock. The other methods act on events already
 * running, through signals or the services behind them, and answer with a line of text for the
 * developer.
 */
using Korvalith.Game.Analytics;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Events;
using Korvalith.Game.Events.Boxing;
using Korvalith.Game.Events.Casino;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Events.Marketing;

namespace Korvalith.DevTools;

/// <summary>What waits for its day in the year.</summary>
public sealed partial class Cheats
{
    private Cheat[] Events(string[] ids) =>
    [
        new("Events", "Travel to", TravelToEvent, new CheatInput("event", ids.FirstOrDefault(""), ids)),
        new("Events", "Collect task", CompleteEventTask, new CheatInput("number, from 0", "0")),
        new("Events", "Ring the phone", signals.Fire<PhoneMarketingEventSignals.StartNextEventCheat>),
        new("Events", "Miss the call", signals.Fire<PhoneMarketingEventSignals.EndCurrentEventCheat>),
        new("Events", "The fight ends", ChangeEventResult, CheatInput.Of("status", Enum.GetValues<EventStatus>()), CheatInput.Of("result", Enum.GetValues<BetOutcome>())),
        new("Events", "Forget the bets", () => game.Resolve<BoxingGameEventService>().ResetMadeBets()),
        new("Events", "Free games again", () => game.Resolve<DailyFreeCasinoAttemptsService>().RestoreFreeAttempts()),
    ];

    /// <summary>
    /// A start that can't be parsed counts as 0, which is never later than now, so Seasons leaves
    /// such an event out.
    /// </summary>
    private static long StartOf(GameEventSettings season) => GameExtensions.TryParseDateTime(season.StartTime, out var start) ? start.ToUnixTimeSeconds() : 0;

    /// <summary>Those that are still to come, the next one first.</summary>
    private GameEventSettings[] Seasons()
    {
        // The real clock is read here and in TravelToEvent alike, so the choice of seasons and the
        // length of the jump agree.
        var now = game.Resolve<TimeService>().RealNowTotalSeconds;
        GameEventSettings[] all =
        [
            .. game.Resolve<GameEventSequenceSettings[]>(), .. game.Resolve<GameEventBonusSettings[]>(), .. game.Resolve<GameEventHalloweenSettings[]>(),
            .. game.Resolve<GameEventPatrickSettings[]>(), .. game.Resolve<XMasSettings[]>(), .. game.Resolve<EasterSettings[]>(),
            .. game.Resolve<BoxingGameEventSettings[]>(),
        ];
        return [.. all.Where(season => StartOf(season) > now).OrderBy(StartOf)];
    }

    /// <summary>The clock goes forward, and stays ahead of the world's until the program ends.</summary>
    private string? TravelToEvent(string[] input)
    {
        // The list is built afresh, so an event that began after its id was offered is refused
        // here.
        if (Array.Find(Seasons(), season => season.Id == input[0]) is not { } season)
        {
            return $"{input[0]} lies in the past";
        }

        // The extra second lands just past the start: with 600 seconds to go, 601 are skipped.
        signals.Fire(new TimeSignals.SkipTimeRequest((int)(StartOf(season) - game.Resolve<TimeService>().RealNowTotalSeconds + 1)));
        return $"It is {season.StartTime}";
    }

    private string? CompleteEventTask(string[] input)
    {
        IGameEventModel[] running =
        [
            .. game.Resolve<ReportedGameEvents>().Kinds.SelectMany(kind => kind.Models()), .. game.Resolve<XMasInventory>().Models, .. game.Resolve<EasterInventory>().Models,
        ];
        // Only the first model is served: reported events come before Christmas, and Christmas
        // before Easter.
        if (running is not [var model, ..])
        {
            return "No game event runs";
        }

        var index = CheatNumber.Whole(input[0]);
        // With three tasks, 0 to 2 pass and 3 is answered with the range.
        if (index < 0 || index >= model.TasksSettings.Count)
        {
            return $"{model.Id} has the tasks 0 to {model.TasksSettings.Count - 1}";
        }

        var task = model.TasksSettings[index].Id;
        // Asked before the lock, so a task that is both complete and locked is reported as
        // complete.
        if (model.IsTaskComplete(task))
        {
            return $"task <{index}> already complete";
        }

        if (model.IsTaskLocked(task))
        {
            return $"task <{index}> is locked";
        }

        signals.Fire(new GameEventsSignals.CollectSequenceTaskRewardRequest { Param = task, Param1 = model.Id });
        return $"{model.Id}: {task}";
    }

    private string? ChangeEventResult(string[] input)
    {
        var fight = game.Resolve<BoxingGameEventService>();
        // The result is set before the status, though the inputs come the other way round, so the
        // chosen outcome is in place when the status changes.
        fight.UpdateEventResult(Enum.Parse<BetOutcome>(input[1]));
        fight.UpdateEventStatus(Enum.Parse<EventStatus>(input[0]));
        return fight.IsEventActive ? fight.CurrentEventId : "No fight is on";
    }
}
