using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Game.Backend;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using R3;

namespace Korvalith.Game.Core.Timers;

/// <summary>
/// The game's clock. It ticks while the game is on and not paused, counts the seconds played, and carries the real time,
/// which the backend corrects and the ticks move on in between.
/// </summary>
public sealed class TimeService : IInitializable, IPlayerStateInitializer, IDisposable
{
    private const double DefaultTickTime = 0.05;
    private const double ShortestTickTime = 0.0001;

    private static readonly GameSignals.SecondPassed SecondPassed = new();

    private readonly SignalBus _signals;
    private readonly INetworkDataService _network;
    private readonly TimeProvider _device;
    private readonly TimeSpan _tickTime;
    private readonly GameSignals.TimeTick _tick;
    private readonly SerialDisposable _ticks = new();
    private readonly Subject<DateTime> _returned = new();
    private double _gathered;
    private bool _isAway;
    private DateTime? _leftAt;
    private long _pausedAt;
    private TimeSpan _skipped;

    public TimeService(SignalBus signals, GameConfig config, INetworkDataService network, TimeProvider device)
    {
        _signals = signals;
        _network = network;
        _device = device;
        var seconds = config.TickTime;
        if (seconds < ShortestTickTime)
        {
            new Log().Time().Custom("tick time is zero in gameConfig.TickTime").PrintError(assert: true);
            seconds = DefaultTickTime;
        }

        _tickTime = TimeSpan.FromSeconds(seconds);
        _tick = new GameSignals.TimeTick(seconds);
    }

    public long GameNowTotalSeconds { get; private set; }

    public long RealNowTotalSeconds { get; private set; }

    public DateTime RealNowDateTime { get; private set; }

    public ReactiveProperty<bool> IsGameOnPause { get; } = new();

    /// <summary>When the loaded progress was saved, in Unix milliseconds.</summary>
    public ReactiveProperty<double> TimestampOnLoad { get; } = new();

    /// <summary>The player is back, the real time is up to date again and the ticks are about to go on. Tells when he had left.</summary>
    public Observable<DateTime> Returned => _returned;

    public void Initialize()
    {
        SetNowUtcDateTime(DeviceNow);
        _signals.Subscribe<GameSignals.GameOnSignal>(() => UpdateRealTime());
        _signals.Subscribe<TimeSignals.PauseTimeRequest>(Pause);
        _signals.Subscribe<TimeSignals.UnpauseTimeRequest>(Unpause);
        _signals.Subscribe<TimeSignals.SkipTimeRequest>(request => Skip(request.SkipSecondsAmount));
        _signals.Subscribe<GameSignals.GamePause>(change => Leave(change.Pause, change.Since));
        _signals.Subscribe<TimeSignals.ForceUpdateRealTimeRequest>(request => UpdateRealTime(request.SignalCallback));
        IsGameOnPause.Subscribe(paused => new Log().Time().Custom($"[Game] is game time on pause: {paused}").PrintLog());
    }

    /// <summary>Starts the ticks, or starts them anew.</summary>
    public void StartGame()
    {
        new Log().Time().Custom("StartGame").PrintLog();
        _ticks.Disposable = Observable.Interval(_tickTime).Subscribe(this, static (_, clock) => clock.Tick());
    }

    public void AddRealSeconds(int seconds)
    {
        if (seconds > 0)
        {
            SetNowUtcDateTime(RealNowDateTime.AddSeconds(seconds));
            AddOfflineSeconds(seconds);
        }
    }

    /// <summary>Adds the time away to the game's time; the real time already knows it.</summary>
    public void AddOfflineSeconds(int offlineSeconds)
    {
        GameNowTotalSeconds += offlineSeconds;
        _gathered = 0;
        _signals.Fire(SecondPassed);
    }

    public void SetTotalGameTime(long newTotalTime) => GameNowTotalSeconds = newTotalTime;

    /// <summary>Takes the backend's time, or the device's when there is no answer.</summary>
    public void UpdateRealTime(Action? callback = null) => _network.GetUtcTime(answer =>
    {
        var now = (answer ?? DeviceNow) + _skipped;
        SetNowUtcDateTime(now);
        _pausedAt = _device.GetTimestamp();
        var source = answer is null ? "[LOCAL]" : "[REMOTE]";
        new Log().Time().Custom(string.Create(CultureInfo.InvariantCulture, $"{source} NowUtc updated to {now}")).PrintLog();
        callback?.Invoke();
    });

    public void SaveToPlayerState(PlayerData playerData)
    {
        CountPause();

        // Whoever is away stays away until he is paid for it, also if the game ends meanwhile.
        var timestamp = Milliseconds(_leftAt ?? RealNowDateTime);
        if (timestamp < 0)
        {
            timestamp = Milliseconds(DeviceNow);
            new Log().PlayerData().Custom($"Timestamp is negative! {Milliseconds(RealNowDateTime)}; local utc timestamp was set {timestamp}").PrintError(assert: true);
        }

        if (timestamp != 0)
        {
            playerData.SetTimestamp(timestamp);
        }

        playerData.TotalGameTime = GameNowTotalSeconds;
        playerData.GameTime = 0;
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        new Log().Time().Custom(string.Create(CultureInfo.InvariantCulture, $"LoadFromPlayerState {playerData.Timestamp}")).PrintLog();
        TimestampOnLoad.Value = playerData.Timestamp;
        GameNowTotalSeconds = playerData.TotalGameTime;
        ConvertGameTime(playerData.GameTime);
    }

    public void Dispose()
    {
        _ticks.Dispose();
        _returned.Dispose();
        IsGameOnPause.Dispose();
        TimestampOnLoad.Dispose();
    }

    private DateTime DeviceNow => _device.GetUtcNow().UtcDateTime;

    private static long Milliseconds(DateTime time) => new DateTimeOffset(time, TimeSpan.Zero).ToUnixTimeMilliseconds();

    // The world knows nothing of it, and would undo it whenever it is asked for the time.
    private void Skip(int seconds)
    {
        _skipped += TimeSpan.FromSeconds(Math.Max(seconds, 0));
        AddRealSeconds(seconds);
    }

    private void Pause()
    {
        CountPause();
        _pausedAt = _device.GetTimestamp();
        IsGameOnPause.Value = true;
    }

    private void Unpause()
    {
        CountPause();
        IsGameOnPause.Value = false;
    }

    // No tick carries the real time through a pause, yet the player was there: it must not look like an absence.
    private void CountPause()
    {
        if (IsGameOnPause.Value && !_isAway)
        {
            var now = _device.GetTimestamp();
            SetNowUtcDateTime(RealNowDateTime + _device.GetElapsedTime(_pausedAt, now));
            _pausedAt = now;
        }
    }

    // Away from the game no tick passes: the time away is measured and paid as a whole.
    private void Leave(bool isAway, TimeSpan since)
    {
        CountPause();
        _isAway = isAway;
        if (isAway)
        {
            _leftAt ??= RealNowDateTime - since;
            new Log().Time().Custom(string.Create(CultureInfo.InvariantCulture, $"Game is paused {Milliseconds(_leftAt.Value)}")).PrintLog();
        }
        else if (_leftAt is not null)
        {
            UpdateRealTime(Return);
        }
    }

    private void Return()
    {
        if (!_isAway && _leftAt is { } leftAt)
        {
            _leftAt = null;
            var away = RealNowDateTime - leftAt;
            var length = away < TimeSpan.Zero
                ? string.Create(CultureInfo.InvariantCulture, $"time traveler {away.TotalMilliseconds:F0}")
                : $"was on pause: {away}";
            new Log().Time().Custom($"Game is unpaused! {length}").PrintLog();
            _returned.OnNext(leftAt);
        }
    }

    // A second that completes is announced before its tick, and a rule that fails on the second doesn't cost the others the tick.
    private void Tick()
    {
        if (IsGameOnPause.Value || _leftAt is not null)
        {
            return;
        }

        _gathered += _tick.DeltaTime;
        try
        {
            if (_gathered >= Const.DefaultPassedTime)
            {
                AddRealSeconds((int)_gathered);
            }
        }
        finally
        {
            _signals.Fire(_tick);
        }
    }

    private void SetNowUtcDateTime(DateTime nowUtc)
    {
        RealNowDateTime = DateTime.SpecifyKind(nowUtc, DateTimeKind.Utc);
        RealNowTotalSeconds = new DateTimeOffset(RealNowDateTime).ToUnixTimeSeconds();
    }

    // Old saves hold the time played as a fraction; it moves over once.
    private void ConvertGameTime(float gameTime)
    {
        if (gameTime > 0)
        {
            GameNowTotalSeconds += (long)gameTime;
            new Log().Time().Custom(string.Create(CultureInfo.InvariantCulture, $"Game time converted! now: {GameNowTotalSeconds}; old: {gameTime}")).PrintLog();
            _signals.Fire(new ProgressSignals.ForceSaveStateRequest());
        }
    }
}
