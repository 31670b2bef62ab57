using System.Numerics;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Ui.Level;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>The scenes of the game in build order.</summary>
public static class GameScenes
{
    public static void AddTo(Scenes scenes, GameProgram program)
    {
        scenes.Add("Start", () => FullScreen("Start", new PrePreloader(scenes)));
        scenes.Add(Const.PreloaderScene, () => FullScreen(Const.PreloaderScene, new LazySceneContext(program), new PreloadingRequestSender()));
        scenes.Add(Const.GameScene, () =>
        {
            var game = FullScreen(Const.GameScene, new GameDefaultInitializer());
            game.Children.Add(GameLevel.Build());
            program.Serve(game);
            return game;
        });
    }

    private static Node FullScreen(string name, params Component[] components)
    {
        var scene = new Node(name) { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One, SizeDelta = Vector2.Zero };
        Array.ForEach(components, component => scene.Add(component));
        return scene;
    }
}
