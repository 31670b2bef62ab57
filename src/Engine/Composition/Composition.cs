/*
 * Wraps an Autofac container as the program's own one. Requests run inside Explained, which turns
 * Autofac's resolution failures into a CompositionException that shows the chain of causes.
 * Objects made by Instantiate, handed to Inject or activated through Composer's registrations get
 * their marked methods called by RunInjectedMethods, with parameters filled by Arguments.
 * Disposing this object disposes the container.
 */
using System.Reflection;
using Autofac;
using Autofac.Core;

namespace Korvalith.Engine.Composition;

/// <summary>The program's objects, from the start of the composition to its disposal at the end of the application.</summary>
public sealed class Composition : IContainer, IDisposable
{
    private readonly Autofac.IContainer _container;

    internal Composition(ContainerBuilder builder)
    {
        // Externally owned, because the container would otherwise dispose this object, whose
        // Dispose leads back to the container.
        builder.RegisterInstance<IContainer>(this).ExternallyOwned();
        _container = builder.Build();
    }

    public T Resolve<T>(object? id = null)
        where T : notnull => (T)Resolve(typeof(T), id);

    /// <summary>
    /// Null means that nothing is registered; a registered service whose making fails still throws.
    /// </summary>
    public T? TryResolve<T>(object? id = null)
        where T : class => id is null
            ? Explained(() => _container.ResolveOptional<T>())
            : Explained(() => _container.ResolveOptionalKeyed<T>(id));

    public IReadOnlyList<T> ResolveAll<T>(object? id = null)
        where T : notnull => Explained(() => id is null
            ? _container.Resolve<IEnumerable<T>>().ToArray()
            : _container.ResolveKeyed<IEnumerable<T>>(id).ToArray());

    public void Inject(object existing) => Explained(() => RunInjectedMethods(existing, _container));

    public object Instantiate(Type type, params object[] arguments) => Explained(() =>
    {
        // The public constructor with the most parameters wins, the same choice that
        // DependencyCheck makes.
        var constructor = type.GetConstructors().MaxBy(candidate => candidate.GetParameters().Length)
            ?? throw new CompositionException($"{type.Name} has no public constructor");
        // DoNotWrapExceptions lets a constructor's own exception reach the caller without a
        // TargetInvocationException around it.
        var made = constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, Arguments(constructor, _container, arguments), null);
        RunInjectedMethods(made, _container);
        return made;
    });

    public void Dispose() => _container.Dispose();

    internal object Resolve(Type type, object? id = null) => Explained(() => id is null
        ? _container.Resolve(type)
        : _container.ResolveKeyed(id, type));

    internal static void RunInjectedMethods(object target, IComponentContext context)
    {
        foreach (var method in MethodInjection.Methods(target.GetType()))
        {
            method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, Arguments(method, context, []), null);
        }
    }

    private static object?[] Arguments(MethodBase method, IComponentContext context, object[] given)
    {
        var left = given.ToList();
        return Array.ConvertAll(method.GetParameters(), parameter =>
        {
            // Each given argument is used at most once, in order: two string parameters and the
            // arguments "x" and "y" receive "x" and then "y".
            var match = left.FindIndex(parameter.ParameterType.IsInstanceOfType);
            if (match >= 0)
            {
                var argument = left[match];
                left.RemoveAt(match);
                return argument;
            }

            // A bound service takes precedence over the parameter's default value, which serves
            // only when the container has no registration.
            return context.TryResolve(parameter.ParameterType, out var resolved) ? resolved
                : parameter.HasDefaultValue ? parameter.DefaultValue
                : throw new CompositionException($"{method.DeclaringType!.Name} needs {parameter.ParameterType.Name} ({method.Name}, {parameter.Name}), which is not bound");
        });
    }

    private static T Explained<T>(Func<T> resolve)
    {
        try
        {
            return resolve();
        }
        catch (DependencyResolutionException problem)
        {
            // Causes yields the outermost message first; reversing puts the root cause at the
            // start of the text.
            throw new CompositionException(string.Join(" <- ", Causes(problem).Reverse()), problem);
        }
    }

    private static void Explained(Action action) => Explained(() =>
    {
        action();
        return true;
    });

    private static IEnumerable<string> Causes(Exception? problem)
    {
        for (; problem is not null; problem = problem.InnerException)
        {
            yield return problem.Message;
        }
    }
}
