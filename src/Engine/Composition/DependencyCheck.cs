/*
 * Compares by reflection what the bound classes ask for with the services that are bound. Run
 * collects parameters through Wanted, tests them with IsThere and throws a single
 * CompositionException with one line per distinct gap. IsThere has to agree with what Autofac can
 * build by itself, such as collections, Lazy and Func; otherwise a valid composition would be
 * refused at the start.
 */
using System.Reflection;

namespace Korvalith.Engine.Composition;

/// <summary>Names everything that is asked for and bound nowhere, with who asks, before the first object is made.</summary>
internal static class DependencyCheck
{
    public static void Run(IReadOnlyList<Composer.Binding> bindings)
    {
        // Bindings with an identifier list no services, so they don't satisfy a plain request for
        // their interface.
        var bound = bindings.SelectMany(binding => binding.Services).ToHashSet();
        // Supplied bindings are skipped: instances exist already, and products get some arguments
        // from whoever calls their factory.
        var missing = bindings.Where(binding => !binding.IsSupplied)
            .SelectMany(binding => Wanted(binding.Type).Where(wanted => !IsThere(wanted, bound))
                .Select(wanted => $"{binding.Type.Name} needs {Name(wanted.ParameterType)} ({wanted.Member.Name}, {wanted.Name}), which is not bound"))
            .Distinct()
            .ToList();
        if (missing.Count > 0)
        {
            throw new CompositionException(string.Join(Environment.NewLine, missing));
        }
    }

    private static IEnumerable<ParameterInfo> Wanted(Type type)
    {
        // A type without a public constructor contributes only the parameters of its injected
        // methods.
        var constructor = type.GetConstructors().MaxBy(candidate => candidate.GetParameters().Length);
        var parameters = constructor?.GetParameters() ?? [];
        return parameters.Concat(MethodInjection.Methods(type).SelectMany(method => method.GetParameters()))
            .Where(parameter => !parameter.HasDefaultValue);
    }

    private static bool IsThere(ParameterInfo parameter, HashSet<Type> bound)
    {
        var type = parameter.ParameterType;
        if (bound.Contains(type) || type == typeof(IContainer))
        {
            return true;
        }

        // An empty array of a role is a fact; an empty array of settings is a table that somebody forgot to bind.
        if (type.IsArray)
        {
            return type.GetElementType()!.IsInterface;
        }

        if (type.IsGenericType && type.GetGenericTypeDefinition() is { } generic)
        {
            if (generic == typeof(IReadOnlyList<>) || generic == typeof(IEnumerable<>))
            {
                // Lists follow the rule for arrays: Autofac hands out an empty collection when no
                // implementation of the interface is bound.
                return type.GetGenericArguments()[0].IsInterface;
            }

            if (generic == typeof(Lazy<>) || (generic.FullName!.StartsWith("System.Func`", StringComparison.Ordinal) && typeof(Delegate).IsAssignableFrom(type)))
            {
                // The last type argument is what gets made: for a Func from TSettings to T, T must
                // be bound and TSettings is left to the caller.
                return bound.Contains(type.GetGenericArguments()[^1]);
            }
        }

        return false;
    }

    private static string Name(Type type) => type.IsGenericType
        ? $"{type.Name.Split('`')[0]}<{string.Join(", ", type.GetGenericArguments().Select(Name))}>"
        : type.Name;
}
