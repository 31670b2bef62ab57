/*
 * Models a boxing fight as a live event, saves and restores it, and starts or ends it by date. The
 * inventory makes models from settings through its factory, and the adapter carries the chosen
 * stake and the payout mark between model and player data. The time rule compares each settings
 * row with the current time and uses the presence of a model in the inventory as the sign that a
 * fight is running.
 */
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Conditions;

namespace Korvalith.Game.Events.Boxing;

/// <summary>A fight to bet on. It has no tasks.</summary>
public sealed class BoxingGameEventModel(
    BoxingGameEventSettings settings, ConditionService conditions, BoxingGameEventService service, RealTimeTimer timer, CurrencyService wallet)
    : BaseGameEventModel<BoxingGameEventInventory, BoxingGameEventSettings, BoxingGameEventModel>(settings, conditions, service, timer, wallet)
{
    /// <summary>
    /// Serves as a task id, so the base class's record of completed tasks doubles as the payout
    /// mark. No task settings exist for it.
    /// </summary>
    private const string Payout = "payout";

    /// <summary>Which of the fight's stakes is chosen.</summary>
    public int BetIndex { get; set; }

    /// <summary>The one thing that a fight pays.</summary>
    public bool PayoutRecieved => IsTaskComplete(Payout);

    public void SavePayoutRecived() => SetTaskComplete(Payout);

    /// <summary>
    /// Restores a saved fight: the payout mark goes to the base overload as a list of completed
    /// tasks, either this one id or none. BetIndex is taken as saved, without a range check.
    /// </summary>
    public void SetInitialState(int betIndex, bool gotPayout)
    {
        BetIndex = betIndex;
        SetInitialState(gotPayout ? [Payout] : []);
    }

    protected override void InitTaskSettings() => TasksSettings = [];
}

public sealed class BoxingGameEventDataAdapter(BoxingGameEventSettings[] events)
    : DataAdapter<BoxingGameEventModel, BoxingGameEventSettings, BoxingGameEventData>(events, data => data.BoxingGameEventSettings)
{
    protected override bool CanBeEmpty => true;

    public override IEnumerable<BoxingGameEventData> GetSaveDataFromPlayerData(PlayerData data) => data.BoxingGameEvent;

    public override void SaveToPlayerData(PlayerData data, BoxingGameEventData[] saveData) => data.BoxingGameEvent = saveData;

    /// <summary>
    /// Must mirror SaveDataToModel: a new saved value has to be written here and read there, or it
    /// is lost on loading. The bets themselves aren't among these values.
    /// </summary>
    public override BoxingGameEventData ModelToSaveData(BoxingGameEventModel model) =>
        new() { Id = model.Id, BetIndex = model.BetIndex, GotPayout = model.PayoutRecieved };

    public override void SaveDataToModel(BoxingGameEventModel model, BoxingGameEventData saveData) =>
        model.SetInitialState(saveData.BetIndex, saveData.GotPayout);
}

public sealed class BoxingGameEventInventory(Func<BoxingGameEventSettings, BoxingGameEventModel> factory, BoxingGameEventDataAdapter adapter)
    : AbstractInventory<BoxingGameEventModel, BoxingGameEventSettings, BoxingGameEventData>(factory, adapter);

/// <summary>Begins and ends fights by their dates. One that holds bets stays until they are settled.</summary>
public sealed class CheckBoxingGameEventTimeRule(GameEventStage stage, BoxingGameEventService service, BoxingGameEventInventory inventory)
    : BaseCheckGameEventTimeRule<BoxingGameEventService, BoxingGameEventInventory, BoxingGameEventModel, BoxingGameEventSettings, BoxingBetWindowPresenter>(
        stage, service, inventory)
{
    /// <summary>
    /// While bets are held the whole pass is skipped, so no row is started and no expired fight is
    /// ended until HoldsBets turns false.
    /// </summary>
    protected override void TryInitializeGameEvent()
    {
        // The next fight would take its place.
        if (Service.HoldsBets)
        {
            return;
        }

        var now = Stage.Time.RealNowTotalSeconds;
        foreach (var row in Service.GetGameEventSettings())
        {
            if (!GameExtensions.TryParseDateTime(row.StartTime, out var date))
            {
                return;
            }

            var start = date.ToUnixTimeSeconds();
            var isEarly = now < start;
            // Both ends count: with DurationDays 2, a fight is due from start up to and including
            // start + 2 * Const.SecondsInDay.
            var isDue = !isEarly && now <= start + (row.DurationDays * Const.SecondsInDay);
            var runs = Inventory.GetModelById(row.Id) is not null;
            if (isDue && !runs)
            {
                // If the service refuses, nothing is logged or announced, and the row can be tried
                // again on a later pass as long as it has no model.
                if (Service.CreateEvent(row))
                {
                    new Log().GameEvent(row.Id).Custom("added event").PrintLog();
                    Announce(row.Id);
                }
            }
            else if (runs && !isDue)
            {
                // A running fight can also be early, for instance when its start date was moved
                // later; it is then ended like an expired one, only with another reason.
                End(row, isEarly ? $"not ready starts {date}" : "expired");
            }
        }
    }
}
