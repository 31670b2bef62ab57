namespace Korvalith.Game.Ui.Buttons;

public interface IButtonAnimation
{
    /// <summary>Plays the press and then runs the callback.</summary>
    void AnimatePress(Action? callback);

    /// <summary>Ends the press where it is, without its callback.</summary>
    void Clear();
}
