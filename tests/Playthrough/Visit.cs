using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;
using Korvalith.LocalServices;

namespace Korvalith.Playthrough;

/// <summary>The whole program from its start to its end, without a window.</summary>
internal sealed class Visit : IDisposable
{
    public const float Frame = 0.05f;

    private const int PatienceInSeconds = 60;

    private readonly Calendar _calendar;
    private readonly Device _device = new("en", _ => { });
    private readonly Stage _stage;
    private readonly LocalGame _game;

    public Visit(Calendar calendar, string dataFolder)
    {
        _calendar = calendar;
        _stage = new Stage(new Vector2(1125, 2436), problem => PlatformLog.Error(problem.ToString()), calendar);
        _game = new LocalGame(_stage, _device, ShippedContent.Folder, dataFolder);
        _game.Open();

        // The backend answers in real time, which the frames must not outrun.
        for (var left = PatienceInSeconds / Frame; !_game.Scenes.IsLoaded(Const.GameScene); left--)
        {
            if (left <= 0)
            {
                throw new TimeoutException("The game level never came up");
            }

            Advance();
            Thread.Sleep(1);
        }

        Services = _game.Compose();
    }

    public IContainer Services { get; }

    public Node Root => _stage.Root;

    /// <summary>Taps on something, or in the middle of the screen.</summary>
    public void Touch(Node? target)
    {
        var place = target is { IsDestroyed: false } ? _stage.Screen.GetScreenRect(target).Center : _stage.CanvasSize / 2;
        _stage.Pointers.Press(place);
        Advance();
        _stage.Pointers.Release(place);
    }

    public void Advance()
    {
        _calendar.Pass(TimeSpan.FromSeconds(Frame));
        _stage.Advance(Frame);
        _stage.EndFrame();
    }

    public void Dispose()
    {
        _device.Pause(true);
        Advance();
        _device.Quit();
        _game.Dispose();
        _stage.Dispose();
    }
}
