using System.Reflection;
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Data.Registries;

namespace Korvalith.Game.Tests.Core;

public sealed class MainInstallerTests
{
    private static readonly Type[] Roles = [typeof(IGameRule), typeof(IGameService), typeof(IGameDataInitialize), typeof(IInitializable)];

    private readonly Roster _game = MainInstaller.InstallBindings(new Composer());

    [Fact]
    public void EveryClassWithARoleHasItsPlaceInTheOrder()
    {
        TestContext.Current.TestOutputHelper?.WriteLine($"Still to be written ({_game.Missing.Count}): {string.Join(", ", _game.Missing)}");
        Assert.Equal([], Unplaced(type => Roles.Any(role => role.IsAssignableFrom(type))));
    }

    [Fact]
    public void EverySignalIsDeclared() =>
        Assert.Equal([], Unplaced(IsSignal));

    private string[] Unplaced(Func<Type, bool> needsPlace) =>
    [
        .. typeof(MainInstaller).Assembly.GetTypes()
            .Where(type => type is { IsClass: true, IsAbstract: false } && needsPlace(type))
            .Select(Roster.NameOf).Where(name => !_game.Has(name)),
    ];

    private static bool IsSignal(Type type) =>
        type.GetCustomAttribute<System.Runtime.CompilerServices.CompilerGeneratedAttribute>() is null
        && Roster.NameOf(type).Split('.')[0] is var catalogue
        && catalogue != type.Name
        && (catalogue.EndsWith("Signals", StringComparison.Ordinal) || catalogue is "SignalsToView" or "AvatarSignal");
}
