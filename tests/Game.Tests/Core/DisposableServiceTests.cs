using Korvalith.Game.Core.Bootstrap;
using R3;

namespace Korvalith.Game.Tests.Core;

public sealed class DisposableServiceTests
{
    [Fact]
    public void ClearingLeavesTheServiceOpenAndDisposingClosesIt()
    {
        var ended = "";
        var service = new Service();
        Disposable.Create(() => ended += "a").AddTo(service);
        service.Clear();
        Disposable.Create(() => ended += "b").AddTo(service);
        Assert.Equal("a", ended);
        service.Dispose();
        Disposable.Create(() => ended += "c").AddTo(service);
        Assert.Equal("abc", ended);
    }

    private sealed class Service : DisposableService;
}
