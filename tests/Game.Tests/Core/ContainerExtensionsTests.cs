using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Prestige;

namespace Korvalith.Game.Tests.Core;

public sealed class ContainerExtensionsTests
{
    private static readonly List<string> Events = [];

    private readonly Composer _game = new();

    public ContainerExtensionsTests() => Events.Clear();

    [Fact]
    public void ResetsFollowTheirOwnOrderAndReachOnlyTheirKind()
    {
        _game.InstallService<First>();
        _game.InstallService<Second>();
        _game.MakeResettable<Second>();
        _game.MakeResettable<First>();
        _game.Declare<ProgressSignals.ResetServicesProgressRequest>();
        _game.Declare<PrestigeSignals.PrestigeResetServicesRequest>();
        using var composition = _game.Start();
        Assert.Equal(["First made", "Second made"], Events);
        Events.Clear();
        _game.Signals.Fire<PrestigeSignals.PrestigeResetServicesRequest>();
        _game.Signals.Fire<ProgressSignals.ResetServicesProgressRequest>();
        Assert.Equal(["Second prestige", "First prestige", "Second progress", "First progress"], Events);
    }

    [Fact]
    public void ModelsWaitUntilSomebodyAsks()
    {
        _game.InstallModel<First>();
        using var composition = _game.Start();
        Assert.Empty(Events);
        Assert.Same(composition.Resolve<IGameService>(), composition.Resolve<First>());
        Assert.Equal(["First made"], Events);
    }

    [Fact]
    public void ABindingHappensOnce()
    {
        _game.InstallModel<First>();
        Assert.Throws<CompositionException>(_game.InstallService<First>);
    }

    [Fact]
    public void RulesWithoutATickBaseFollowTheClockInTheirOrder()
    {
        _game.InstallRule<Clockwork>();
        _game.BindToGameTick<Clockwork>();
        _game.BindToOneSecondTick<Clockwork>();
        _game.Declare<GameSignals.TimeTick>();
        _game.Declare<GameSignals.SecondPassed>();
        using var composition = _game.Start();
        _game.Signals.Fire(new GameSignals.TimeTick(0.05));
        _game.Signals.Fire<GameSignals.SecondPassed>();
        Assert.Equal(["tick 50", "second"], Events);
    }

    public abstract class Resettable : IGameService
    {
        protected Resettable() => Note("made");

        public void PrestigeReset() => Note("prestige");

        public void ResetProgress() => Note("progress");

        private void Note(string what) => Events.Add($"{GetType().Name} {what}");
    }

    public sealed class First : Resettable;

    public sealed class Second : Resettable;

    public sealed class Clockwork : IGameRule, IGameTickRule, IOneSecondTickRule
    {
        public void GameTick(double deltaTime) => Events.Add($"tick {deltaTime * 1000:F0}");

        public void SecondPassed() => Events.Add("second");
    }
}
