using System.Numerics;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Taps.Rhythm;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Tests.Production;

public sealed class RhythmTests
{
    [Fact]
    public void TheBeatFollowsTheTapsAndEndsWithThem()
    {
        using var game = new GameHarness().Start();
        var heard = new List<string>();
        game.Signals.Subscribe<AudioSignals.PlayAudioRequest>(sound => heard.Add(sound.Keys[0]));
        game.Get<ApplyTapFrequencyRule>().Initialize();
        Second(taps: 9);
        Assert.Empty(heard);

        game.Get<ConcertService>().SetCurrentConcertState(ConcertState.Pending);
        Second(taps: 1);
        Assert.Contains("tap_average", heard);
        Second(taps: 9);
        Second(taps: 9);
        Assert.Equal("tap_fast", heard[^1]);
        Second(taps: 2);
        Second(taps: 2);
        heard.Clear();
        Second(taps: 0);
        Assert.DoesNotContain(heard, key => key.StartsWith("tap_", StringComparison.Ordinal));

        void Second(int taps)
        {
            for (var i = 0; i < taps; i++)
            {
                game.Signals.Fire(new ConcertSignals.ScreenTapDone(critical: false, Currency.One));
            }

            game.Play(1);
        }
    }

    [Theory]
    [InlineData(1.5f, -100)]
    [InlineData(0.5f, 250)]
    [InlineData(-1, 600)]
    public void TheCircleClosesInOnItsTarget(float progress, float distance)
    {
        var indicator = new BeatIndicator(new Node("Target").Sized(100, 100), new Node("Circle"));
        indicator.UpdateProgress(progress);
        Assert.Equal(distance, indicator.Distance());
        indicator.Reset();
        Assert.Equal(600, indicator.Distance());
    }

    [Fact]
    public void TapsOnThingsAreReported()
    {
        using var stage = new Stage(new Vector2(1125, 2436));
        var taps = 0;
        var drum = new TapHandler();
        drum.OnHitEvent += () => taps++;
        Kit.Panel().With(drum).SetParent(stage.Root);
        stage.Tap(new Vector2(562, 1218));
        Assert.Equal(1, taps);
    }
}
