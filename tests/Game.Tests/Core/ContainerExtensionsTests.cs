using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Prestige;

namespace Korvalith.Game.Tests.Core;

public sealed class ContainerExtensionsTests
{
    private static readonly List<string> Events = [];

    private readonly Roster _game = new(new Composer(), typeof(ContainerExtensionsTests).Assembly, typeof(Roster).Assembly);

    public ContainerExtensionsTests() => Events.Clear();

    [Fact]
    public void ResetsFollowTheirOwnOrderAndReachOnlyTheirKind()
    {
        _game.InstallService(Name<First>(), Name<Second>());
        _game.MakeResettable(Name<Second>(), "NobodyWroteThis", Name<First>());
        _game.DeclareSignals("ProgressSignals", "ResetServicesProgressRequest");
        _game.DeclareSignals("PrestigeSignals", "PrestigeResetServicesRequest");
        using var composition = _game.Composer.Start();
        Assert.Equal(["First made", "Second made"], Events);
        Events.Clear();
        _game.Composer.Signals.Fire<PrestigeSignals.PrestigeResetServicesRequest>();
        _game.Composer.Signals.Fire<ProgressSignals.ResetServicesProgressRequest>();
        Assert.Equal(["Second prestige", "First prestige", "Second progress", "First progress"], Events);
    }

    [Fact]
    public void ModelsWaitUntilSomebodyAsks()
    {
        _game.InstallModel(Name<First>());
        using var composition = _game.Composer.Start();
        Assert.Empty(Events);
        Assert.Same(composition.Resolve<IGameService>(), composition.Resolve<First>());
        Assert.Equal(["First made"], Events);
    }

    [Fact]
    public void ABindingHappensOnceAndWhatIsMissingIsRemembered()
    {
        _game.InstallModel(Name<First>(), "NobodyWroteThis");
        Assert.Equal(["NobodyWroteThis"], _game.Missing);
        Assert.Throws<CompositionException>(() => _game.InstallService(Name<First>()));
    }

    [Fact]
    public void RulesWithoutATickBaseFollowTheClockInTheirOrder()
    {
        _game.InstallRule(Name<Clockwork>());
        _game.BindToGameTick(Name<Clockwork>(), "NobodyWroteThis");
        _game.BindToOneSecondTick(Name<Clockwork>());
        _game.DeclareSignals("GameSignals", "TimeTick", "SecondPassed");
        using var composition = _game.Composer.Start();
        _game.Composer.Signals.Fire(new GameSignals.TimeTick(0.05));
        _game.Composer.Signals.Fire<GameSignals.SecondPassed>();
        Assert.Equal(["tick 50", "second"], Events);
    }

    private static string Name<T>() => Roster.NameOf(typeof(T));

    public abstract class Resettable : IGameService
    {
        protected Resettable() => Note("made");

        public void PrestigeReset() => Note("prestige");

        public void ResetProgress() => Note("progress");

        private void Note(string what) => Events.Add($"{GetType().Name} {what}");
    }

    public sealed class First : Resettable;

    public sealed class Second : Resettable;

    public sealed class Clockwork : IGameTickRule, IOneSecondTickRule
    {
        public void GameTick(double deltaTime) => Events.Add($"tick {deltaTime * 1000:F0}");

        public void SecondPassed() => Events.Add("second");
    }
}
