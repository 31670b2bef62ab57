using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using R3;

namespace Korvalith.Game.Ui.Toggles;

/// <summary>Shows one thing while a toggle is on and another while it is off.</summary>
public sealed class ToggleStatesView(Node? isOnObject, Node? isOffObject, Toggle? toggle = null) : Component
{
    protected override void OnCreated() => Life.Add((toggle ?? Node.Need<Toggle>()).Values.Subscribe(isOn =>
    {
        isOnObject?.SetActive(isOn);
        isOffObject?.SetActive(!isOn);
    }));
}
