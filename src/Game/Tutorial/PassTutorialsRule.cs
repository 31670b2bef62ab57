using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Tutorial.Scenarios;
using R3;

namespace Korvalith.Game.Tutorial;

/// <summary>Whoever has collected a day's quests needs no lesson about collecting them.</summary>
public sealed class PassTutorialsRule(DailyMissionService dailyMission, TutorialService tutorials) : IGameRule, IInitializable, IDisposable
{
    private readonly SerialDisposable _completion = new();

    public void Initialize() => _completion.Disposable = dailyMission.CompletionStream
        .Where(_ => !tutorials.IsTutorialPassed<TutorialClaimQuestReward>())
        .Take(1)
        .Subscribe(_ => tutorials.PassTutorial<TutorialClaimQuestReward>());

    public void Dispose() => _completion.Dispose();
}
