namespace Korvalith.Engine.Motion;

public enum LoopKind
{
    /// <summary>Each loop begins again from the start value.</summary>
    Restart,

    /// <summary>Every other loop runs backwards.</summary>
    Yoyo,

    /// <summary>Each loop goes on from where the last one ended.</summary>
    Incremental,
}
