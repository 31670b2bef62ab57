/*
 * Shows the progress of the song in the making, its income, and a disk that rolls along the bar.
 * Construct subscribes to the countdown in SongService and to signals for income, disk and glow.
 * Build makes the nodes and fills the fields those handlers write to, so it has to come first.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Icons;
using R3;

namespace Korvalith.Game.Production.Songs.Widgets;

/// <summary>How far the song has come and what it will pay.</summary>
public sealed class SongView : Component
{
    /// <summary>
    /// In seconds. Songs this short or shorter show a full bar and roll no disk.
    /// </summary>
    private const double MinSongDuration = 0.5;
    private const float DefaultSongProgress = 1;

    private SignalBus _signals = null!;
    private SongService _songs = null!;
    private SongSettings _settings = null!;
    private Label _income = null!;
    private Image _progress = null!;
    private Node _glow = null!;
    private Node _rollStart = null!;
    private Node _rollEnd = null!;
    private Node _end = null!;
    private Node _disks = null!;

    [Inject]
    public void Construct(SignalBus signals, SongService songs, SongSettings settings)
    {
        (_signals, _songs, _settings) = (signals, songs, settings);
        Life.Add(songs.RemainSecondsToEndSong.Subscribe(ShowProgress));
        Life.Add(signals.GetStream<StudioSignals.SongIncomeChanged>().Subscribe(_ => ShowIncome()));
        // The disk rolls on the request, not on the finished song, so it starts even while a
        // delayed request is waiting.
        Life.Add(Observable.Merge(
            signals.GetStream<StudioSignals.CreateSongRequest>().AsUnitObservable(),
            signals.GetStream<GameSignals.GameOnSignal>().AsUnitObservable()).Subscribe(_ => RollDisk()));
        Life.Add(signals.GetStream<FXSignals.ChangeHighLightStatus>().Subscribe(status => _glow.SetActive(status.IsOn)));
        // The signal carries no present value to new subscribers, so the first text is set here.
        ShowIncome();
    }

    private void ShowProgress(double remaining)
    {
        var duration = _songs.SongDuration;
        // With a duration of 10 and 4 seconds remaining, the bar is filled to 0.6. The check also
        // catches a duration of 0, before one has been set, and so avoids dividing by it.
        _progress.Fill = duration <= MinSongDuration ? DefaultSongProgress : (float)((duration - remaining) / duration);
    }

    private void ShowIncome() => _income.Text = _songs.SongIncome.ToAbbreviation(_settings.IncomeCurrencyType);

    private void RollDisk()
    {
        if (_songs.SongDuration > MinSongDuration)
        {
            _signals.RunEffectRollingDisk(_rollStart.WorldPosition, _rollEnd.WorldPosition, _end.WorldPosition, FXLayer.Screen, _disks);
        }
    }

    internal static Node Build()
    {
        var view = new SongView();
        var glow = Kit.Picture("ui/bar_glow").Fill(34, -30, 34, -30).With(new PulsingView()).Out(out view._glow).Asleep();
        var bar = Kit.ProgressBar("teal", out view._progress).Fill(70, 6, 70, 6);
        return new Node("Song").Sized(680, 92).With(view).Holding(
            glow,
            bar,
            new Node("Disks").Fill().Out(out view._disks),
            Kit.Icon(CurrencyType.Cash, 56).Center(-90),
            Kit.Value(TextLook.Number.Left).Sized(220, 56).Center(60).Out(out view._income),
            Point("RollStart", 0.1f).Out(out view._rollStart),
            Point("RollEnd", 0.86f).Out(out view._rollEnd),
            Point("End", 1).Out(out view._end));
    }

    /// <summary>
    /// Makes a marker without size, used only for its position. Both anchors share one point, so it
    /// keeps its place as a share of the parent's width: on the bar's 680, 0.1 lies 68 along, at
    /// half height.
    /// </summary>
    private static Node Point(string name, float place)
    {
        var point = new Node(name) { SizeDelta = System.Numerics.Vector2.Zero };
        point.AnchorMin = point.AnchorMax = new System.Numerics.Vector2(place, 0.5f);
        return point;
    }
}
