using Korvalith.Engine.Scene;
using Korvalith.Game.Tutorial.Scenarios;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Gates;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Road;

/// <summary>The road begins with the first concert won, or when a lesson leads there.</summary>
internal static class RoadTab
{
    [Template($"{GameLevel.TabsFolder}/{nameof(ScreenType.Road)}/Gate")]
    private static Node Template() => new Node("Gate").Fill().With(
        new ConcertPassedUnlocksView(1),
        new TutorialUnlockView(typeof(TutorialQuests), typeof(TutorialRoadToGlory2)),
        new TabUnlockConditionController { UnlockType = UnlockConditionsType.Any });
}
