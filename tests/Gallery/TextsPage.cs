using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;

namespace Korvalith.Gallery;

/// <summary>The game's voices on the surfaces on which they stand.</summary>
internal sealed class TextsPage : IGalleryPage
{
    private const string Story = "Sell <sprite name=Cash><color=#2E9E4F>1.2M</color> of records, then <b>dance</b> with "
        + "<sprite name=Fans><color=#FF5A5F>250</color> fans until the sun comes up over the harbour.";

    public string Name => "texts";

    public void Build(Stage stage) => KitStage.Show(
        stage,
        Kit.Column(14).AcrossTop(900, 110, 60).Holding(
            Line(TextLook.Title, "Title: Road to glory"),
            Line(TextLook.Heading, "Heading: Tonight's concert"),
            Line(TextLook.Button, "Button: Record"),
            Line(TextLook.Number, "Number: 1,234.5K"),
            Line(TextLook.SmallNumber, "Small number: x12"),
            Line(TextLook.BodyOnDark, "Body on dark: the crowd is waiting"),
            Line(TextLook.NoteOnDark, "Note on dark: next song in 2m 30s"),
            Line(TextLook.Heading, "Кириллица: Студия, Ёлка, Щука"),
            Line(TextLook.Heading, "Größe, façade, señor, čeština")),
        Kit.Panel().AcrossBottom(1200, 110, 50).Holding(
            Kit.Value(TextLook.Name, "Name: Miles the producer").AcrossTop(60, 50, 60),
            Kit.Value(TextLook.Body, Story, wrap: true).AcrossTop(190, 130, 60),
            Kit.Value(TextLook.Body.Left, Story, wrap: true).AcrossTop(190, 350, 60),
            Kit.Value(TextLook.Body.Right, Story, wrap: true).AcrossTop(190, 570, 60),
            Kit.Value(TextLook.Note, "Note: too long for its single line, so it shrinks until all of it can be read at once").AcrossTop(60, 790, 60),
            Kit.Value(TextLook.Heading, "Far too long for a heading, yet it keeps within its line").AcrossTop(70, 880, 60),
            Kit.Value(TextLook.Title.In(Palette.Gold), "+250 <sprite name=Gems>").AcrossTop(90, 990, 60)));

    private static Node Line(TextLook look, string text) => Kit.Value(look, text).Sized(1000, look.Style.Size * 1.4f);
}
