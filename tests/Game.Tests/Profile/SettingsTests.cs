using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Profile.Options;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Profile;

public sealed class SettingsTests : IDisposable
{
    private readonly GameHarness _game = new GameHarness().Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void TheTermsOfServiceComeWithTheGameInEveryLanguage()
    {
        _game.AddLevel();
        _game.Get<IViewController>().ShowView<SettingsWindowPresenter>();
        _game.Play(1);
        var terms = _game.Stage.Persistent.AllInChildren<SettingsWindowPresenter>().Single().Node
            .AllInChildren<LocalizationText>().Single(text => text.Id == "termsOfService").Node.GetInParents<Button>()!;
        var texts = _game.Get<LocalizationService>();
        foreach (var language in texts.AvailableLanguages())
        {
            _game.Signals.Fire(new LocalizationSignals.ChangeLanguageRequest { Param = language.Code });
            terms.Press();
            Assert.Contains($"<h1>{texts.GetText("termsOfService")}</h1>", File.ReadAllText(_game.Opened[^1]), StringComparison.Ordinal);
        }
    }
}
