using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Effects;

/// <summary>Asks for effects in the looks that the game has settled on.</summary>
public static partial class FXBuilder
{
    public static void RunEffect(this SignalBus signalBus, FXType fxType, FXLayer fxLayer, Vector3? startPosition = null, Node? parent = null)
    {
        var request = new FXSignals.RunEffectRequest(fxType, fxLayer, startPosition);
        if (parent is not null)
        {
            request.AddCustomParent(parent);
        }

        signalBus.Fire(request);
    }
}
