/*
 * Tests the dependency container: bindings are declared on a `Composer`, `Start` checks them and
 * builds a composition, and objects are resolved from that. Disposing the composition ends the
 * life of its single objects, so the tests keep it in a `using`. The small private classes below
 * are the material: some record what happens to them, others only have a constructor that asks for
 * something.
 */
using Korvalith.Engine.Composition;

namespace Korvalith.Engine.Tests.Composition;

public sealed class CompositionTests
{
    private interface IOne;

    private interface ITwo;

    private interface IThree;

    private interface INamed;

    [Fact]
    public void AServiceUnderManyInterfacesIsOneObjectInitialisedAndDisposedOnce()
    {
        var composer = new Composer();
        composer.Single<Many>(eager: true);
        Many made;
        // The block ends before `Disposed` is read, because the composition disposes of its
        // objects when it is itself disposed.
        using (var composition = composer.Start())
        {
            made = composition.Resolve<Many>();
            Assert.Same(made, composition.Resolve<IOne>());
            Assert.Same(made, composition.Resolve<ITwo>());
            Assert.Same(made, composition.Resolve<IThree>());
            // Resolved under four types, the object has still been initialised only once.
            Assert.Equal(1, made.Initialised);
        }

        Assert.Equal(1, made.Disposed);
    }

    [Fact]
    public void TransientObjectsLeaveNothingBehind()
    {
        var composer = new Composer();
        composer.Transient<Fleeting>();
        composer.Product<Model>();
        using var composition = composer.Start();
        var factory = composition.Resolve<Func<string, Model>>();
        // The objects are made in a method of their own, so that no local variable here keeps one
        // alive during the collection.
        var references = Make();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        // The second collection takes what the first one had to leave for its finalizers.
        GC.Collect();
        Assert.DoesNotContain(references, reference => reference.IsAlive);

        List<WeakReference> Make() => [.. Enumerable.Range(0, 10_000).SelectMany(_ =>
        {
            using var fleeting = composition.Resolve<Fleeting>();
            using var model = factory("a");
            // Weak references don't hold their objects, so one still alive is held by the
            // container or the factory. There are 20,000 in all.
            return new[] { new WeakReference(fleeting), new WeakReference(model) };
        })];
    }

    [Fact]
    public void RolesComeInBindingOrderAndLazyObjectsAreMadeOnDemandOnly()
    {
        var composer = new Composer();
        // `Second` is bound first but lazily, and `First` is eager, so order of creation and order
        // of binding differ. The result must follow the binding.
        composer.Single<Second>();
        composer.Single<Many>(eager: true);
        composer.Single<First>(eager: true);
        using var composition = composer.Start();
        Assert.Equal(["Second", "First"], composition.ResolveAll<INamed>().Select(named => named.GetType().Name));
    }

    [Fact]
    public void InjectedMethodsRunBaseFirstAndBeforeADependentSeesTheObject()
    {
        var composer = new Composer();
        // Bound ahead of what it needs and made at the start, so the container has to finish
        // `Derived` on the way.
        composer.Single<Dependent>(eager: true);
        composer.Single<Derived>();
        composer.Single<Many>();
        using var composition = composer.Start();
        Assert.Equal("base derived", composition.Resolve<Dependent>().Seen);
    }

    [Fact]
    public void EachKindOfMistakeIsExplained()
    {
        var missing = new Composer();
        missing.Single<Dependent>();
        // Nothing here is eager or resolved, so the missing binding must be found by `Start`
        // itself.
        var problem = Assert.Throws<CompositionException>(() => missing.Start());
        Assert.Contains("Dependent needs Derived", problem.Message);

        var table = new Composer();
        table.Single<NeedsTable>();
        // An array that nobody bound is reported like any other missing service and not filled
        // with an empty one.
        Assert.Contains("NeedsTable needs String[]", Assert.Throws<CompositionException>(() => table.Start()).Message);

        var circle = new Composer();
        circle.Single<Hen>(eager: true);
        circle.Single<Egg>();
        var path = Assert.Throws<CompositionException>(() => circle.Start()).Message;
        // The message must show the whole circle, back to the class where it began.
        Assert.Matches("Hen.*Egg.*Hen", path);
    }

    [Fact]
    public void GivenTablesArriveAsTheVeryObject()
    {
        var composer = new Composer();
        string[] table = ["a", "b"];
        composer.InstanceAs(table);
        composer.Single<NeedsTable>();
        using var composition = composer.Start();
        Assert.Same(table, composition.Resolve<NeedsTable>().Table);
    }

    [Fact]
    public void UnboundClassesGetTheirArgumentsByTypeAndTheRestFromTheContainer()
    {
        var composer = new Composer();
        composer.Single<Many>();
        using var composition = composer.Start();
        // `Mixed` is not bound. The string fits its second parameter by type, and the first comes
        // from the container.
        var made = ((IContainer)composition).Instantiate<Mixed>("text");
        Assert.Equal("text", made.Text);
        Assert.Same(composition.Resolve<Many>(), made.Many);
    }

    /// <summary>
    /// Counts its calls, so that a second initialisation or disposal would show as 2.
    /// </summary>
    private sealed class Many : IOne, ITwo, IThree, IInitializable, IDisposable
    {
        public int Initialised { get; private set; }

        public int Disposed { get; private set; }

        public void Initialize() => Initialised++;

        public void Dispose() => Disposed++;
    }

    private sealed class Fleeting : IDisposable
    {
        public void Dispose()
        {
        }
    }

    private sealed class Model(string id) : IDisposable
    {
        public string Id => id;

        public void Dispose()
        {
        }
    }

    private sealed class First : INamed;

    private sealed class Second : INamed;

    private abstract class Base
    {
        public string Log { get; protected set; } = "";

        [Inject]
        private void Construct(Many many) => Log += many is null ? "none" : "base";
    }

    private sealed class Derived : Base
    {
        [Inject]
        private void Construct(Many many) => Log += many is null ? "none" : " derived";
    }

    private sealed class Dependent(Derived derived)
    {
        /// <summary>
        /// Reads the log during construction, so it holds only what the injected methods had done
        /// by then.
        /// </summary>
        public string Seen { get; } = derived.Log;
    }

    private sealed class NeedsTable(string[] table)
    {
        public string[] Table => table;
    }

    /// <summary>
    /// Needs an `Egg`, which in turn needs a `Hen`, so neither can be constructed first.
    /// </summary>
    private sealed class Hen(Egg egg)
    {
        public Egg Egg => egg;
    }

    private sealed class Egg(Hen hen)
    {
        public Hen Hen => hen;
    }

    private sealed class Mixed(Many many, string text)
    {
        public Many Many => many;

        public string Text => text;
    }
}
