using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Layout;

/// <summary>Gives its node the size of what it holds: a text, a picture or laid out children.</summary>
public class FitContent : Component
{
    public bool Width { get; set; }

    public bool Height { get; set; }

    internal bool Fits(int axis) => Enabled && (axis == 0 ? Width : Height);

    protected override void OnEnabled() => Stage.MarkLayout(Node);
}
