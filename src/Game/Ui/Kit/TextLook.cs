using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;

namespace Korvalith.Game.Ui;

/// <summary>The voices in which the game writes. Those in ink stand on light surfaces, the white ones carry a stroke and stand anywhere.</summary>
public sealed record TextLook(TextStyle Style, Color Color)
{
    /// <summary>The name of a window.</summary>
    public static TextLook Title { get; } = Stroked(60, 8);

    /// <summary>The name of a part of a window.</summary>
    public static TextLook Heading { get; } = Stroked(48, 7);

    /// <summary>What a button does.</summary>
    public static TextLook Button { get; } = Stroked(46, 7);

    /// <summary>Amounts and counters.</summary>
    public static TextLook Number { get; } = Stroked(42, 6);

    /// <summary>The small amounts on badges and corners.</summary>
    public static TextLook SmallNumber { get; } = Stroked(34, 6);

    /// <summary>The name of a card or row.</summary>
    public static TextLook Name { get; } = new(new TextStyle(42), Palette.Ink);

    public static TextLook Body { get; } = new(new TextStyle(36, Bold: false), Palette.Ink);

    /// <summary>Side remarks.</summary>
    public static TextLook Note { get; } = new(new TextStyle(34, Bold: false), Palette.SoftInk);

    public static TextLook BodyOnDark { get; } = new(new TextStyle(36, Bold: false), Palette.Panel);

    public static TextLook NoteOnDark { get; } = new(new TextStyle(34, Bold: false), Palette.Lavender);

    public TextLook Left => this with { Style = Style with { Align = TextAlign.Left } };

    public TextLook Right => this with { Style = Style with { Align = TextAlign.Right } };

    /// <summary>With a stroke, for texts over pictures and light.</summary>
    public TextLook Outlined => this with { Style = Style with { StrokeWidth = Style.Size / 7, StrokeColor = Palette.Ink } };

    public TextLook Sized(float size) => this with { Style = Style with { Size = size, StrokeWidth = Style.StrokeWidth * size / Style.Size } };

    public TextLook In(Color color) => this with { Color = color };

    private static TextLook Stroked(float size, float stroke) => new(new TextStyle(size, StrokeWidth: stroke, StrokeColor: Palette.Ink), Color.White);
}
