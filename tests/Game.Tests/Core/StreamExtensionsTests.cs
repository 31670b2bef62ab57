using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui;
using R3;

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

    [Fact]
    public void ARoutineSleepsUntilTheSignalItIsWaitingFor()
    {
        using var stage = new Stage(new Vector2(1125, 2436));
        var component = new Label();
        new Node("Script").With(component).SetParent(stage.Root);
        var yes = new WaitSignal<Answer>(_signals, answer => answer.Param == "yes");
        var script = component.Run(Script());
        _signals.Fire(new Answer { Param = "no" });
        stage.Play(1);
        Assert.Equal((false, true), (script.IsDone, yes.KeepWaiting));
        _signals.Fire(new Answer { Param = "yes" });
        stage.Play(0.1);
        Assert.True(script.IsDone);

        IEnumerator<Wait> Script()
        {
            yield return yes.Wait;
        }
    }

    [Fact]
    public void AWatchedStreamIsListedAndPassesOn()
    {
        using var log = new RecordedLog();
        using var numbers = new Subject<int>();
        var passed = new List<int>();
        numbers.VornicDebug("number").Select(number => new List<int> { number, number }).VornicDebug(list => string.Join('+', list), "twice")
            .Subscribe(passed.AddRange);
        numbers.OnNext(4);
        Assert.Equal(["info number: 4", "info twice: 4+4"], log.Lines);
        Assert.Equal([4, 4], passed);
    }

    private async Task<Answer> Next(Func<Answer, bool>? predicate, CancellationToken token) =>
        await _signals.AwaitSignal(predicate, token).ConfigureAwait(false);

    private sealed class Answer : SignalClassParam<string>;
}
