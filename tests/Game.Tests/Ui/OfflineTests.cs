using Korvalith.Game.Backend;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Shell;

namespace Korvalith.Game.Tests.Ui;

public sealed class OfflineTests
{
    [Fact]
    public void TheSignComesAndGoesWithTheInternet()
    {
        var isOnline = true;
        using var world = new WidgetWorld(composer =>
        {
            composer.Instance(new BackendConnection("", () => new HttpClientHandler(), () => isOnline));
            composer.Single<NetworkController>();
        });
        var sign = world.Add(Kit.RoundButton(ButtonLook.Grey, "ui/offline").With(new OfflineInternetView()));
        Assert.False(sign.ActiveSelf);
        isOnline = false;
        world.Stage.Play(1.1);
        Assert.True(sign.ActiveSelf);
        isOnline = true;
        world.Stage.Play(1.1);
        Assert.False(sign.ActiveSelf);
    }
}
