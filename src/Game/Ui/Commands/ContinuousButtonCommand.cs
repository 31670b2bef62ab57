using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;

namespace Korvalith.Game.Ui.Commands;

/// <summary>Repeats the command beside it while its button is held.</summary>
public sealed class ContinuousButtonCommand : Component, IUpdated
{
    // So many show that the finger means to hold, not to scroll.
    private const int RepeatsToKeepPress = 3;

    private Button? _button;
    private AbstractButtonCommand? _command;
    private float _held;
    private int _repeats;

    /// <summary>Seconds.</summary>
    public float ActivateInterval { get; init; } = 0.2f;

    public void Update(float seconds)
    {
        // The time of the frame that brings the press passed before it.
        if (_button is not { IsPressed: true } || Stage.Pointers.Pressed)
        {
            (_held, _repeats) = (0, 0);
            return;
        }

        // The button may have gone from under the finger, or a window have come between them.
        if (Stage.Pointers.HitAt(Stage.Pointers.Position)?.IsWithin(Node) != true)
        {
            return;
        }

        for (_held += seconds; _held >= ActivateInterval; _held -= ActivateInterval)
        {
            if (_button.IsInteractable)
            {
                _command?.Activate();
                if (++_repeats == RepeatsToKeepPress)
                {
                    Stage.Pointers.KeepPress();
                }
            }
        }
    }

    protected override void OnStarted()
    {
        _button = Node.Get<Button>();
        _command = Node.Get<AbstractButtonCommand>();
        if (_button is null || _command is null)
        {
            PlatformLog.Warning($"[ContinuousButtonCommand] can't find a required {(_button is null ? "button" : "command")}");
        }
    }
}
