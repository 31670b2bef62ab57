using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Tutorial.Scenarios;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Tutorial;

/// <summary>Whoever has collected a day's quests, or found the way from the studio to a finished one, needs no lesson about collecting them.</summary>
public sealed class PassTutorialsRule(SignalBus signals, DailyMissionService dailyMission, QuestService quests, TutorialService tutorials)
    : IGameRule, IInitializable, IDisposable
{
    private readonly SerialDisposable _completion = new();

    public void Initialize() => _completion.Disposable = dailyMission.CompletionStream.Merge(FoundTheWay)
        .Where(_ => !tutorials.IsTutorialPassed<TutorialClaimQuestReward>())
        .Take(1)
        .Subscribe(_ => tutorials.PassTutorial<TutorialClaimQuestReward>());

    public void Dispose() => _completion.Dispose();

    // The lesson leaves the player a while to play before it comes, and he may be quicker. What he does in a lesson is the lesson's own affair.
    private Observable<Unit> FoundTheWay => signals.GetStream<ViewSignals.Shown>()
        .Where(shown => shown.IsEqual<QuestGoToMapPresenter>() && quests.GetCompletedQuests().Any(quest => !quest.IsRewardCollected))
        .Take(1)
        .SelectMany(_ => signals.GetStream<QuestSignals.CollectQuestRewardRequest>())
        .Where(_ => !tutorials.IsTutorialRunning.CurrentValue)
        .AsUnitObservable();
}
