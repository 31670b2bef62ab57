/*
 * Switches the node of the particles with each change of the active screen: on where the screen is
 * among the given types, off elsewhere.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Screens;
using R3;

namespace Korvalith.Game.Ui.Effects;

/// <summary>Particles that fall on some of the main screens only.</summary>
public sealed class FallingEffectView(Particles particleSystem, params ScreenType[] screenTypes) : Component
{
    [Inject]
    public void Construct(GameScreenManager gameScreenManager) =>
        Life.Add(gameScreenManager.ActiveScreenTypeAsObservable.Subscribe(screen => particleSystem.Node.SetActive(screenTypes.Contains(screen))));
}
