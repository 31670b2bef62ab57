namespace Korvalith.Engine.Layout;

public enum ParentFit
{
    /// <summary>Leaves no gap; what is too much is cut off.</summary>
    Cover,

    /// <summary>Shows everything, as large as it can be.</summary>
    Inside,

    /// <summary>Shows everything, but never enlarged.</summary>
    Shrink,
}
