using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Prestige;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>The vocabulary of the installers.</summary>
public static class ContainerExtensions
{
    /// <summary>One object under its own type and every interface, made at the start.</summary>
    public static void InstallService(this Roster game, params string[] services) =>
        game.PlaceAll(services, type => game.Composer.Single(type, eager: true));

    /// <inheritdoc cref="InstallService"/>
    public static void InstallRule(this Roster game, params string[] rules) => game.InstallService(rules);

    /// <summary>One object under its own type and every interface, made on first request.</summary>
    public static void InstallModel(this Roster game, params string[] models) =>
        game.PlaceAll(models, type => game.Composer.Single(type));

    /// <summary>A class of which factories make an object for each settings record.</summary>
    public static void InstallProduct(this Roster game, params string[] products) => game.PlaceAll(products, game.Composer.Product);

    /// <summary>A new object for every request.</summary>
    public static void InstallTransient(this Roster game, params string[] classes) => game.PlaceAll(classes, game.Composer.Transient);

    /// <summary>One object under its own type alone, made on first request.</summary>
    public static void InstallSingle(this Roster game, params string[] classes) =>
        game.PlaceAll(classes, type => game.Composer.SingleSelfOnly(type));

    /// <summary>One object under its own type alone, made at the start.</summary>
    public static void InstallEagerSingle(this Roster game, params string[] classes) =>
        game.PlaceAll(classes, type => game.Composer.SingleSelfOnly(type, eager: true));

    /// <summary>One object under the interface alone, made on first request.</summary>
    public static void BindServiceToInterface(this Roster game, string service, string implementation, object? id = null) =>
        game.Place(implementation, type => game.Composer.SingleAs(game.Role(service), type, id));

    /// <summary>A new condition for every request with its kind of goal.</summary>
    public static void InstallConditions(this Roster game, params (GoalTypes Goal, string Condition)[] conditions)
    {
        foreach (var (goal, condition) in conditions)
        {
            game.Place(condition, type => game.Composer.TransientAs(game.Role("ICondition"), type, goal));
        }
    }

    /// <summary>Rules without the tick base run on every tick too, looked up each time.</summary>
    public static void BindToGameTick(this Roster game, params string[] rules) =>
        game.BindAll<GameSignals.TimeTick>(rules, (rule, tick) => ((IGameTickRule)rule).GameTick(tick.DeltaTime));

    /// <summary>Rules without the second base run on every second too, looked up each time.</summary>
    public static void BindToOneSecondTick(this Roster game, params string[] rules) =>
        game.BindAll<GameSignals.SecondPassed>(rules, (rule, _) => ((IOneSecondTickRule)rule).SecondPassed());

    /// <summary>The services lose their state with a prestige and with the whole progress, in this order.</summary>
    public static void MakeResettable(this Roster game, params string[] services)
    {
        game.BindAll<PrestigeSignals.PrestigeResetServicesRequest>(services, (service, _) => ((IGameService)service).PrestigeReset());
        game.BindAll<ProgressSignals.ResetServicesProgressRequest>(services, (service, _) => ((IGameService)service).ResetProgress());
    }

    /// <param name="catalogue">The class that nests the signals.</param>
    /// <param name="signals">Their names; a question mark follows those that may be fired while nobody listens.</param>
    public static void DeclareSignals(this Roster game, string catalogue, params string[] signals)
    {
        foreach (var signal in signals)
        {
            game.DeclareSignal($"{catalogue}.{signal.TrimEnd('?')}", optional: signal.EndsWith('?'));
        }
    }

    public static void DeclareSignal(this Roster game, string signal, bool optional) =>
        game.Place(signal, type => game.Composer.Declare(type, optional));

    private static void BindAll<TSignal>(this Roster game, string[] targets, Action<object, TSignal> method)
        where TSignal : class
    {
        foreach (var target in targets.Select(game.Find).OfType<Type>())
        {
            game.Composer.BindSignal(target, method);
        }
    }

    private static void PlaceAll(this Roster game, string[] names, Action<Type> bind)
    {
        foreach (var name in names)
        {
            game.Place(name, bind);
        }
    }

    private static Type Role(this Roster game, string name) =>
        game.Find(name) ?? throw new Engine.Composition.CompositionException($"The interface {name} does not exist");
}
