namespace Korvalith.Game.Production.Bonuses;

/// <summary>Writes in green what the next level makes of a value.</summary>
public static class NextLevelText
{
    /// <summary>Stands behind the present value, and is never torn from it at the end of a line.</summary>
    public static string Becomes(string value) => Green($"\u00A0>>\u00A0{value}");

    public static string Green(string text) => $"<color=#85b800>{text}</color>";
}
