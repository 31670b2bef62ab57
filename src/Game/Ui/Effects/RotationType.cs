namespace Korvalith.Game.Ui.Effects;

/// <summary>How a floating text leans.</summary>
public enum RotationType
{
    None = 0,
    Positive = 1,
    Negative = 2,
}
