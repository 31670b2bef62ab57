using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Progression.Conditions;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>The vocabulary of the installers.</summary>
public static class ContainerExtensions
{
    /// <summary>One object under its own type and every interface, made at the start.</summary>
    public static void InstallService<T>(this Composer composer)
        where T : class => composer.Single<T>(eager: true);

    /// <inheritdoc cref="InstallService"/>
    public static void InstallRule<T>(this Composer composer)
        where T : class, IGameRule => composer.Single<T>(eager: true);

    /// <summary>One object under its own type and every interface, made on first request.</summary>
    public static void InstallModel<T>(this Composer composer)
        where T : class => composer.Single<T>();

    /// <summary>One object under the interface alone, made on first request.</summary>
    public static void BindServiceToInterface<TInterface, T>(this Composer composer, object? id = null)
        where TInterface : notnull
        where T : class, TInterface => composer.SingleAs<TInterface, T>(id);

    /// <summary>A new condition for every request with its kind of goal.</summary>
    public static void InstallCondition<T>(this Composer composer, GoalTypes goal)
        where T : class, ICondition => composer.TransientAs<ICondition, T>(goal);

    /// <summary>A rule without the tick base runs on every tick too, looked up each time.</summary>
    public static void BindToGameTick<T>(this Composer composer)
        where T : class, IGameTickRule => composer.BindSignal<GameSignals.TimeTick, T>((rule, tick) => rule.GameTick(tick.DeltaTime));

    /// <summary>A rule without the second base runs on every second too, looked up each time.</summary>
    public static void BindToOneSecondTick<T>(this Composer composer)
        where T : class, IOneSecondTickRule => composer.BindSignal<GameSignals.SecondPassed, T>((rule, _) => rule.SecondPassed());

    /// <summary>Services lose their state with a prestige and with the whole progress, in the order of these calls.</summary>
    public static void MakeResettable<T>(this Composer composer)
        where T : class, IGameService
    {
        composer.BindSignal<PrestigeSignals.PrestigeResetServicesRequest, T>((service, _) => service.PrestigeReset());
        composer.BindSignal<ProgressSignals.ResetServicesProgressRequest, T>((service, _) => service.ResetProgress());
    }
}
