using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Tests.Core;

public sealed class StreamExtensionsTests
{
    private readonly SignalBus _signals = new();

    public StreamExtensionsTests() => _signals.Declare<Answer>(optional: true);

    [Fact]
    public async Task AwaitingGoesOnInsideTheFiringOfTheFirstAcceptedSignal()
    {
        var accepted = new Answer { Param = "yes" };
        var result = Next(answer => answer.Param == "yes", default);
        _signals.Fire(new Answer { Param = "no" });
        Assert.False(result.IsCompleted);
        _signals.Fire(accepted);
        Assert.True(result.IsCompleted);
        _signals.Fire(new Answer { Param = "yes" });
        Assert.Same(accepted, await result);
    }

    [Fact]
    public void CancellingIsSeenAtOnceAndLaterSignalsAreIgnored()
    {
        using var source = new CancellationTokenSource();
        var result = Next(null, source.Token);
        source.Cancel();
        Assert.True(result.IsCanceled);
        _signals.Fire(new Answer());
        Assert.True(result.IsCanceled);
        Assert.True(Next(null, source.Token).IsCanceled);
    }

    [Theory]
    [InlineData("ab", "bcc", "cc", "a")]
    [InlineData("ab", "ab", "", "")]
    [InlineData("", "", "", "")]
    public void CollectionsAreCompared(string original, string updated, string added, string deleted)
    {
        Assert.Equal(added, string.Concat(original.AddedTo(updated)));
        Assert.Equal(deleted, string.Concat(original.DeletedFrom(updated)));
    }

    private async Task<Answer> Next(Func<Answer, bool>? predicate, CancellationToken token) =>
        await _signals.AwaitSignal(predicate, token).ConfigureAwait(false);

    private sealed class Answer : SignalClassParam<string>;
}
