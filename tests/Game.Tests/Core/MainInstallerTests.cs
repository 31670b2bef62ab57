using System.Runtime.CompilerServices;
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;

namespace Korvalith.Game.Tests.Core;

public sealed class MainInstallerTests
{
    private static readonly Type[] Roles = [typeof(IGameRule), typeof(IGameService), typeof(IGameDataInitialize), typeof(IInitializable), typeof(ITutorialScenario)];

    private static readonly Type[] SpareLessons = [typeof(TutorialMassUpgrade), typeof(TutorialRoadToGlory), typeof(TutorialLeaderboard)];

    private static IEnumerable<Type> Classes => typeof(MainInstaller).Assembly.GetTypes().Where(type => type is { IsClass: true, IsAbstract: false });

    [Fact]
    public void EveryClassWithARoleHasItsPlaceInTheOrder()
    {
        var composer = new Composer();
        MainInstaller.InstallBindings(composer);
        Assert.DoesNotContain(Classes.Except(SpareLessons), type => Array.Exists(Roles, role => role.IsAssignableFrom(type)) && !composer.IsBound(type));
    }

    [Fact]
    public void EverySignalIsDeclared()
    {
        using var game = new GameHarness();
        Assert.DoesNotContain(Classes, type => IsSignal(type) && !game.Signals.IsDeclared(type));
    }

    private static bool IsSignal(Type type) =>
        !type.IsDefined(typeof(CompilerGeneratedAttribute), inherit: false) && type.DeclaringType is { } catalogue && IsCatalogue(catalogue);

    private static bool IsCatalogue(Type type) =>
        type.Name.EndsWith("Signals", StringComparison.Ordinal) || type.Name is "SignalsToView" or "AvatarSignal"
        || (type.DeclaringType is { } owner && IsCatalogue(owner));
}
