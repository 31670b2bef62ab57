using Korvalith.DevTools;
using Korvalith.Engine.Settings;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Json;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Tests.Core;

/// <summary>Somebody who hasn't played for years opens the game again: he is paid, looks at every screen and wins his next concert.</summary>
public sealed class PlayerDataTransitionTest
{
    [Theory]
    [InlineData("1_3_158")]
    [InlineData("1_3_161")]
    [InlineData("1_4_164")]
    public void AProgressOfAnOldBuildIsPlayedOn(string fileName)
    {
        using var game = new GameHarness();
        var saved = GameJson.Read<PlayerData>(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Saves", $"{fileName}.json")))!;
        saved.Version = 1_000_000_000;
        saved.Timestamp = game.Get<TimeProvider>().GetUtcNow().UtcDateTime.AddHours(-1).ToUnixTimeMilliseconds();
        game.Get<IDocuments>().Write("PlayerData", () => GameJson.Write(saved));
        var (shown, selected) = (new List<string>(), new List<ScreenType>());
        game.Signals.GetStream<ViewSignals.Shown>().Subscribe(view => shown.Add(view.ViewName));
        game.Signals.GetStream<SignalsToView.SelectScreenRequest>().Subscribe(request => selected.Add(request.ScreenType));
        game.AddLevel();
        game.Start();

        Wait(() => shown.Contains(nameof(OfflineRoyaltiesPresenter)), "he is paid for his absence");
        game.Get<IViewController>().HideView<OfflineRoyaltiesPresenter>();
        game.Play(1.5);
        foreach (var screen in new[] { ScreenType.Shop, ScreenType.Rewards, ScreenType.City, ScreenType.Managers, ScreenType.Studio })
        {
            game.Signals.Fire(new SignalsToView.SelectScreenRequest(screen));
            game.Play(1.5);
        }

        game.Get<CheatService>().SkipConcertTimer();
        game.Play(2);
        selected.Clear();
        game.Get<CurrencyService>().AddBufferCurrency(CurrencyType.Inspiration, new Currency(long.MaxValue));
        Wait(() => selected.Contains(ScreenType.Studio), "the concert is won");
        Assert.Empty(game.Problems);
        Assert.Empty(game.LoggedErrors);

        void Wait(Func<bool> hasHappened, string what)
        {
            for (var seconds = 0; !hasHappened(); seconds++)
            {
                Assert.True(seconds < 60, $"Never: {what}; shown were {string.Join(", ", shown)}");
                game.Play(1);
                if (!hasHappened())
                {
                    game.Get<IViewController>().HideAllByType(ViewType.Window);
                }
            }
        }
    }
}
