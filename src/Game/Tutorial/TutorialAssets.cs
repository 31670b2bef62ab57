namespace Korvalith.Game.Tutorial;

/// <summary>Who speaks in the lessons, by portrait.</summary>
public static class TutorialAssets
{
    public const string Quonto = "Tutorial/quonto";

    public const string Manager1 = "Tutorial/m1";
}
