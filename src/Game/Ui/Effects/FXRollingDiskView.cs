/*
 * Moves a record along a track in step with the song's remaining time, then makes it jump to its
 * last place. Initialize keeps the three places in the track's local space and subscribes to the
 * song. Each value goes to UpdateDiskView, which sets the place and the speed that RotateDisk
 * turns the picture with on fixed steps. When no time remains, JumpIntoAlbum plays the closing
 * jump and invokes Callback. Clear drops both subscriptions.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Ui.Effects;

/// <summary>The record that rolls along the song's progress and jumps into the album when the song is done.</summary>
public sealed class FXRollingDiskView(Node diskImage, Node sparks) : BaseEffect
{
    private const double MinSongDuration = 0.5;
    private const float JumpHeight = 0.6f;
    private const float LongestJump = 1;
    /// <summary>
    /// Degrees a second for a _diskSpeed of 1: about -2262, a little over six turns.
    /// </summary>
    private const float Turn = -720 * MathF.PI;

    private readonly SerialDisposable _following = new();
    private GameScreenManager _screenManager = null!;
    private SongService _songService = null!;
    private Vector3 _rollingStart;
    private Vector3 _rollingEnd;
    private Vector3 _end;
    private float _diskSpeed;

    public override FXType Type => FXType.FXRollingDisk;

    [Inject]
    public void Construct(GameScreenManager screenManager, SongService songService)
    {
        (_screenManager, _songService) = (screenManager, songService);
        Life.Add(_following);
    }

    public void Initialize(Vector3 startPosition, Vector3 endRollPosition, Vector3 endPosition)
    {
        base.Initialize(startPosition);

        // Its track may move while the song plays.
        var track = Node.Parent!;
        (_rollingStart, _rollingEnd, _end) = (track.ToLocal(startPosition), track.ToLocal(endRollPosition), track.ToLocal(endPosition));
        var following = new CompositeDisposable();
        // A SerialDisposable disposes what it held before, so a second Initialize can't leave two
        // sets of subscriptions driving one disk.
        _following.Disposable = following;
        following.Add(Stage.On(FramePhase.FixedStep, RotateDisk));

        // The next song may begin a moment after the last one: its record waits at the start.
        following.Add(_songService.RemainSecondsToEndSong
            .SkipWhile(remaining => remaining <= 0)
            .Prepend(_songService.SongDuration)
            .Subscribe(remaining => UpdateDiskView(remaining, _songService.SongDuration)));
    }

    public override void Clear()
    {
        _following.Disposable = null;
        base.Clear();
    }

    private void UpdateDiskView(double secondsRemainsToEnd, double songDuration)
    {
        // Once the closing sequence exists, later values must not pull the disk back onto the
        // track.
        if (AnimationSequence is not null)
        {
            return;
        }

        var isVeryShort = songDuration <= MinSongDuration;
        sparks.SetActive(isVeryShort);
        if (isVeryShort || secondsRemainsToEnd > 0)
        {
            // With 10 seconds in all and 4 left, progress is 0.6. A very short song, zero length
            // included, counts as 1 and skips the division.
            var progress = isVeryShort ? 1 : (float)((songDuration - secondsRemainsToEnd) / songDuration);
            // A song without income keeps its disk at the start, whatever the progress.
            var place = Vector3.Lerp(_rollingStart, _rollingEnd, _songService.SongIncome.IsZero() ? 0 : Math.Clamp(progress, 0, 1));
            var before = Node.WorldPosition;
            Node.LocalPosition = place;
            // The step since the last value sets the spin: 0.01 world units come to about -71
            // degrees a second.
            _diskSpeed = isVeryShort ? 1 : Vector3.Distance(before, Node.WorldPosition) * MathF.PI;
        }
        else
        {
            Node.LocalPosition = _rollingEnd;
            // The jump takes half the song's length, up to a second: 0.6 for a song of 1.2, and 1
            // for a song of 10.
            JumpIntoAlbum(Math.Min((float)songDuration / 2, LongestJump));
        }
    }

    private void JumpIntoAlbum(float seconds)
    {
        var track = Node.Parent!;
        // Subtracting the converted origin cancels the track's own position and leaves the height
        // in local units.
        var height = track.ToLocal(Vector3.UnitY * JumpHeight).Y - track.ToLocal(Vector3.Zero).Y;
        Animate().Append(Node.JumpTo(_end, height, 1, seconds).SetEase(Ease.Linear)).Call(() => Callback?.Invoke());
    }

    private void RotateDisk(float seconds)
    {
        if (_screenManager.ActiveScreenType == ScreenType.Studio)
        {
            diskImage.LocalEuler = new Vector3(0, 0, (diskImage.LocalEuler.Z + (seconds * _diskSpeed * Turn)) % 360);
        }
    }

    [Template(EffectsPool.Folder)]
    private static Node Template() => new Node("Disk").Sized(96, 96).Holding(
        new Node("Sparks").Sized(0, 0).Center().Out(out Node sparks).With(new Particles(ParticleLooks.Trail with { Duration = float.PositiveInfinity })),
        Kit.Icon("icons/vinyl_black").Fill().Out(out Node disk)).With(new FXRollingDiskView(disk, sparks));
}
