/*
 * Holds the shared colours, each parsed once from its hex string when the class is first used, and
 * picks a colour for a rarity. TextLook builds its ready-made looks from some of them, so a change
 * here recolours those texts too.
 */
using Korvalith.Engine.Geometry;

namespace Korvalith.Game.Ui;

/// <summary>The colours of the whole game.</summary>
public static class Palette
{
    public static Color Night { get; } = Color.Hex("1B0F2E");

    public static Color Plum { get; } = Color.Hex("3B1D5A");

    public static Color Violet { get; } = Color.Hex("5B2E86");

    public static Color Panel { get; } = Color.Hex("F7EBD9");

    /// <summary>What lies a little deeper in a panel.</summary>
    public static Color Inset { get; } = Color.Hex("EBD8BF");

    public static Color Ink { get; } = Color.Hex("2A1238");

    /// <summary>Side remarks on light surfaces.</summary>
    public static Color SoftInk { get; } = Color.Hex("7A5C78");

    /// <summary>Side remarks on dark surfaces.</summary>
    public static Color Lavender { get; } = Color.Hex("CDB8E6");

    public static Color Gold { get; } = Color.Hex("FFC53A");

    public static Color Coral { get; } = Color.Hex("FF5A5F");

    public static Color Teal { get; } = Color.Hex("1FC8B4");

    public static Color Sky { get; } = Color.Hex("4DA8FF");

    public static Color Lime { get; } = Color.Hex("8EDB3A");

    /// <summary>
    /// Rare borrows Sky, so changing Sky recolours rare things as well. Any value besides Common,
    /// Rare and Epic takes the last colour, so a newly added rarity raises no error here.
    /// </summary>
    public static Color Of(RarityTypes rarity) => rarity switch
    {
        RarityTypes.Common => Color.Hex("9DB2C7"),
        RarityTypes.Rare => Sky,
        RarityTypes.Epic => Color.Hex("B45CFF"),
        _ => Color.Hex("FFB52E"),
    };
}
