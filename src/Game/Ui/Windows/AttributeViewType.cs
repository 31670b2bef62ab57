namespace Korvalith.Game.Ui.Windows;

/// <summary>Gives a view class to one of the handlers; classes below it inherit that.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AttributeViewType(ViewType viewType) : Attribute
{
    public ViewType ViewType { get; } = viewType;
}
