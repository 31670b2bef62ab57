using Korvalith.Engine.Scene;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>
/// Composes the game as soon as the preloader scene opens and brings the scene's components to life a moment later; meanwhile
/// the player is signed in.
/// </summary>
public sealed class LazySceneContext(GameProgram program) : Component
{
    protected override void OnStarted()
    {
        program.Start();
        Run(ServeScene());
    }

    private IEnumerator<Wait> ServeScene()
    {
        yield return Wait.Seconds(0.5f);
        program.Serve(Node);
    }
}
