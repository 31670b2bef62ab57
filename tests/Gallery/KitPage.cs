/*
 * Lays out the building blocks of the interface on one screen: buttons, badges, currency tags,
 * progress bars and a framed window with list rows and cards. Build hands four groups to
 * KitStage.Show, which puts them into a content node over a plum background. The small helpers
 * below each make one repeated piece with sample text, so nothing here depends on the player's
 * progress.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Ui;

namespace Korvalith.Gallery;

/// <summary>Every piece of which the screens are built.</summary>
internal sealed class KitPage : IGalleryPage
{
    public string Name => "kit";

    public void Build(Stage stage) => KitStage.Show(stage, Buttons(), Tags(), Bars(), Window());

    /// <summary>
    /// The groups are stacked by hand: the buttons start at 20 and are 600 high, the tags follow at
    /// 650 and the bars at 780. Whoever makes one higher has to move the next.
    /// </summary>
    private static Node Buttons() => new Node("Buttons").AcrossTop(600, 20).Holding(
        Kit.Grid(3, 340, 132, 20).Fill(30).Holding(
            Kit.Button(ButtonLook.Gold, "Record"),
            Kit.Button(ButtonLook.Lime, "Upgrade", "ui/arrow_up_green"),
            Kit.Button(ButtonLook.Teal, "Collect"),
            Kit.Button(ButtonLook.Sky, "Watch", "ui/video"),
            Kit.Button(ButtonLook.Coral, "Cancel"),
            Kit.Button(ButtonLook.Plum, "Settings", "ui/settings"),
            Kit.Button(ButtonLook.Grey, "Ausrüstungsverbesserung")),
        Kit.Row(24).AcrossBottom(130, 0, 30).Holding(
            Kit.RoundButton(ButtonLook.Gold, "ui/gift"),
            Kit.RoundButton(ButtonLook.Teal, "ui/refresh"),
            Kit.RoundButton(ButtonLook.Sky, "ui/info"),
            Kit.RoundButton(ButtonLook.Plum, "ui/settings"),
            Kit.RoundButton(ButtonLook.Coral, "ui/close"),
            Kit.Badge(),
            Kit.Badge("7")));

    private static Node Tags() => Kit.Row(50).AcrossTop(100, 650, 30).Holding(
        Tag(CurrencyType.Cash, "12.4M"), Tag(CurrencyType.Hard, "250"), Tag(CurrencyType.Prestige, "1,024"));

    /// <summary>
    /// The kit hands out the label separately, so the amount is a fixed text and not the wallet's
    /// balance.
    /// </summary>
    private static Node Tag(CurrencyType currency, string amount)
    {
        var tag = Kit.CurrencyTag(currency, out var label);
        label.Text = amount;
        return tag;
    }

    private static Node Bars() => Kit.Row(30).AcrossTop(70, 780, 30).Holding(Bar("lime", 0.65f), Bar("gold", 0.3f));

    /// <summary>
    /// One share drives both the fill and the caption: 0.65 fills 65 percent of the bar and is
    /// written as a percentage without decimals.
    /// </summary>
    private static Node Bar(string color, float share)
    {
        var bar = Kit.ProgressBar(color, out var fill);
        fill.Fill = share;
        return bar.Holding(Kit.Value(TextLook.SmallNumber, $"{share:P0}").Fill(10, 4, 10, 4));
    }

    /// <summary>
    /// The contents must fit the fixed frame of 1010 by 1360: four cards of 205 take 820 of its
    /// width.
    /// </summary>
    private static Node Window() => Kit.WindowFrame(
        "Your band",
        Kit.Text(TextLook.Body, "Everybody in the label works for the same beat. Who plays tonight?", wrap: true).AcrossTop(110),
        Kit.Column(16).AcrossTop(600, 130).Holding(
            Row("tabs/Managers", "Miles", "Plays twice as fast"),
            Row("tabs/Studio", "The studio", "Level 12"),
            Row("tabs/Road", "Road to glory", "Next stop: Quibby Land")),
        Kit.Row(20).AcrossBottom(330, 150).Holding(
            Card(RarityTypes.Common), Card(RarityTypes.Rare), Card(RarityTypes.Epic), Card(RarityTypes.Legendary)),
        Kit.Button(ButtonLook.Gold, "Let's go").Sized(460, 140).Bottom()).Sized(1010, 1360).Bottom(70);

    /// <summary>
    /// The texts keep 280 free on the right, more than the button's 230 plus its margin of 24. A
    /// wider button needs a larger margin in both texts.
    /// </summary>
    private static Node Row(string icon, string name, string note) => Kit.ListRow(150).Sized(920, 150).Holding(
        Kit.Icon(icon, 116).Left(28, 4),
        Kit.Text(TextLook.Name.Left, name).Fill(170, 72, 280, 18),
        Kit.Text(TextLook.Note.Left, note).Fill(170, 22, 280, 74),
        Kit.Button(ButtonLook.Lime, "Play").Sized(230, 108).Right(24, 4));

    /// <summary>
    /// The picture's name is built from the enum member, such as Rarity/card_Epic, so renaming a
    /// member also changes which picture is looked for.
    /// </summary>
    private static Node Card(RarityTypes rarity) => Kit.Picture($"Rarity/card_{rarity}").Sized(205, 300).Holding(
        Kit.Icon("tabs/Managers", 150).Center(0, 10),
        Kit.Value(TextLook.SmallNumber, rarity.ToString()).AcrossBottom(50, 26, 14));
}
