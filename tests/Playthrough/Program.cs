using System.Numerics;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;
using Korvalith.LocalServices;

using var stage = new Stage(new Vector2(1125, 2436), problem => Console.WriteLine(problem));
using var game = new LocalGame(stage, new Device("en", _ => { }), ShippedContent.Folder, Directory.CreateTempSubdirectory("korvalith").FullName);
game.Open();

// The backend answers in real time, which the frames must not outrun.
while (!game.Scenes.IsLoaded(Const.GameScene) && stage.Clock.Seconds < 60)
{
    stage.Play(0.1);
    Thread.Sleep(2);
}

Console.WriteLine(FormattableString.Invariant($"{stage.Clock.Seconds:0.0} s: the game level is {(game.Scenes.IsLoaded(Const.GameScene) ? "up" : "missing")}"));
stage.Play(10);
