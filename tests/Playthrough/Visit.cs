using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;
using Korvalith.Game.DevTools;
using Korvalith.LocalServices;

namespace Korvalith.Playthrough;

/// <summary>The whole program from its start to its end, without a window.</summary>
internal sealed class Visit : IDisposable
{
    public const float Frame = 0.1f;

    private const int PatienceInSeconds = 60;

    private readonly Calendar _calendar;
    private readonly Stage _stage;
    private readonly LocalGame _game;
    private bool _isKilled;

    /// <param name="calendar">Tells the game the date.</param>
    /// <param name="dataFolder">Holds the player's progress.</param>
    /// <param name="language">That of the player's machine.</param>
    /// <param name="meet">Gets the game's objects before any progress is loaded.</param>
    /// <param name="devTools">What developers have besides the game.</param>
    public Visit(Calendar calendar, string dataFolder, string language = "en", Action<IContainer>? meet = null, IDevTools? devTools = null)
    {
        Workers.WaitUntilIdle();
        _calendar = calendar;
        Device = new Device(language, _ => { });
        _stage = new Stage(new Vector2(1125, 2436), problem => PlatformLog.Error(problem.ToString()), calendar);
        _game = new LocalGame(_stage, Device, ShippedContent.Folder, dataFolder, devTools: devTools);
        _game.Open();
        for (var left = PatienceInSeconds / Frame; !_game.Scenes.IsLoaded(Const.GameScene); left--)
        {
            if (left <= 0)
            {
                throw new TimeoutException("The game level never came up");
            }

            Advance();
            if (meet is not null && _game.Scenes.IsLoaded(Const.PreloaderScene))
            {
                meet(_game.Compose());
                meet = null;
            }
        }

        Services = _game.Compose();
    }

    public IContainer Services { get; }

    public Device Device { get; }

    public Stage Stage => _stage;

    public Node Root => _stage.Root;

    /// <summary>Taps on something, or in the middle of the screen.</summary>
    public void Touch(Node? target)
    {
        var place = target is { IsDestroyed: false } ? _stage.Screen.GetScreenRect(target).Center : _stage.CanvasSize / 2;
        _stage.Pointers.Press(place);
        Advance();
        _stage.Pointers.Release(place);
    }

    public void Advance(float seconds = Frame)
    {
        _calendar.Pass(TimeSpan.FromSeconds(seconds));
        _stage.Advance(seconds);
        _stage.EndFrame();
        Workers.WaitUntilIdle();
    }

    /// <summary>Ends the program as a power cut does: nobody is told.</summary>
    public void Kill() => _isKilled = true;

    public void Dispose()
    {
        if (!_isKilled)
        {
            Device.Pause(true);
            Advance();
            Device.Quit();
        }

        _game.Dispose();
        _stage.Dispose();
    }
}
