namespace Korvalith.Engine.Layout;

/// <summary>A component that knows how large its node would have to be to just hold what it shows.</summary>
public interface IContentSize
{
    /// <param name="axis">0 for the width; 1 for the height, asked when the width is settled.</param>
    float ContentSize(int axis);
}
