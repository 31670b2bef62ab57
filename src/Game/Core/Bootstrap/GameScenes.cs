/*
 * Registers a builder for each of three scenes that follow one another: the start scene leads to
 * the preloader, whose context composes the program, and the game scene is then served from that
 * program.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Shell;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>The scenes of the game in build order.</summary>
public static class GameScenes
{
    public static void AddTo(Scenes scenes, GameProgram program)
    {
        scenes.Add("Start", () => StartPicture.Build().With(new PrePreloader(scenes)));
        scenes.Add(Const.PreloaderScene, () => StartPicture.Build().With(new LazySceneContext(program), new PreloadingRequestSender()));
        scenes.Add(Const.GameScene, () =>
        {
            // The preloader must have started the program before this runs, because Serve throws
            // while nothing is composed.
            var game = new Node(Const.GameScene) { Components = { new GameDefaultInitializer() }, Children = { GameLevel.Build() } }.Fill();
            program.Serve(game);
            return game;
        });
    }
}
