/*
 * Shows a card for each currency, with its icon, name, a line of text and a counter. The cards go
 * by the order of the enum's values, with Nope left out.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Ui;

namespace Korvalith.Gallery;

/// <summary>Every currency's icon, large, in its counter and inside a text.</summary>
internal sealed class CurrenciesPage : IGalleryPage
{
    public string Name => "currencies";

    public void Build(Stage stage)
    {
        var grid = Kit.Grid(3, 320, 500, 30).Fill(50, 40, 50, 110);
        KitStage.Show(stage, grid);
        foreach (var currency in Enum.GetValues<CurrencyType>().Where(currency => currency != CurrencyType.Nope).Order())
        {
            var counter = Kit.CurrencyTag(currency, out var amount);
            amount.Text = "1.25M";
            // The text tag is built from the enum's name, so a sprite must be known by exactly
            // that name.
            grid.Holding(Kit.Card().Holding(
                Kit.Icon(currency, 190).Top(34),
                Kit.Value(TextLook.Name, currency.ToString()).Bottom(188),
                Kit.Value(TextLook.Note, $"+<sprite name={currency}> 250").Bottom(136),
                counter.Bottom(34)));
        }
    }
}
