using System.Numerics;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Effects;

public static partial class FXSignals
{
    /// <summary>Asks for an effect.</summary>
    public class RunEffectRequest(FXType fxType, FXLayer layer, Vector3? startPosition = null)
    {
        public virtual FXType FxType { get; } = fxType;

        public FXLayer Layer { get; set; } = layer;

        public Vector3? StartPosition { get; set; } = startPosition;

        /// <summary>Holds the effect in place of its layer.</summary>
        public Node? Parent { get; private set; }

        public void AddCustomParent(Node parent) => Parent = parent;
    }
}
