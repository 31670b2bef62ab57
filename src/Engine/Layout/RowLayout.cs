using System.Numerics;

namespace Korvalith.Engine.Layout;

/// <summary>Children side by side, from the left.</summary>
public class RowLayout : LineLayout
{
    public RowLayout()
        : base(0) => Align = new Vector2(0.5f);
}
