/*
 * Pins down how the view controller orders open views, when a view counts as open, and what an
 * interrupted hide leaves behind. The tests act through _world.Views and compare _world.Heard,
 * where shown and hidden signals and sounds arrive in order. The plain windows and the hint change
 * at once, whereas TestPopUp is animated, so its tests play stage time between the steps to reach
 * the middle or the end of a movement.
 */
using Korvalith.Game.Ui.Buttons;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Ui;

public sealed class ViewControllerTests : IDisposable
{
    private readonly UiWorld _world = new();

    public void Dispose() => _world.Dispose();

    [Fact]
    public void HidingAllClosesHintsFirstAndTheNewestWindowBeforeTheOlder()
    {
        _world.Views.ShowView<FirstWindow>();
        _world.Views.ShowView<SecondWindow>();
        _world.Views.ShowView<PlainHint>();
        // Drops the three "shown" lines, so that only the hiding is compared.
        _world.Heard.Clear();

        _world.Views.HideAll();

        // The hint goes first although it was opened last of all and is no window. Only
        // FirstWindow carries "all closed", because SecondWindow still left one window open.
        Assert.Equal(["PlainHint hidden", "SecondWindow hidden", "FirstWindow hidden, all closed"], _world.Heard);
        _world.Views.HideAll();
        // With nothing open, a second HideAll announces nothing.
        Assert.Equal(3, _world.Heard.Count);
    }

    [Fact]
    public void AWindowShownAgainFromBelowNeedsOneHideAndCanComeBack()
    {
        _world.Views.ShowView<FirstWindow>();
        _world.Views.ShowView<SecondWindow>();
        // Brings the open window to the top instead of opening it twice, so a single HideView
        // closes it and SecondWindow is active again.
        _world.Views.ShowView<FirstWindow>();
        Assert.NotNull(_world.Views.GetActiveView<FirstWindow>());

        _world.Views.HideView<FirstWindow>();
        Assert.NotNull(_world.Views.GetActiveView<SecondWindow>());
        _world.Views.HideView<SecondWindow>();
        Assert.True(_world.Views.AllViewsAreClosed(ViewType.Window));

        _world.Heard.Clear();
        _world.Views.ShowView<FirstWindow>();
        // SecondWindow is closed already: hiding it must stay silent and leave FirstWindow alone.
        _world.Views.HideView<SecondWindow>();
        Assert.Equal(["FirstWindow shown"], _world.Heard);
        Assert.True(_world.Find<FirstWindow>().Node.ActiveInHierarchy);
    }

    [Fact]
    public void AViewThatCannotBeMadeIsNeverCalledShown()
    {
        _world.Views.ShowView<WindowWithoutTemplate>();
        // A type that is no view at all has to be turned down without an exception, like the
        // window without a template.
        _world.Views.ShowView(typeof(string));
        Assert.Empty(_world.Heard);
        Assert.False(_world.Views.IsViewShowing(typeof(WindowWithoutTemplate)));
    }

    [Fact]
    public void AWindowThatDoesNotShowItselfIsNotOpen()
    {
        _world.Views.ShowView<UnsureWindow, bool?>(false);
        // The exception of Show passes through the controller to the caller, and the window must
        // not be left behind as open.
        Assert.Throws<InvalidOperationException>(() => _world.Views.ShowView<UnsureWindow, bool?>(null));
        Assert.Empty(_world.Heard);
        Assert.True(_world.Views.AllViewsAreClosed(ViewType.Window));
        // Shows that the refusal and the exception before it haven't spoiled the window for a
        // valid input.
        _world.Views.ShowView<UnsureWindow, bool?>(true);
        Assert.Equal(["UnsureWindow shown"], _world.Heard);
        Assert.False(_world.Views.AllViewsAreClosed(ViewType.Window));
    }

    [Fact]
    public void APopUpThatFindsNothingToShowGoesOnLeaving()
    {
        _world.Views.ShowView<TestPopUp, bool>(true);
        _world.Stage.Play(0.5);
        _world.Views.HideView<TestPopUp>();
        _world.Stage.Play(0.1);
        // The hide is 0.1 seconds old and still running. A Show that declines must not turn it
        // back, so the pop-up goes on counting as closed.
        _world.Views.ShowView<TestPopUp, bool>(false);
        Assert.True(_world.Views.AllViewsAreClosed(ViewType.Window));
        _world.Views.ShowView<TestPopUp, bool>(true);
        Assert.False(_world.Views.AllViewsAreClosed(ViewType.Window));
    }

    [Fact]
    public void APopUpSwellsInWithOneSoundAndAnInterruptedHideNeverEnds()
    {
        _world.Views.ShowView<TestPopUp>();
        var popUp = _world.Find<TestPopUp>();
        var panel = popUp.Node.Find("Panel")!;
        var group = popUp.Node.Need<Engine.Drawing.CanvasGroup>();
        // No time has passed yet: the pop-up starts slightly small and wholly transparent.
        Assert.Equal((0.97f, 0f), (panel.LocalScale.X, group.Alpha));
        _world.Stage.Play(0.42);
        Assert.Equal((1f, 1f), (panel.LocalScale.X, group.Alpha));

        _world.Views.HideView<TestPopUp>();
        _world.Stage.Play(0.2);
        // IsShown stays true until the hide has ended, although the controller already counts the
        // pop-up as closed.
        Assert.True(popUp.IsShown);
        _world.Views.ShowView<TestPopUp>();
        _world.Stage.Play(1);
        // A second is more than a whole hide needs, so zero Hides means that the interrupted one
        // was dropped and not just delayed.
        Assert.Equal((0, true), (popUp.Hides, popUp.Node.ActiveInHierarchy));

        _world.Views.HideView<TestPopUp>();
        _world.Stage.Play(0.32);
        Assert.Equal((1, false, false), (popUp.Hides, popUp.Node.ActiveInHierarchy, popUp.IsShown));
        // The interrupted hide made its sound when it began, hence two closing sounds for one
        // finished hide. The filter drops the shown and hidden lines, which start with the view's
        // name.
        Assert.Equal(["popupOpen", "popupClose", "popupOpen", "popupClose"], _world.Heard.Where(line => line.StartsWith("popup", StringComparison.Ordinal)));
    }

    [Fact]
    public void TheCrossOfAWindowClosesIt()
    {
        _world.Views.ShowView<TestPopUp>();
        _world.Stage.Play(0.5);
        _world.Stage.Tap(_world.Find<TestPopUp>().Node.Find("Close")!.Need<CustomButton>().Node);
        // No stage time is played after the tap, since a window counts as closed once its hide
        // begins.
        Assert.True(_world.Views.AllViewsAreClosed(ViewType.Window));
    }
}
