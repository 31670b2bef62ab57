using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>Leads from the program's first scene to the preloader.</summary>
public sealed class PrePreloader(Scenes scenes) : Component
{
    protected override void OnStarted() => Run(LoadPreloader());

    private IEnumerator<Wait> LoadPreloader()
    {
        yield return Wait.Seconds(0.5f);
        scenes.LoadAsync(Const.PreloaderScene);
    }
}
