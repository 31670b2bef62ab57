/*
 * Tests `SignalBus`, which delivers a fired signal to its subscribed handlers and then to the
 * observers of its stream. Each test starts with a new bus on which only `Hit` is declared.
 * Handlers write into `_heard` and the bus reports its warnings into `_warnings`, so the tests
 * compare these lists after firing.
 */
using Korvalith.Engine.Composition;
using R3;

namespace Korvalith.Engine.Tests.Composition;

public sealed class SignalBusTests
{
    private readonly List<string> _warnings = [];
    private readonly List<string> _heard = [];
    private readonly SignalBus _signals;

    public SignalBusTests()
    {
        _signals = new SignalBus(_warnings.Add);
        _signals.Declare<Hit>();
    }

    [Fact]
    public void HandlersComeBeforeObserversEachInOrder()
    {
        // The stream is joined first and still heard last, so the kind of listener counts before
        // the order of joining.
        using var stream = _signals.GetStream<Hit>().Subscribe(_ => _heard.Add("stream"));
        _signals.Subscribe<Hit>(() => _heard.Add("first"));
        _signals.Subscribe<Hit>(_ => _heard.Add("second"));
        _signals.Fire<Hit>();
        Assert.Equal(["first", "second", "stream"], _heard);
    }

    [Fact]
    public void WhoJoinsDuringADeliveryWaitsForTheNextAndWhoLeavesIsLeftAlone()
    {
        var late = () => _heard.Add("late");
        var leaving = () => _heard.Add("leaving");
        var nested = false;
        _signals.Subscribe<Hit>(() =>
        {
            // The inner `Fire` calls this handler again; without the guard it would fire without
            // end.
            if (nested)
            {
                return;
            }

            nested = true;
            _signals.TryUnsubscribe<Hit>(leaving.Invoke);
            _signals.Subscribe<Hit>(new Action(() => late()));
            _signals.GetStream<Hit>().Subscribe(_ => _heard.Add("late stream"));
            _heard.Add("before");
            // This delivery begins after the two have joined, so it reaches them. The outer one
            // began before and must not, which is why each is heard only once, between "before"
            // and "after".
            _signals.Fire<Hit>();
            _heard.Add("after");
        });
        _signals.Fire<Hit>();
        Assert.Equal(["before", "late", "late stream", "after"], _heard);
    }

    [Fact]
    public void AFailingHandlerStopsNobodyElseAndReachesTheSender()
    {
        _signals.Subscribe<Hit>(() => throw new InvalidOperationException("broken"));
        _signals.Subscribe<Hit>(() => _heard.Add("other"));
        // The exception reaches the sender only after the remaining handlers have run: "other" is
        // heard although it was subscribed later.
        Assert.Equal("broken", Assert.Throws<InvalidOperationException>(() => _signals.Fire<Hit>()).Message);
        Assert.Equal(["other"], _heard);
    }

    [Fact]
    public void SubclassesHaveTheirOwnChannelAndUndeclaredSignalsOnlyWarn()
    {
        _signals.Subscribe<Hit>(() => _heard.Add("hit"));
        // A `HardHit` is a `Hit`, but signals go by their exact type. This one was not declared,
        // so it gives a warning and no exception.
        _signals.Fire(new HardHit());
        Assert.Empty(_heard);
        Assert.Contains("HardHit", Assert.Single(_warnings));
    }

    /// <summary>
    /// Declared but without a listener, a signal gives one warning, or none if it is optional.
    /// </summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void OnlyAnOptionalSignalMayGoUnheardInSilence(bool optional, int warnings)
    {
        _signals.Declare<HardHit>(optional);
        _signals.Fire<HardHit>();
        Assert.Equal(warnings, _warnings.Count);
    }

    private class Hit;

    private sealed class HardHit : Hit;
}
