using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.DevTools;

namespace Korvalith.Game.Tests.Core;

public sealed class LocalizationTests : IDisposable
{
    private readonly CultureInfo _culture = CultureInfo.CurrentUICulture;
    private readonly RecordedLog _log = new();

    public void Dispose()
    {
        CultureInfo.CurrentUICulture = _culture;
        _log.Dispose();
    }

    [Theory]
    [InlineData("fr-FR", "", "fr")]
    [InlineData("it-IT", "", "en")]
    [InlineData("pt-BR", "", "pt")]
    [InlineData("fr-FR", "ru", "ru")]
    [InlineData("fr-FR", "br", "br")]
    public void TheSavedLanguageWinsOverTheDevices(string device, string saved, string expected)
    {
        CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo(device);
        var service = Create();
        service.LoadFromPlayerState(new PlayerData { LanguageCode = saved });
        Assert.Equal(expected, service.LanguageCode);
    }

    [Fact]
    public void DevelopersMayForceALanguage()
    {
        var service = Create(new DebugSettings { IsDebugSettingsEnabled = true, Language = "de" });
        service.LoadFromPlayerState(new PlayerData { LanguageCode = "ru" });
        Assert.Equal("de", service.LanguageCode);
    }

    [Fact]
    public void OddTextsNeverStopTheGame()
    {
        CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo("en");
        var service = Create();
        Assert.Equal(("first", "nowhere"), (service.GetText("twice"), service.GetText("nowhere")));
        Assert.Single(_log.Lines, line => line.StartsWith("error", StringComparison.Ordinal));
        service.SetLanguage("xx");
        Assert.Equal("first", service.GetText("twice"));
    }

    [Fact]
    public void AnUntranslatedLanguageBeginsWithTheDefaultTexts()
    {
        CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo("de");
        Assert.Equal("first", Create().GetText("twice"));
    }

    [Fact]
    public void ATextThatALanguageLacksComesFromTheDefault()
    {
        CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo("de");
        var service = Create(german: [new() { Key = "new", Value = "neu" }, new() { Key = "twice", Value = null! }]);
        Assert.Equal(("neu", "first"), (service.GetText("new"), service.GetText("twice")));
    }

    private static LocalizationService Create(DebugSettings? debugSettings = null, LocalizationSettings[]? german = null)
    {
        var signals = new SignalBus();
        signals.Declare<LocalizationSignals.LanguageChanged>(optional: true);
        return new LocalizationService(
            signals,
            new LocalizationRegistry(new GameData
            {
                EnLocalizationSettings = [new() { Key = null!, Value = "lost" }, new() { Key = "twice", Value = "first" }, new() { Key = "twice", Value = "second" }],
                DeLocalizationSettings = german,
            }),
            debugSettings);
    }
}
