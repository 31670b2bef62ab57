using System.Numerics;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.LocalServices;

using var stage = new Stage(new Vector2(1125, 2436), problem => Console.WriteLine(problem.ToString()));
using var game = new LocalGame(stage, new Device("en", _ => { }), "content", Directory.CreateTempSubdirectory().FullName);
game.Open();
stage.Play(10);
