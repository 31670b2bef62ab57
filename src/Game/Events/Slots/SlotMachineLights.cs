/*
 * Switches the lamps from a running step count that Update advances, 5 steps a second at rest and
 * 8 after a win.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Events.Slots;

/// <summary>The lamps over the reels: one after another at rest, all in turns after a win.</summary>
public sealed class SlotMachineLights(Node[] lamps) : Component, IUpdated
{
    private const int Lamps = 9;
    private const float StepsAtRest = 5;
    private const float StepsOfWin = 8;

    private float _steps;

    public bool IsWinning { get; set; }

    public void Update(float seconds)
    {
        // Wraps at 18, a multiple of both 9 and 2, so neither pattern jumps: at rest step 17
        // lights lamp 8, and step 0 then lights lamp 0.
        _steps = (_steps + (seconds * (IsWinning ? StepsOfWin : StepsAtRest))) % (Lamps * 2);
        var step = (int)_steps;
        for (var i = 0; i < lamps.Length; i++)
        {
            lamps[i].SetActive(IsWinning ? (i + step) % 2 == 0 : step % Lamps == i);
        }
    }

    internal static Node Build(out SlotMachineLights lights)
    {
        Node[] lamps = [.. Enumerable.Range(0, Lamps).Select(i => Kit.Picture("ui/glow", Palette.Gold).Sized(110, 110).TopLeft(75 + (i * 86), 233))];
        return new Node("Lights").Sized(1000, 1180).TopLeft().Holding(lamps).With(lights = new SlotMachineLights(lamps));
    }
}
