/*
 * Hides the target at creation and shows it on activation; without a target both steps do nothing.
 */
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Commands;

/// <summary>Uncovers something that stays hidden until then.</summary>
public sealed class ShowSceneObjectCommand(Node? target) : AbstractButtonCommand
{
    public override void Activate() => target?.SetActive(true);

    protected override void OnCreated()
    {
        base.OnCreated();
        target?.SetActive(false);
    }
}
