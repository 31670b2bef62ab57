using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Toggles;

namespace Korvalith.Game.Ui.Level;

/// <summary>Keeps the tab of a screen closed that has nothing to show.</summary>
internal sealed class EmptyScreenLock(ScreenType screen, ToggleButtonCommand tab) : Component
{
    [Inject]
    public void Construct(Templates templates) => tab.IsAvailable = GameLevel.IsFilled(templates, screen);
}
