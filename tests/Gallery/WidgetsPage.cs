using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;

namespace Korvalith.Gallery;

/// <summary>The engine's controls with the interface kit's pictures, and a list of 500 rows.</summary>
internal sealed class WidgetsPage : IGalleryPage
{
    private static readonly Color Ink = Color.Hex("2A1238");

    public string Name => "widgets";

    public void Build(Stage stage)
    {
        var picture = (string path, ImageKind kind) => new Image { Sprite = stage.Sprites.Find(path), Kind = kind };
        var count = new Label { Text = "Tap", Size = 48, Color = Ink };
        var taps = 0;
        var tap = Slab(picture("ui/button_gold", ImageKind.Sliced), count);
        tap.Add(new Button { Click = { () => count.Text = $"Tapped {++taps}" } });
        var off = Slab(picture("ui/button_grey", ImageKind.Sliced), new Label { Text = "A long caption shrinks", Size = 48, ShrinkToFit = true });
        var mark = new Node("on") { SizeDelta = new Vector2(90), Components = { picture("ui/checkbox_on", ImageKind.Simple) } };
        var toggle = new Node("toggle") { SizeDelta = new Vector2(90), Components = { picture("ui/checkbox_off", ImageKind.Simple), new Toggle { Mark = mark } }, Children = { mark } };

        var field = new Node("field") { SizeDelta = new Vector2(560, 80), Components = { new TextField { Placeholder = "Your artist name", CharacterLimit = 20, Size = 48 } } };
        var input = new Node("input") { SizeDelta = new Vector2(640, 120), Components = { picture("ui/input", ImageKind.Sliced) }, Children = { field } };

        var fill = picture("ui/progress_fill_teal", ImageKind.Grown);
        fill.Fill = 0.62f;
        var bar = new Node("bar")
        {
            SizeDelta = new Vector2(700, 90),
            Components = { picture("ui/progress_frame", ImageKind.Sliced) },
            Children = { new Node("fill") { SizeDelta = new Vector2(676, 66), Components = { fill } } },
        };
        var clock = picture("currency/Fans", ImageKind.Filled);
        (clock.FillMethod, clock.Fill) = (FillMethod.Radial, 0.7f);

        var content = new Node("content")
        {
            SizeDelta = new Vector2(940, 0),
            Components = { new ColumnLayout { Spacing = 16, Padding = new Borders(10) }, new FitContent { Height = true } },
            Children = { Enumerable.Range(1, 500).Select(i => Row(i, picture)) },
        };
        var scroll = new ScrollView { Content = content };
        var thumb = new Node("thumb") { Components = { picture("ui/scroll_thumb", ImageKind.Sliced), new ScrollThumb { View = scroll } } };
        var track = new Node("track") { AnchorMin = new Vector2(1, 0), AnchorMax = Vector2.One, SizeDelta = new Vector2(20, -120), AnchoredPosition = new Vector2(-34, 0), Children = { thumb } };
        var list = new Node("list")
        {
            SizeDelta = new Vector2(1060, 1700),
            Components = { picture("ui/panel_cream", ImageKind.Sliced) },
            Children = { new Node("view") { SizeDelta = new Vector2(940, 1600), Components = { scroll }, Children = { content } }, track },
        };

        stage.Root.Children.Add(new Node("Widgets")
        {
            AnchorMin = Vector2.Zero,
            AnchorMax = Vector2.One,
            SizeDelta = Vector2.Zero,
            Components = { new Image { Color = Color.Hex("3B1D5A") }, new ColumnLayout { Spacing = 40, Padding = new Borders(0, 0, 0, 80) } },
            Children =
            {
                Line(tap, off, toggle),
                Line(input),
                Line(bar, new Node("clock") { SizeDelta = new Vector2(140), Components = { clock } }),
                list,
            },
        });
    }

    private static Node Slab(Image face, Label caption) => new("button")
    {
        SizeDelta = new Vector2(360, 150),
        Components = { face },
        Children = { new Node("caption") { SizeDelta = new Vector2(290, 80), AnchoredPosition = new Vector2(0, 6), Components = { caption } } },
    };

    private static Node Line(params Node[] nodes) => new("line")
    {
        Components = { new RowLayout { Spacing = 30 }, new FitContent { Width = true, Height = true } },
        Children = { nodes },
    };

    private static Node Row(int number, Func<string, ImageKind, Image> picture) => new($"row {number}")
    {
        SizeDelta = new Vector2(900, 150),
        Components = { picture("ui/card", ImageKind.Sliced), new RowLayout { Spacing = 20, Padding = new Borders(30, 0, 30, 0) } },
        Children =
        {
            new Node("icon") { SizeDelta = new Vector2(90), Components = { picture("currency/Cash", ImageKind.Simple) } },
            new Node("title")
            {
                SizeDelta = new Vector2(0, 100),
                Components = { new Label { Text = $"Row {number}", Align = TextAlign.Left, Color = Ink }, new LayoutElement { Flexible = Vector2.UnitX } },
            },
            new Node("price") { Components = { new Label { Text = $"{number * 1.5m}K <sprite name=Cash>", Color = Ink }, new FitContent { Width = true } } },
        },
    };
}
