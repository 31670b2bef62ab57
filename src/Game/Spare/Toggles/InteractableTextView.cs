/*
 * Adds a title to an interactable view; Title must be set at construction, before Initialize.
 */
using Korvalith.Engine.Drawing;

namespace Korvalith.Game.Ui.Toggles;

public abstract class InteractableTextView : InteractableView
{
    protected Label Title { get; init; } = null!;

    public void Initialize(string title) => Title.Text = title;
}
