/*
 * Checks toggles, tab groups, switch items and the look of buttons on the stage of a WidgetWorld.
 * Widgets enter through _world.Add, which also plays a moment of stage time, so they have started
 * before a test presses them. What takes time is then moved on with Stage.Play, and nothing waits
 * for a real clock. xUnit makes a new instance of the class for each case, so no test sees the
 * widgets of another.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Buttons;
using Korvalith.Game.Ui.Toggles;
using R3;

namespace Korvalith.Game.Tests.Ui;

public sealed class ToggleTests : IDisposable
{
    private readonly WidgetWorld _world = new();

    public void Dispose() => _world.Dispose();

    [Fact]
    public void AGroupOfTabsKeepsOneLit()
    {
        var tabs = new[] { new ToggleCustomButtonCommand(), new ToggleCustomButtonCommand() };
        var heard = new List<string>();
        _world.Add(Kit.Row().With(new ToggleButtonsGroup()).Holding([.. tabs.Select(tab => Kit.Button(ButtonLook.Teal, "Tab").With(tab))]));
        tabs[0].OnClicked.Subscribe(_ => heard.Add("clicked"));
        tabs[0].OnSelectedChanged.Subscribe(_ => heard.Add("selected"));
        tabs[0].Button.Press();
        tabs[0].Button.Press();
        // The first press is a click and a selection. The second one hits a tab that is already
        // lit, so it is heard as a click only.
        Assert.Equal(["clicked", "selected", "clicked"], heard);

        tabs[1].Button.Press();
        Assert.Equal((false, true), (tabs[0].IsSelected, tabs[1].IsSelected));
        tabs[0].IsAvailable = false;
        // An unavailable tab ignores the press and stays unlit. The count of 3 also shows that tab
        // 0 announced nothing when tab 1 took the light from it.
        tabs[0].Button.Press();
        Assert.Equal((false, 3), (tabs[0].IsSelected, heard.Count));
    }

    [Fact]
    public void TheToggleThatIsOnShowsItsPanel()
    {
        // The second toggle starts on, so its panel has to be the visible one before any call to
        // SelectIndex.
        var toggles = new[] { new Toggle(), new Toggle { IsOn = true } };
        var panels = new[] { new SomePanel(), new SomePanel() };
        var handler = new ToggleGroupHandler(toggles, panels);
        _world.Add(new Node("Tabs").With(handler).Holding([.. toggles.Select(toggle => new Node("Toggle").With(toggle)), .. panels.Select(panel => new Node("Panel").With(panel))]));
        Assert.Equal((false, true), (panels[0].IsShown, panels[1].IsShown));

        handler.SelectIndex(0);
        // Two toggles allow 0 and 1. An index of 7 must neither throw nor undo the choice of 0.
        handler.SelectIndex(7);
        Assert.Equal((true, false), (panels[0].IsShown, panels[1].IsShown));
        Assert.Equal((true, false), (toggles[0].IsOn, toggles[1].IsOn));
    }

    [Fact]
    public void APanelThatIsShownAgainWhileItFadesStays()
    {
        var group = new CanvasGroup();
        var panel = new PanelView();
        var node = _world.Add(new Node("Panel").With(group, panel));
        panel.Hide();
        // Stops in the middle of the hide, while the node is still active.
        _world.Stage.Play(0.2);
        panel.Show();
        // Long enough for the first hide to have ended, so a hide that still ran would have
        // switched the node off by now. The last step of the test shows that 0.6 seconds suffice
        // for a whole hide.
        _world.Stage.Play(0.6);
        Assert.Equal((true, 1f), (node.ActiveSelf, group.Alpha));
        panel.Hide();
        _world.Stage.Play(0.6);
        Assert.False(node.ActiveSelf);
    }

    [Fact]
    public void OneItemIsChosenAndAGreyOneLetsGo()
    {
        var items = Enumerable.Range(0, 3).Select(_ => Item()).ToArray();
        using var group = new SingleSelectableButtonsGroup<SwitchItem>(items, defaultIndex: 1);
        var told = new List<SwitchItem?>();
        group.CurrentSelectableAsObservable.Subscribe(told.Add);
        Assert.True(items[1].IsSelected);
        items[1].EmitButton.Press();
        items[1].IsActiveView = false;
        group.SelectNext();
        group.SelectNext();
        // Item 1 is told once, though it was chosen by default and then pressed, and greying it
        // adds no entry. SelectNext then goes from 1 to 2 and wraps around from 2 to 0.
        Assert.Equal([items[1], items[2], items[0]], told);
        Assert.Equal([true, false, false], items.Select(item => item.IsSelected));
        // Neither a press on the grey item nor index 3, one past the last of three, moves the
        // choice away from 0.
        items[1].EmitButton.Press();
        group.SelectButton(3);
        Assert.Equal(0, group.GetCurrentIndex());
    }

    [Fact]
    public void ASecondClickHidesTheContentWhereNothingHasToBeShown()
    {
        var content = new Node("Content");
        var item = Item(content);
        // With firstItemSetActive false the group may be left without an open item, so a second
        // press on the same item closes its content.
        _world.Add(new Node("Group").With(new SwitchGroup([item], firstItemSetActive: false)));
        item.EmitButton.Press();
        Assert.True(content.ActiveSelf);
        item.EmitButton.Press();
        Assert.False(content.ActiveSelf);
    }

    [Fact]
    public void AButtonThatIsOffFadesWhatBelongsToIt()
    {
        var group = new CanvasGroup();
        // The one CanvasGroup is both a component of the button's node and the target of
        // CustomButtonWithAlpha, so the test can read the fade from its own variable.
        var button = _world.Add(Kit.Button(ButtonLook.Gold, "Play").With(group, new CustomButtonWithAlpha(group))).Need<CustomButton>();
        button.Interactable = false;
        Assert.Equal(0.7f, group.Alpha);
        button.Interactable = true;
        Assert.Equal(1, group.Alpha);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APressSinksTheSlabAndPopsItOnlyWhereWanted(bool usesAnimations)
    {
        var node = _world.Add(Kit.Button(ButtonLook.Gold, "Play"));
        var button = node.Need<CustomButton>();
        button.UseAnimations = usesAnimations;
        var place = _world.Stage.Screen.GetScreenRect(node).Center;
        _world.Stage.Pointers.Press(place);
        // Just long enough for the press to show, with the pointer still down.
        _world.Stage.Play(0.03);
        Assert.Equal(ButtonState.Pressed, button.State.CurrentValue);
        Assert.True(button.Slab.AnchoredPosition.Y < 0);
        // The slab sinks in both cases, but its scale leaves one only when animations are on.
        Assert.Equal(usesAnimations, button.Slab.LocalScale != Vector3.One);
        _world.Stage.Pointers.Release(place);
        // Gives the pop time to end, because the scale and position are compared exactly with
        // their resting values.
        _world.Stage.Play(0.5);
        Assert.Equal((ButtonState.Normal, Vector3.One, Vector2.Zero), (button.State.CurrentValue, button.Slab.LocalScale, button.Slab.AnchoredPosition));
    }

    /// <summary>
    /// Puts an item with its own button on the stage, but leaves the content node unattached. The
    /// group is built by the caller afterwards, from finished items.
    /// </summary>
    private SwitchItem Item(Node? content = null)
    {
        var button = new Button();
        var item = new SwitchItem(content ?? new Node("Content")) { EmitButton = button };
        _world.Add(new Node("Item").With(new TouchArea(), button, item));
        return item;
    }

    private sealed class SomePanel : PanelBase;
}
