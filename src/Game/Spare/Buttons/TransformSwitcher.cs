using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;

namespace Korvalith.Game.Ui.Buttons;

/// <summary>Opens and closes something with each click on the button beside it.</summary>
public sealed class TransformSwitcher(Node target) : Component
{
    public void DoSwitch() => target.SetActive(!target.ActiveSelf);

    protected override void OnCreated() => Node.Need<Button>().Click.Add(DoSwitch);
}
