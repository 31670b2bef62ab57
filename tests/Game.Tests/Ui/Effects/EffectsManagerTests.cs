using System.Numerics;
using Korvalith.Engine.Scene;
using Korvalith.Game.Tests.Core;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Effects;

namespace Korvalith.Game.Tests.Ui.Effects;

public sealed class EffectsManagerTests : IDisposable
{
    private readonly EffectWorld _effects = new();

    private UiWorld World => _effects.World;

    public void Dispose() => _effects.Dispose();

    [Fact]
    public void EffectsComeBackToTheirPoolWhichKeepsAHundred()
    {
        for (var i = 0; i < 200; i++)
        {
            World.Signals.RunEffect(FXType.FXAutoCollect, FXLayer.Screen);
        }

        var made = _effects.Live<FXAutoCollectView>();
        Assert.Equal(200, made.Length);
        _effects.Play(2);
        Assert.Equal(200, _effects.Ended.Count);
        Assert.Equal(100, made.Count(effect => !effect.IsDestroyed));

        World.Signals.RunEffect(FXType.FXAutoCollect, FXLayer.Screen);
        Assert.Contains(_effects.Live<FXAutoCollectView>().Single(), made);
    }

    [Fact]
    public void AnEffectThatCameBackTwiceStaysOnce()
    {
        using var log = new RecordedLog();
        var pool = World.Get<EffectsPool>();
        var effect = pool.Spawn(FXType.FXMessage, World.Stage.Root)!;
        pool.Despawn(effect);
        pool.Despawn(effect);
        Assert.Contains(log.Lines, line => line.EndsWith("Effect of type FXMessage already has beed despawned!", StringComparison.Ordinal));
        Assert.Same(effect, pool.Spawn(FXType.FXMessage, World.Stage.Root));
        Assert.NotSame(effect, pool.Spawn(FXType.FXMessage, World.Stage.Root));
    }

    [Fact]
    public void AKindWithoutTemplateIsTold()
    {
        using var log = new RecordedLog();
        World.Signals.RunEffect(FXType.FXGlow, FXLayer.Screen);
        World.Signals.RunEffect(FXType.FXGlow, FXLayer.Screen);
        string[] expected =
        [
            "[EffectsPool] effect not found or prefab not set, for type FXGlow",
            "[FX] There is no base effect object for type <FXGlow>",
            "[FX] There is no base effect object for type <FXGlow>",
        ];
        Assert.Equal(expected, log.Lines.Select(line => line[line.IndexOf('[', StringComparison.Ordinal)..]));
    }

    [Fact]
    public void AnIconPopsAndFliesToTheFirstCounterInSight()
    {
        var (hidden, counter) = (Counter(-400, 1000), Counter(400, 1000));
        hidden.SetActive(false);
        World.Signals.Fire(new FXSignals.IconRewardMove(FXLayer.Screen, _effects.At(0, 0), _effects.At(400, 1000), null, 1, new Vector2(86, 63), 0.5f));
        var icon = _effects.Live<FXCollectRewardView>().Single().Node;
        _effects.Play(0.49);
        Assert.False(icon.ActiveSelf);
        _effects.Play(0.11);
        Assert.InRange(icon.LocalScale.X, 1.45f, 1.55f);
        Assert.InRange(_effects.PlaceOf(icon).Length(), 0, 5);
        _effects.Play(0.15);
        var early = _effects.PlaceOf(icon);
        Assert.True(early.Y > 5 * early.X, $"{early} is no upright start");
        _effects.Play(0.84);
        Assert.InRange(Vector2.Distance(_effects.PlaceOf(icon), new Vector2(400, 1000)), 0, 5);
        _effects.Play(0.05);
        Assert.Equal([FXType.FXCollectRewardMove], _effects.Ended);

        World.Signals.RunEffectCurrency(CurrencyType.Ticket, _effects.At(0, 0), needRandomDelay: false, FXLayer.Screen);
        icon = _effects.Live<FXCollectRewardView>().Single().Node;
        _effects.Play(1.09);
        Assert.InRange(Vector2.Distance(_effects.PlaceOf(icon), _effects.PlaceOf(counter)), 0, 5);
    }

    [Fact]
    public void WithoutACounterInSightNothingFlies()
    {
        Counter(0, 0).SetActive(false);
        World.Signals.RunEffectCurrency(CurrencyType.Ticket, null, needRandomDelay: false, FXLayer.Screen);
        World.Signals.Fire(new FXSignals.IconRewardMove(FXLayer.Screen, null, null, null, 1, Vector2.One, 0));
        Assert.Empty(_effects.Live<FXCollectRewardView>());
    }

    private Node Counter(float x, float y) =>
        World.Add(new Node("Counter") { AnchoredPosition = new Vector2(x, y) }.With(new FXCurrencyHolder(CurrencyType.Ticket)));
}
