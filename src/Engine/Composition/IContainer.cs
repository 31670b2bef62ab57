namespace Korvalith.Engine.Composition;

/// <summary>The started composition, for the few classes that make objects whose type is known only at run time.</summary>
public interface IContainer
{
    T Resolve<T>(object? id = null)
        where T : notnull;

    T? TryResolve<T>(object? id = null)
        where T : class;

    /// <summary>Every bound object of a role (and identifier), in binding order; lazy ones are made.</summary>
    IReadOnlyList<T> ResolveAll<T>(object? id = null)
        where T : notnull;

    /// <summary>Runs the injected methods of an object that was made elsewhere.</summary>
    void Inject(object existing);

    /// <summary>Makes an unbound class: the given arguments are matched by type, the rest comes from the container.</summary>
    object Instantiate(Type type, params object[] arguments);

    T Instantiate<T>(params object[] arguments) => (T)Instantiate(typeof(T), arguments);
}
