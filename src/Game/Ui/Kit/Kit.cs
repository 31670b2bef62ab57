using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui.Icons;

namespace Korvalith.Game.Ui;

/// <summary>
/// Builds the pieces of which every screen is made, so that all of them read as one hand. Pieces are sized by <see cref="Placement"/>.
/// </summary>
public static partial class Kit
{
    /// <summary>A picture stretched over its node, rims kept; never in the way of the pointer.</summary>
    public static Node Picture(string path, Color? tint = null)
    {
        var sprite = Art.Find(path);
        return new Node("Picture")
        {
            SizeDelta = sprite?.Size ?? new Vector2(100),
            Components = { new Image { Sprite = sprite, Kind = ImageKind.Sliced, Color = tint ?? Color.White, Raycast = false } },
        };
    }

    /// <summary>A picture that keeps its proportions in a square.</summary>
    public static Node Icon(string? path = null, float size = 96) => new("Icon")
    {
        SizeDelta = new Vector2(size),
        Components = { new Image { Sprite = path is null ? null : Art.Find(path), PreserveAspect = true, Raycast = false } },
    };

    public static Node Icon(CurrencyType currency, float size = 72) => Icon($"currency/{currency}", size);

    /// <summary>A text by its key; without one, the view above gives it.</summary>
    public static Node Text(TextLook look, string key = "", bool wrap = false) =>
        Value(look, wrap: wrap).Named("Text").With(new LocalizationText { Id = key });

    /// <summary>A text that doesn't depend on the language: amounts, names.</summary>
    public static Node Value(TextLook look, string text = "", bool wrap = false) => new("Value")
    {
        SizeDelta = new Vector2(400, look.Style.Size * 1.3f),
        Components = { new Label { Text = text, Style = look.Style, Color = look.Color, Wrap = wrap, ShrinkToFit = true, Raycast = false } },
    };

    /// <summary>A text over several lines, as high as it needs to be.</summary>
    public static Node Paragraph(TextLook look, string key = "")
    {
        var paragraph = Text(look, key, wrap: true).Fitting(height: true);
        paragraph.Need<Label>().ShrinkToFit = false;
        return paragraph;
    }

    public static Node Panel(Surface surface = Surface.Cream) => new(surface.ToString())
    {
        SizeDelta = new Vector2(600, 400),
        Components = { new Image { Sprite = Art.Find(PictureOf(surface)), Kind = ImageKind.Sliced } },
    };

    /// <summary>The body of a list item.</summary>
    public static Node Card(Surface surface = Surface.Card, float width = 320, float height = 420) => Panel(surface).Sized(width, height);

    /// <summary>A list item as wide as its list.</summary>
    public static Node ListRow(float height = 180, Surface surface = Surface.Card) =>
        Panel(surface).Sized(900, height).With(new LayoutElement { Min = new Vector2(0, height), Preferred = new Vector2(900, height) });

    /// <summary>A groove with a bar whose <see cref="Image.Fill"/> says how far it has come.</summary>
    /// <param name="color">gold, lime, teal, sky, coral or epic.</param>
    /// <param name="fill">The bar.</param>
    public static Node ProgressBar(string color, out Image fill)
    {
        var bar = new Image { Sprite = Art.Find($"ui/progress_fill_{color}"), Kind = ImageKind.Grown, Raycast = false };
        fill = bar;
        return Picture("ui/progress_frame").Named("ProgressBar").Sized(500, 64)
            .Holding(new Node("Fill") { Components = { bar } }.Fill(9));
    }

    /// <summary>The mark of something new; with a number of how many.</summary>
    public static Node Badge(string? number = null) => number is null
        ? Picture("ui/badge_alert").Named("Badge").With(new IconNotificationView())
        : Picture("ui/badge").Named("Badge").With(new IconNotificationView()).Holding(Value(TextLook.SmallNumber, number).Fill(8, 8, 8, 6));

    /// <summary>An amount beside its currency.</summary>
    public static Node CurrencyTag(CurrencyType currency, out Label amount) =>
        Picture("ui/progress_frame").Named($"{currency}Tag").Sized(250, 76).Holding(
            Value(TextLook.Number).Fill(74, 6, 22, 6).Out(out amount),
            Icon(currency, 92).Left(-14));

    /// <summary>Darkens what lies below and keeps touches from it.</summary>
    public static Node Shade(float opacity = 0.72f) =>
        new Node("Shade") { Components = { new Image { Color = Palette.Night.WithAlpha(opacity) } } }.Fill(-200);

    private static string PictureOf(Surface surface) => surface switch
    {
        Surface.Cream => "ui/panel_cream",
        Surface.Dark => "ui/panel_dark",
        Surface.Inset => "ui/panel_inset",
        Surface.InsetDark => "ui/panel_inset_dark",
        Surface.Card => "ui/card",
        Surface.CardDark => "ui/card_dark",
        Surface.CardGold => "ui/card_gold",
        Surface.CardGrey => "ui/card_grey",
        Surface.CardLime => "ui/card_lime",
        _ => "ui/tooltip",
    };
}
