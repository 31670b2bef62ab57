/*
 * Decides which cities offer quests and fills them. Once the game is on, RefreshCities answers
 * concerts, new data and resets: it drops quests without settings, measures those in closing
 * cities, fills the empty available ones and closes the rest. A city whose timeout still runs is
 * left to Refill, which follows the timeout updates. Fill draws a kind and a reward for each
 * quest, and completed quests are stored in the daily chest before their city is cleared.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Progression.Road;
using Korvalith.Game.Tutorial;
using R3;

namespace Korvalith.Game.Progression.Quests;

/// <summary>Hands out quests in the latest cities that the player has reached, and closes the older ones.</summary>
public sealed class CreateQuestRule(
    SignalBus signals,
    QuestService quests,
    QuestTimeoutService timeouts,
    UniqueQuestInventory inventory,
    DailyMissionChest dailyChest,
    RoadToGloryService road,
    ConcertService concerts,
    GeneralQuestSettings general,
    QuestRewardSettingsRegistry rewards,
    ITutorials tutorials)
    : IGameRule, IInitializable, IDisposable
{
    private IDisposable? _refilling;
    /// <summary>
    /// Concert and data signals that come before GameOnSignal are ignored; that signal then makes
    /// up for them with a full refresh.
    /// </summary>
    private bool _isGameOn;

    public void Initialize()
    {
        _refilling = timeouts.ContainerTimeoutUpdated.Where(_ => _isGameOn).Subscribe(Refill);
        signals.Subscribe<QuestSignals.Reset>(Reset);
        signals.Subscribe<GameSignals.GameOnSignal>(() =>
        {
            _isGameOn = true;
            RefreshCities();
        });
        signals.Subscribe<ConcertSignals.ConcertUpdated>(RefreshCities);

        // New tables may know other cities.
        signals.Subscribe<ProgressSignals.GameDataLoaded>(RefreshCities);
    }

    public void Dispose() => _refilling?.Dispose();

    private void Reset()
    {
        // Must come first, since the calls below take the quests away.
        StoreCompleted(quests.GetActiveQuests());
        quests.RemoveAllReservedQuests();
        quests.ResetProgress();
        RefreshCities();
    }

    private void RefreshCities()
    {
        if (!_isGameOn)
        {
            return;
        }

        // Done before the cities are checked, so one that is left empty here can be filled in the
        // same pass.
        DropStrangers();
        var available = GetAvailableCityIds();
        // With a and b active and b and c available, a closes. The array is a snapshot, because
        // closing changes the active containers.
        var closing = quests.ActiveContainerIds.Except(available).ToArray();

        // The concert that closes a city may be the one that a quest there still wants, and the quests hear of it later.
        foreach (var id in closing.SelectMany(quests.GetActiveQuestIdsInContainer))
        {
            // A quest that reaches its target through this can be completed by CompleteQuestRule
            // in time for Close to store it.
            quests.GetModelById(id)?.Measure();
        }

        foreach (var id in available)
        {
            quests.AddContainer(id);
            // A city that still has quests keeps them, and an empty one waits for its timeout.
            if (!quests.HasActiveQuestsInContainer(id) && !timeouts.ContainerHasActiveTimeout(id))
            {
                Fill(id);
            }
        }

        Array.ForEach(closing, Close);
    }

    private void Close(string cityId)
    {
        // Stored before the removal below, or the completed quests would be lost with the others.
        StoreCompleted(quests.GetActiveQuestIdsInContainer(cityId).Select(quests.GetModelById).OfType<QuestModel>());
        quests.RemoveQuestsByContainer(cityId);
        if (quests.IsContainerActive(cityId))
        {
            quests.RemoveContainer(cityId);
        }

        // Comes after the container is removed: should this raise a timeout update, Refill finds
        // the city inactive and does not fill it again.
        timeouts.FinishContainerTimeout(cityId);
    }

    // Nobody could name the quests that new tables lack, nor find them again in the next game.
    private void DropStrangers()
    {
        var strangers = quests.GetActiveQuests().Where(quest => !inventory.ContainsSetting(quest.SettingId)).ToArray();
        StoreCompleted(strangers);
        // The completed ones have just gone to the chest, so only the unfinished are removed here.
        foreach (var quest in strangers.Where(quest => !quest.IsCompleted))
        {
            quests.RemoveQuest(quest.Id);
        }
    }

    private string[] GetAvailableCityIds()
    {
        var reached = concerts.MaxCompletedConcertNumber;
        // The furthest cities come first. With cities at concerts 10, 20, 30 and 40, 35 reached
        // and two allowed, those at 30 and 20 are chosen.
        var cities = from city in road.GetCitySettings()
                     let concert = GameExtensions.ParseConcertNumber(city.ConcertId)
                     where concert <= reached
                     orderby concert descending
                     select city.Id;
        // Below the threshold the list is empty, and RefreshCities then closes whatever is open.
        return reached < QuestService.ConcertsPassedToUnlockQuests ? [] : [.. cities.Take(general.MaxAvailableQuestCities)];
    }

    // The player earned these, and loses nothing by not having come back in time.
    private void StoreCompleted(IEnumerable<QuestModel> offered)
    {
        // Copied first, because storing a quest may change the collection that is being walked.
        foreach (var quest in offered.Where(quest => quest.IsCompleted).ToArray())
        {
            dailyChest.Store(quest.Id);
        }
    }

    private void Refill(string containerId)
    {
        // An update alone does not mean that the wait is over, so both the city and its timeout
        // are asked again.
        if (!quests.IsContainerActive(containerId) || timeouts.ContainerHasActiveTimeout(containerId))
        {
            return;
        }

        if (quests.HasActiveQuestsInContainer(containerId))
        {
            new Log().Quest(containerId).Custom("ContainerId already contains active quests").PrintLog();
        }
        else
        {
            Fill(containerId);
        }
    }

    /// <summary>
    /// Stops at the first draw that finds nothing, so a city may end up with fewer quests than
    /// QuestsPerCity, or with none.
    /// </summary>
    private void Fill(string containerId)
    {
        for (var i = 0; i < general.QuestsPerCity; i++)
        {
            var kind = Draw(inventory.GetCopyOfSettings(), quest => quest.UnlocksWithTutorial, quest => quest.Weight);
            // The useful rewards are picked out again for each quest, since the ones just created
            // may change the answer.
            var reward = Draw(Array.FindAll(rewards.GetItems(), quests.IsOfUse), row => row.UnlocksWithTutorial, row => row.Weight);
            if (kind is null || reward is null)
            {
                return;
            }

            signals.Fire(new QuestSignals.NewQuestCreated { Param = quests.CreateQuest(kind.Id, containerId, reward.Id), CityId = containerId });
        }
    }

    /// <summary>
    /// Returns null when no row is open to the player.
    /// </summary>
    private T? Draw<T>(T[] rows, Func<T, string> scenarioOf, Func<T, int> weightOf)
        where T : class
    {
        // A row without a scenario is open from the start; any other waits until its tutorial is
        // passed.
        var open = Array.FindAll(rows, row => scenarioOf(row) is not { Length: > 0 } scenario || tutorials.IsTutorialPassed(TutorialIds.Of(scenario)));
        // The weights are taken from the open rows in their order, so the drawn index fits that
        // array and not the full table.
        return open.Length == 0 ? null : open[open.Select(weightOf).ToArray().GetRandomIndexByInt()];
    }
}
