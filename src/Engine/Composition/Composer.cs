using Autofac;
using Autofac.Builder;

namespace Korvalith.Engine.Composition;

/// <summary>
/// Records what the program is made of, in order: bindings, signal declarations and signals bound to methods.
/// Nothing is made or checked before <see cref="Start"/>, so installers may name things in any order.
/// </summary>
public sealed class Composer
{
    private readonly ContainerBuilder _builder = new();
    private readonly List<Binding> _bindings = [];
    private readonly List<Action<SignalBus>> _declarations = [];
    private readonly List<Action<SignalBus, Composition>> _signalMethods = [];

    public Composer(SignalBus? signals = null)
    {
        Signals = signals ?? new SignalBus();
        Instance(Signals);
    }

    public SignalBus Signals { get; }

    /// <summary>One shared object under its own type and every interface.</summary>
    public void Single(Type type, bool eager = false) =>
        Register(type, eager, registration => registration.AsSelf().AsImplementedInterfaces().SingleInstance(), [type, .. type.GetInterfaces()]);

    public void Single<T>(bool eager = false)
        where T : class => Single(typeof(T), eager);

    /// <summary>One shared object under its own type alone, so that no pass over a role finds it.</summary>
    public void SingleSelfOnly(Type type, bool eager = false) =>
        Register(type, eager, registration => registration.AsSelf().SingleInstance(), [type]);

    public void SingleSelfOnly<T>(bool eager = false)
        where T : class => SingleSelfOnly(typeof(T), eager);

    /// <summary>One shared object under an interface alone, made on first request. Several may share an identifier.</summary>
    public void SingleAs(Type service, Type type, object? id = null) => Register(
        type,
        eager: false,
        registration => (id is null ? registration.As(service) : registration.Keyed(id, service)).SingleInstance(),
        id is null ? [service] : []);

    public void SingleAs<TInterface, T>(object? id = null)
        where TInterface : notnull
        where T : class, TInterface => SingleAs(typeof(TInterface), typeof(T), id);

    /// <summary>A new object for every request; whoever asked owns and disposes it.</summary>
    public void Transient(Type type) =>
        Register(type, eager: false, registration => registration.AsSelf().ExternallyOwned(), [type]);

    public void Transient<T>()
        where T : class => Transient(typeof(T));

    /// <summary>
    /// A class made by factories: ask for <c>Func&lt;TSettings, T&gt;</c>. The function's arguments reach the constructor,
    /// the other collaborators come from the container, and the caller owns the object.
    /// </summary>
    public void Product(Type type) =>
        Register(type, eager: false, registration => registration.AsSelf().ExternallyOwned(), [type], isProduct: true);

    public void Product<T>()
        where T : class => Product(typeof(T));

    /// <summary>A new object for every request for the interface with the given identifier.</summary>
    public void TransientAs(Type service, Type type, object id) =>
        Register(type, eager: false, registration => registration.Keyed(id, service).ExternallyOwned(), []);

    public void TransientAs<TInterface, T>(object id)
        where TInterface : notnull
        where T : class, TInterface => TransientAs(typeof(TInterface), typeof(T), id);

    /// <summary>A given object under its own type and every interface.</summary>
    public void Instance<T>(T instance)
        where T : class
    {
        _builder.RegisterInstance((object)instance).As([instance.GetType(), .. instance.GetType().GetInterfaces()]);
        _bindings.Add(new Binding(instance.GetType(), Eager: false, IsSupplied: true, [instance.GetType(), .. instance.GetType().GetInterfaces()]));
    }

    /// <summary>A given object under exactly the type <typeparamref name="T"/>: settings records and arrays of them.</summary>
    public void InstanceAs<T>(T instance)
        where T : class
    {
        _builder.RegisterInstance(instance).As<T>().ExternallyOwned();
        _bindings.Add(new Binding(typeof(T), Eager: false, IsSupplied: true, [typeof(T)]));
    }

    public void Declare(Type signal, bool optional = false) => _declarations.Add(signals => signals.Declare(signal, optional));

    public void Declare<TSignal>(bool optional = false)
        where TSignal : class => Declare(typeof(TSignal), optional);

    /// <summary>Calls a method of the bound <typeparamref name="TTarget"/> on each signal, before any other receiver; the target is looked up at every firing.</summary>
    public void BindSignal<TSignal, TTarget>(Action<TTarget, TSignal> method)
        where TSignal : class
        where TTarget : notnull => BindSignal<TSignal>(typeof(TTarget), (target, signal) => method((TTarget)target, signal));

    public void BindSignal<TSignal>(Type target, Action<object, TSignal> method)
        where TSignal : class =>
        _signalMethods.Add((signals, composition) => signals.Subscribe<TSignal>(signal => method(composition.Resolve(target), signal)));

    public bool IsBound(Type type) => _bindings.Exists(binding => binding.Type == type || binding.Services.Contains(type));

    /// <summary>
    /// Declares all signals, subscribes the signal methods, makes the eager objects in binding order, lets <paramref name="injectScene"/>
    /// reach the persistent scene objects, and then initialises every object that wants it, in binding order.
    /// </summary>
    public Composition Start(Action<IContainer>? injectScene = null)
    {
        var composition = new Composition(_builder);
        try
        {
            DependencyCheck.Run(_bindings);
            _declarations.ForEach(declare => declare(Signals));
            _signalMethods.ForEach(subscribe => subscribe(Signals, composition));
            foreach (var binding in _bindings.Where(binding => binding.Eager))
            {
                composition.Resolve(binding.Type);
            }

            injectScene?.Invoke(composition);
            foreach (var initializable in composition.ResolveAll<IInitializable>())
            {
                initializable.Initialize();
            }
        }
        catch
        {
            composition.Dispose();
            throw;
        }

        return composition;
    }

    private void Register(
        Type type,
        bool eager,
        Action<IRegistrationBuilder<object, ConcreteReflectionActivatorData, SingleRegistrationStyle>> bind,
        Type[] services,
        bool isProduct = false)
    {
        if (_bindings.Exists(binding => binding.Type == type))
        {
            throw new CompositionException($"{type.Name} is bound twice");
        }

        var registration = _builder.RegisterType(type);
        bind(registration);
        if (MethodInjection.IsWanted(type))
        {
            registration.OnActivating(made => Composition.RunInjectedMethods(made.Instance, made.Context));
        }

        _bindings.Add(new Binding(type, eager, IsSupplied: isProduct, services));
    }

    /// <param name="IsSupplied">Its constructor's arguments don't all come from the container.</param>
    internal sealed record Binding(Type Type, bool Eager, bool IsSupplied, Type[] Services);
}
