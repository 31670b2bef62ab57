namespace Korvalith.Game.Data.Utils;

/// <summary>An interval of whole numbers.</summary>
public readonly record struct Range(int Min, int Max)
{
    public int Length => Max - Min;

    public override string ToString() => $"[{Min};{Max}]";
}
