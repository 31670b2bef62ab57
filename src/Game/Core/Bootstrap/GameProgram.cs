using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Audio;
using Korvalith.Game.Ui.Level;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>The composed game. It begins once, when the preloader scene opens, and outlives every scene.</summary>
public sealed class GameProgram(Stage stage, Func<Composer> compose) : IDisposable
{
    private Composition? _composition;

    public IContainer Start() => _composition ??= compose().Start(container =>
    {
        stage.Persistent.Children.Add(ViewCanvas.Build());
        stage.Persistent.Children.Add(AudioChannels.Build());
        stage.Persistent.SetInjector(container.Inject);
    });

    /// <summary>Gives a scene's components their collaborators; from then on they live.</summary>
    public void Serve(Node scene) =>
        scene.SetInjector((_composition ?? throw new InvalidOperationException("The game is not composed yet")).Inject);

    public void Dispose() => _composition?.Dispose();
}
