/*
 * Supplies small views for the tests: windows, a hint, a pop-up, a pooled row and a shop. Their
 * static Template methods build a node with one new instance on it, and UiWorld gathers those
 * templates from the test assembly, so that the view controller can make a view from its type.
 * UnsureWindow and TestPopUp take an input and call the parameterless Show only for some values,
 * which lets a test ask for a view that then declines to appear.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Ui;

[AttributeViewType(ViewType.Window)]
internal abstract class TestWindowBase : BaseView
{
    public override ViewLayer ViewLayer => ViewLayer.Window;
}

internal sealed class FirstWindow : TestWindowBase
{
    [Template]
    private static Node Template() => new Node("").With(new FirstWindow());
}

internal sealed class SecondWindow : TestWindowBase
{
    [Template]
    private static Node Template() => new Node("").With(new SecondWindow());
}

/// <summary>Finds nothing to show for some inputs, and fails for others.</summary>
internal sealed class UnsureWindow : TestWindowBase, IViewWithInput<bool?>
{
    public void Show(bool? isKnown)
    {
        // True shows the window, false returns without calling Show(), and null throws before
        // anything is shown.
        if (isKnown ?? throw new InvalidOperationException())
        {
            Show();
        }
    }

    [Template]
    private static Node Template() => new Node("").With(new UnsureWindow());
}

/// <summary>
/// Has no Template method, so there is nothing to build it from: a test asks for it to see that the
/// controller neither shows nor announces it.
/// </summary>
internal sealed class WindowWithoutTemplate : TestWindowBase;

[AttributeViewType(ViewType.Hint)]
internal sealed class PlainHint : BaseView
{
    public override ViewLayer ViewLayer => ViewLayer.Hint;

    [Template]
    private static Node Template() => new Node("").With(new PlainHint());
}

internal sealed class TestPopUp : AnimatedPopUpView, IViewWithInput<bool>
{
    /// <summary>
    /// Goes up only when a hide runs to its end, so a test can tell a finished hide from an
    /// interrupted one.
    /// </summary>
    public int Hides { get; private set; }

    /// <summary>Has nothing to show for some inputs.</summary>
    public void Show(bool isKnown)
    {
        if (isKnown)
        {
            Show();
        }
    }

    protected override void OnEndAnimatingHide()
    {
        Hides++;
        base.OnEndAnimatingHide();
    }

    [Template]
    private static Node Template() => Kit.PopUp(Kit.WindowFrame("title")).With(new TestPopUp());
}

internal sealed class TestRow : BasePoolable
{
    [Template]
    private static Node Template() => Kit.ListRow().With(new TestRow());
}

/// <summary>Gives the shop something to show, so that its tab opens.</summary>
internal sealed class TestShop : Component
{
    [Template($"{GameLevel.ScreensFolder}/Shop")]
    private static Node Template() => new Node("").With(new TestShop());
}
