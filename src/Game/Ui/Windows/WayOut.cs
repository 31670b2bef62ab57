using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Tutorial;
using R3;

namespace Korvalith.Game.Ui.Windows;

/// <summary>
/// Lets Escape, and a click on the shade around the window, do what the button beside it does. While a lesson holds the window the button is grey.
/// </summary>
public sealed class WayOut : Component, IUpdated
{
    private const string ShadeName = "Shade";

    private ITutorials _lessons = null!;
    private bool _isHeld;

    /// <summary>Off for a window that opens where the player is still tapping.</summary>
    public bool HearsShade { get; set; } = true;

    private Button Button => Node.Need<Button>();

    private Node? View => (Node.GetInParents<IView>() as Component)?.Node;

    [Inject]
    public void Construct(ITutorials lessons) => _lessons = lessons;

    public void Update(float seconds)
    {
        var wantsOut = Stage.Keyboard.WasPressed(ConsoleKey.Escape);

        // To look what lies on top costs too much for every frame of an open window.
        if (!wantsOut && !_isHeld && !_lessons.IsTutorialRunning.CurrentValue)
        {
            return;
        }

        var top = Stage.Pointers.HitAt(Stage.Screen.GetScreenRect(Node).Center);

        // Whether the player could reach the window with a finger as well.
        var isOnTop = top?.IsWithin(View) == true;
        if (_isHeld ? isOnTop : Button.Interactable && top?.GetInParents<IView>() is { ViewLayer: ViewLayer.Tutorial })
        {
            _isHeld = !_isHeld;
            Button.Interactable = !_isHeld;
        }

        if (isOnTop && wantsOut)
        {
            Button.Press();
        }
    }

    protected override void OnCreated()
    {
        if (HearsShade && View?.Find(ShadeName) is { } shade)
        {
            // The second half of a double click lands there, and so does a finger that was tapping when the window came.
            Life.Add(Stage.Pointers.Click(shade).Where(_ => Node.GetInParents<BaseView>()?.IsComing != true).Subscribe(click => Button.Handle(click)));
        }
    }
}
