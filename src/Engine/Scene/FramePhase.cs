namespace Korvalith.Engine.Scene;

/// <summary>The moments of a frame, in their order.</summary>
public enum FramePhase
{
    Pointer,
    FixedStep,
    Streams,
    Routines,
    Tweens,
    Layout,
    EndOfFrame,
}
