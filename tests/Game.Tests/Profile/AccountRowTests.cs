using Korvalith.Engine.Drawing;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Profile;
using Korvalith.Game.Profile.Options;

namespace Korvalith.Game.Tests.Profile;

public sealed class AccountRowTests
{
    [Fact]
    public void Signing_in_is_offered_in_the_players_language()
    {
        using var game = new GameHarness().Start();
        var row = AccountRow.Build();
        game.Stage.Persistent.Children.Add(row);
        var button = row.GetInChildren<LoginButtonView>()!.Node;

        Assert.Equal("LOGIN", button.GetInChildren<Label>()!.Text);
        game.Signals.Fire(new LocalizationSignals.ChangeLanguageRequest { Param = "de" });
        Assert.Equal("Anmelden", button.GetInChildren<Label>()!.Text);
    }
}
