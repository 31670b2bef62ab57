/*
 * Holds one action at a time: a new Bind replaces the last, and with none bound a click does
 * nothing.
 */
namespace Korvalith.Game.Ui.Commands;

/// <summary>Runs whatever the view above binds.</summary>
public sealed class CustomActionButtonCommand : AbstractButtonCommand
{
    private Action? _action;

    public void Bind(Action action) => _action = action;

    public void Unbind() => _action = null;

    public override void Activate() => _action?.Invoke();
}
