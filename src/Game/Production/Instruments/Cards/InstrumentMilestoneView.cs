/*
 * Marks one milestone with two pictures in the same place, gold for a passed level and grey for
 * one still ahead. Initialize writes the number on both and turns on just one, so a marker from
 * the pool keeps nothing of its last use.
 */
using System.Globalization;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Instruments.Cards;

/// <summary>A level at which an instrument gets better.</summary>
public sealed class InstrumentMilestoneView(Label[] texts, Node passedHolder, Node unpassedHolder) : BasePoolable
{
    public int Level { get; private set; }

    public void Initialize(int level, bool passed)
    {
        Level = level;
        foreach (var text in texts)
        {
            text.Text = level.ToString(CultureInfo.InvariantCulture);
        }

        passedHolder.SetActive(passed);
        unpassedHolder.SetActive(!passed);
    }

    [Template]
    private static Node Template()
    {
        var passed = Kit.Picture("ui/button_gold").Fill().Holding(Kit.Value(TextLook.SmallNumber).Fill(6).Out(out Label passedText));
        var unpassed = Kit.Picture("ui/button_grey").Fill().Holding(Kit.Value(TextLook.SmallNumber).Fill(6).Out(out Label unpassedText));
        // The order of the labels does not matter, as both get the same text, but the passed node
        // must come before the unpassed one.
        return new Node("Milestone").Sized(140, 64).Holding(passed, unpassed).With(new InstrumentMilestoneView([passedText, unpassedText], passed, unpassed));
    }
}
