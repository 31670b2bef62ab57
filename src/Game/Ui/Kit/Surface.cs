/*
 * Lets callers of Kit.Card choose a background, as CurrencyView does.
 */
namespace Korvalith.Game.Ui;

/// <summary>What things stand on.</summary>
public enum Surface
{
    Cream,
    Dark,
    Inset,
    InsetDark,
    Card,
    CardDark,
    CardGold,
    CardGrey,
    CardLime,
    Tooltip,
}
