using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Instruments.Cards;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Steps;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Level;

namespace Korvalith.Gallery;

/// <summary>A step of a lesson in the studio of a label that does well.</summary>
internal abstract class LessonPage(string name) : IGalleryPage
{
    public string Name => name;

    public void Build(Stage stage)
    {
        var game = StudioPage.Show(stage);
        stage.Play(2);
        var lesson = new TutorialActionSequence(game.Resolve<SignalBus>());
        Describe(lesson);
        _ = lesson.Fire();
    }

    protected abstract void Describe(TutorialActionSequence lesson);
}

internal sealed class LessonTalkPage() : LessonPage("lesson-talk")
{
    protected override void Describe(TutorialActionSequence lesson) => lesson.ShowHintAreaWithoutArrow().Say("tutorial15line2");
}

internal sealed class LessonManagerPage() : LessonPage("lesson-manager")
{
    protected override void Describe(TutorialActionSequence lesson) => lesson.ShowHintAreaWithoutArrow().Say("tutorial3line2", speaker: TutorialAssets.Manager1);
}

internal sealed class LessonArrowPage() : LessonPage("lesson-arrow")
{
    protected override void Describe(TutorialActionSequence lesson) => lesson.ShowText("tutorial1text4a", waitTapIndicator: false)
        .ShowPartiallyInteractableAreaWithArrow(
            UIRectProvider.Create<UpgradeInstrumentButtonCommand>(), UIRectProvider.Create<InstrumentView>());
}

internal sealed class LessonTabPage() : LessonPage("lesson-tab")
{
    protected override void Describe(TutorialActionSequence lesson) => lesson.GuideTo(ScreenType.City);
}

internal sealed class LessonFingerPage() : LessonPage("lesson-finger")
{
    protected override void Describe(TutorialActionSequence lesson) => lesson.ShowText("tutorial1text2", waitTapIndicator: false)
        .ShowInteractableAreaWithFinger(0.5f, UIRectProvider.Create<BottomUIPanelView>(), UIRectProvider.Create<SelectScreenCommand>());
}
