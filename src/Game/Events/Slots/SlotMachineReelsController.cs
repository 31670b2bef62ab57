/*
 * Passes commands on to the reels and sets the gaps between their stops. With a step of 0.5 s they
 * begin to brake after 0, 1 and 2 s, so with 0.5 s of braking one rests before the next slows.
 */
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Events.Slots;

/// <summary>The three reels, which start together and stop from left to right.</summary>
public sealed class SlotMachineReelsController(SlotMachineReelView[] reels) : Component
{
    private const int SymbolsOnStrip = 25;

    public void Init() => Array.ForEach(reels, reel => reel.Init(SymbolsOnStrip));

    public void StartSpinning(float spinSpeed) => Array.ForEach(reels, reel => reel.StartSpinning(spinSpeed));

    /// <summary>
    /// Needs at least one id for each reel, in the order of the reels.
    /// </summary>
    public void EndSpinning(string[] targetItemsId, float delayStepTime, float stoppingTime)
    {
        for (var i = 0; i < reels.Length; i++)
        {
            reels[i].EndSpinning(targetItemsId[i], i * 2 * delayStepTime, stoppingTime);
        }
    }

    public void Hurry(float pace) => Array.ForEach(reels, reel => reel.Hurry(pace));

    public void Clear() => Array.ForEach(reels, reel => reel.Clear());
}
