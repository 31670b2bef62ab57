using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Songs;
using R3;

namespace Korvalith.Game.Production.Offline;

/// <summary>
/// Lessons, ads and chests may stop the game's time or its songs until the player answers. If he doesn't for some minutes, he has left the
/// game, as if he had minimised it, and is back with his next touch.
/// </summary>
public sealed class ForsakenGameRule(SignalBus signals, Stage stage, TimeService time, SongService songs) : IGameRule, IInitializable, IDisposable
{
    // Longer than any concert.
    private const float Patience = 180;

    private readonly SerialDisposable _watch = new();
    private bool _isAway;
    private bool _isForsaken;
    private float _untouched;
    private float _timeStood;

    public void Initialize()
    {
        signals.Subscribe<GameSignals.GamePause>(change => (_isAway, _isForsaken, _untouched, _timeStood) = (change.Pause, false, 0, 0));
        signals.Subscribe<GameSignals.GameOnSignal>(() => _watch.Disposable = Observable.EveryUpdate().Subscribe(_ => Look()));
    }

    public void Dispose() => _watch.Dispose();

    private bool IsTouched => stage.Pointers.IsDown || stage.Keyboard.AnyPressed;

    private bool IsWaiting => time.IsGameOnPause.Value || !songs.CanFillSongProgress;

    private void Look()
    {
        var isMissed = IsWaiting && !IsTouched;
        if (_isAway)
        {
            // A game that was minimised comes back by itself.
            if (_isForsaken && !isMissed)
            {
                signals.Fire(new GameSignals.GamePause(false));
            }
        }
        else if (!isMissed)
        {
            (_untouched, _timeStood) = (0, 0);
        }
        else if ((_untouched += stage.FrameSeconds) < Patience)
        {
            _timeStood += time.IsGameOnPause.Value ? stage.FrameSeconds : 0;
        }
        else
        {
            signals.Fire(new GameSignals.GamePause(true, TimeSpan.FromSeconds(_timeStood)));
            _isForsaken = true;
        }
    }
}
