using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;

namespace Korvalith.Game.Ui.Commands;

/// <summary>What a click on the button beside it does.</summary>
public abstract class AbstractButtonCommand : Component
{
    private Button? _button;
    private bool _isLocked;

    public Button Button => _button ??= Node.Need<Button>();

    /// <summary>Whether clicks count while the command is locked.</summary>
    public virtual bool IgnoreLocking => false;

    /// <summary>A locked command lets its button take the press and does nothing.</summary>
    public void SetLockingState(bool isLocked) => _isLocked = isLocked;

    public void ChangeInteractability(bool isInteractable) => Button.Interactable = isInteractable;

    public abstract void Activate();

    protected override void OnCreated()
    {
        if (Node.Get<AbstractButtonCommand>() == this)
        {
            Button.Click.Add(ActivateAll);
        }
    }

    // A purchase may lock and unlock the commands beside it. Each click is for those that were open when it came.
    private void ActivateAll()
    {
        foreach (var command in Node.Components.OfType<AbstractButtonCommand>().Where(command => !command._isLocked || command.IgnoreLocking).ToArray())
        {
            Stage.Guard(command.Activate);
        }
    }
}
