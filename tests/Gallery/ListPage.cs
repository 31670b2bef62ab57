/*
 * Fills a scroll view inside a dark panel with 500 rows of made-up content. Everything in a row is
 * worked out from its place number and nothing is random, so the page has the same content on each
 * run.
 */
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Ui;

namespace Korvalith.Gallery;

/// <summary>Five hundred rows on the move.</summary>
internal sealed class ListPage : IGalleryPage
{
    private const int Rows = 500;

    private static readonly string[] Names = ["Miles", "Ruby", "Otis", "Nina", "Duke", "Ella", "Chet", "Bessie"];

    public string Name => "list";

    public void Build(Stage stage)
    {
        var rows = Kit.Column(16, 20);
        for (var i = 1; i <= Rows; i++)
        {
            rows.Holding(Row(i));
        }

        var scroll = Kit.Scroll(rows);
        KitStage.Show(stage, Kit.Panel(Surface.Dark).Fill(40, 100, 40, 100).Holding(new Node("Rim").Fill(24, 34, 24, 34).Holding(scroll)));
        scroll.Need<ScrollView>().VerticalPosition = 0.7f;
    }

    /// <summary>
    /// Place 3, for example, gives currency 3, the name Nina with 11 (111 % 100), 3757 earned
    /// (23757 % 10000) and a gold button. The largest product, 500 * 7919 = 3,959,500, fits an int
    /// with ease.
    /// </summary>
    private static Node Row(int place)
    {
        var currency = (CurrencyType)(place % 12);
        return Kit.ListRow(150).Holding(
            Kit.Value(TextLook.Name, $"{place}").Sized(110, 60).Left(24, 4),
            Kit.Icon(currency, 104).Left(150, 4),
            Kit.Value(TextLook.Name.Left, $"{Names[place % Names.Length]} {place * 37 % 100}").Fill(280, 72, 280, 18),
            Kit.Value(TextLook.Note.Left, $"earned <sprite name={currency}> {place * 7919 % 10000:N0}").Fill(280, 22, 280, 74),
            Kit.Button(place % 3 == 0 ? ButtonLook.Gold : ButtonLook.Lime, "Visit").Sized(230, 108).Right(24, 4));
    }
}
