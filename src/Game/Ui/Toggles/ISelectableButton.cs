using Korvalith.Engine.Ui;

namespace Korvalith.Game.Ui.Toggles;

/// <summary>One of several, of which one is chosen.</summary>
public interface ISelectableButton
{
    Button EmitButton { get; }

    /// <summary>Whether a click may choose it.</summary>
    bool IsActiveToSelect { get; }

    void ChangeState(bool isSelected);
}
