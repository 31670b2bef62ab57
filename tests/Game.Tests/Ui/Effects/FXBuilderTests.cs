using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Geometry;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Tests.Ui.Effects;

public sealed class FXBuilderTests
{
    private readonly SignalBus _signals = new();

    [Theory]
    [InlineData(0.3f, 0, 0.3f, 0.3f)]
    [InlineData(0.85f, 0.1f, 0.75f, 0.1f)]
    public void ARewardLightsUpBeforeItFlies(float duration, float delay, float flight, float light)
    {
        var heard = new List<string>();
        _signals.Subscribe<FXSignals.IconRewardMove>(move => heard.Add($"fly {move.Delay:F2} {move.Duration:F2}"));
        _signals.Subscribe<FXSignals.IconRewardAppear>(appear => heard.Add($"light {appear.Duration:F2}"));
        _signals.RunEffectReward(null, duration, null, Vector3.One, FXLayer.Screen);
        Assert.Equal([$"fly {delay:F2} {flight:F2}", $"light {light:F2}"], heard);
    }

    [Fact]
    public void TheBonusesOfABurstLeanInTurnAndFollowEachOther()
    {
        var heard = new List<(RotationType, float)>();
        _signals.Subscribe<FXSignals.Message>(message => heard.Add((message.RotationType, message.Delay)));
        for (var number = 1; number <= 3; number++)
        {
            _signals.RunEffectInstrumentBonusUnlocked(new ViewConfig.DisplayBonusData { Color = Color.White }, "x2", number);
        }

        Assert.Equal([(RotationType.Positive, 0.5f), (RotationType.Negative, 1), (RotationType.Positive, 1.5f)], heard);
    }
}
