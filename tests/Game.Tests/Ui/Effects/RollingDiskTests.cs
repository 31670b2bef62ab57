using System.Numerics;
using Korvalith.Engine.Scene;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Ui.Effects;

namespace Korvalith.Game.Tests.Ui.Effects;

public sealed class RollingDiskTests : IDisposable
{
    private readonly GameHarness _game = new();
    private readonly SongService _song;
    private int _ended;

    public RollingDiskTests()
    {
        _song = _game.Get<SongService>();
        _game.Signals.Subscribe<FXSignals.EffectDespawned>(() => _ended++);
    }

    private Node Disk => _game.Stage.Root.Find("ScreenEffects")!.Children.Single();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(10, 4, 100, 0.6)]
    [InlineData(10, 4, 0, 0)]
    [InlineData(10, 0, 100, 0)]
    [InlineData(0.4, 0.2, 100, 1)]
    public void TheDiskIsAsFarAsTheSong(double duration, double remaining, int income, float share)
    {
        Begin(duration, remaining, income);
        Assert.Equal(share, Disk.WorldPosition.X, 0.001f);
        Assert.Equal(duration < 0.5, Disk.Children[0].ActiveSelf);
    }

    [Theory]
    [InlineData(1.5, 0.75)]
    [InlineData(10, 1)]
    public void TheFinishedDiskJumpsIntoTheAlbum(double duration, double jump)
    {
        Begin(duration, 0.1, 100);
        _song.SetRemainSecondsToEndSong(0);
        _game.Stage.Play(jump / 2, 0.01f);
        Assert.Equal(1.5f, Disk.WorldPosition.X, 0.3f);
        Assert.InRange(Disk.WorldPosition.Y, 0.5f, 0.7f);
        _song.SetRemainSecondsToEndSong(5);
        _game.Stage.Play((jump / 2) - 0.05, 0.01f);
        Assert.Equal(0, _ended);
        _game.Stage.Play(0.1, 0.01f);
        Assert.Equal(1, _ended);
    }

    [Fact]
    public void AfterDaysTheDiskStillTurnsAtItsPace()
    {
        Begin(0.4, 0.2, 100);
        var picture = Disk.Children[1];
        picture.LocalEuler = new Vector3(0, 0, -1e9f);
        _game.Stage.Advance(0.02f);
        var before = picture.LocalEuler.Z;
        _game.Stage.Advance(0.02f);
        Assert.Equal(45.2f, (before - picture.LocalEuler.Z + 360) % 360, 0.1f);
    }

    private void Begin(double duration, double remaining, int income)
    {
        _song.SetSongDuration(duration);
        _song.SetSongIncome(new Currency(income));
        _song.SetRemainSecondsToEndSong(remaining);
        _game.Signals.RunEffectRollingDisk(Vector3.Zero, Vector3.UnitX, Vector3.UnitX * 2, FXLayer.Screen, _game.Stage.Root.Find("ScreenEffects")!);
    }
}
