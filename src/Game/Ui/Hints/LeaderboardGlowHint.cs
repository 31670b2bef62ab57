/*
 * Keeps a glow node hidden until a signal that suits this component's type switches it on or off.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Effects;
using R3;

namespace Korvalith.Game.Ui.Hints;

/// <summary>Draws the eye to the leaderboard while somebody asks for it.</summary>
public sealed class LeaderboardGlowHint(Node glowEffect) : Component
{
    [Inject]
    public void Construct(SignalBus signalBus)
    {
        glowEffect.SetActive(false);
        // Signals meant for another type are filtered out and leave the glow as it is.
        Life.Add(signalBus.GetStream<FXSignals.EnableGlowEffectOnComponent>()
            .Where(signal => signal.IsComponentSuitable(GetType()))
            .Subscribe(signal => glowEffect.SetActive(signal.Enable)));
    }
}
