using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Level;

/// <summary>Marks the panel with the counters.</summary>
public sealed class TopUIPanelView : Component;

/// <summary>Marks the panel with the tabs.</summary>
public sealed class BottomUIPanelView : Component;
