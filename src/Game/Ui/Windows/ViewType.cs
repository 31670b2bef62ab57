namespace Korvalith.Game.Ui.Windows;

/// <summary>Whose order of showing and hiding a view belongs to.</summary>
public enum ViewType
{
    Window = 0,
    Hint = 1,
    Tutorial = 2,
}
