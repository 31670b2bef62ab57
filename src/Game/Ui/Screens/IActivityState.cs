namespace Korvalith.Game.Ui.Screens;

/// <summary>Says whether progress allows the object beside it to be seen at all.</summary>
public interface IActivityState
{
    bool IsActive { get; }
}
