/*
 * Supplies the wallet counters as templates under GameLevel.CountersFolder, the folder given to
 * the slot in the top panel. Counter gives them their common size and hint.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Production.Prestige.NewLabel;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Level;

/// <summary>The balances above every screen. A tap explains the currency.</summary>
internal static class WalletCounters
{
    [Template($"{GameLevel.CountersFolder}/1")]
    private static Node Cash() => Counter(CurrencyType.Cash);

    [Template($"{GameLevel.CountersFolder}/2")]
    private static Node Talent() => Counter(CurrencyType.Talent);

    /// <summary>
    /// The label hangs over the counter's lower edge: with a height of 44 and -30 upwards it
    /// reaches from 30 below that edge to 14 above it. Sized must come before Bottom, which reads
    /// the size.
    /// </summary>
    [Template($"{GameLevel.CountersFolder}/3")]
    private static Node Prestige() => Counter(CurrencyType.Prestige)
        .Holding(Kit.Value(TextLook.SmallNumber.In(Palette.Gold)).Sized(150, 44).Bottom(-30).With(new WaitingPrestigePointsView()));

    [Template($"{GameLevel.CountersFolder}/4")]
    private static Node Hard() => Counter(CurrencyType.Hard);

    private static Node Counter(CurrencyType currency) => Kit.WalletCounter(currency).Sized(238, 76)
        .With(new TouchArea(), new Engine.Ui.Button(), new TextHintButtonCommand(currency.ToTextHintType(), nameof(BottomTextHintView)));
}
