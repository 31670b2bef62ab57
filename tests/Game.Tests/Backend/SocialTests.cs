using System.Text.Json;
using Korvalith.DevTools;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Settings;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Achievements;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Backend.SignIn;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Tests.Core;
using Korvalith.Game.Ui.Windows;
using Korvalith.LocalServices.Social;
using R3;

namespace Korvalith.Game.Tests.Backend;

public sealed class SocialTests
{
    private readonly UserKey _key = UserKey.CreateRandom();
    private readonly LocalSocialPlatform _platform;

    public SocialTests() => _platform = new LocalSocialPlatform(_key, new MemoryPreferences());

    [Fact]
    public void Collected_steps_are_reported_once_however_often_the_player_signs_in()
    {
        using var log = new RecordedLog();
        var steps = new SocialAchievementsRegistry([]);
        steps.UpdateEnvironmentData(SocialAchievementsRegistry.Of(
            new SocialAchievementSettings { Id = "taps1", AndroidId = "A1" }, new SocialAchievementSettings { Id = "taps2", AndroidId = "A2" }));
        var collected = new Collected { Ids = { "taps1" } };
        using var handler = new GoogleAchievementsHandler(_platform, steps, collected);
        handler.Initialize();
        handler.Initialize();
        collected.Ids.Add("taps2");
        collected.Changes.OnNext(Unit.Default);
        collected.Changes.OnNext(Unit.Default);
        Assert.Equal(["A1", "A2"], log.Lines.Where(line => line.Contains("report is True")).Select(line => line.Split(' ')[4]));
        handler.Initialize();
        Assert.Equal(2, log.Lines.Count(line => line.Contains("report is True")));
    }

    [Fact]
    public void The_proof_of_identity_is_only_for_whoever_asks()
    {
        using var log = new RecordedLog();
        var signals = new SignalBus();
        signals.Declare<IdentificationSignals.GenerateVerificationData>();
        new GameCenterAuthBridge(signals, _platform).Initialize();
        var answers = new List<(bool Succeeded, string Text)>();
        signals.Fire(new IdentificationSignals.GenerateVerificationData(null));
        signals.Fire(new IdentificationSignals.GenerateVerificationData((succeeded, text) => answers.Add((succeeded, text))));
        _platform.Authenticate((_, _) => { });
        signals.Fire(new IdentificationSignals.GenerateVerificationData((succeeded, text) => answers.Add((succeeded, text))));

        Assert.Equal([false, true], answers.Select(answer => answer.Succeeded));
        var proof = JsonSerializer.Deserialize<IdentityVerification>(answers[1].Text)!;
        Assert.Equal(_platform.UserId, proof.PlayerId);
        Assert.DoesNotContain(log.Lines, line => line.Contains(proof.Sign) || line.Contains(proof.Salt));
    }

    [Fact]
    public void A_sign_in_keeps_the_player_from_pressing_on_until_it_is_answered()
    {
        var signals = new SignalBus();
        signals.Declare<TimeSignals.PauseTimeRequest>();
        signals.Declare<TimeSignals.UnpauseTimeRequest>();
        signals.Declare<ViewSignals.Shown>();
        signals.Declare<ViewSignals.Hidden>();
        var heard = new List<string>();
        signals.Subscribe<TimeSignals.PauseTimeRequest>(() => heard.Add("pause"));
        signals.Subscribe<TimeSignals.UnpauseTimeRequest>(() => heard.Add("go on"));
        signals.Subscribe<ViewSignals.Shown>(_ => heard.Add("shown"));
        signals.Subscribe<ViewSignals.Hidden>(_ => heard.Add("hidden"));
        using var achievements = new GoogleAchievementsHandler(_platform, new SocialAchievementsRegistry([]), new Collected());
        new GoogleIDProvider(signals, _platform, achievements, new MockViewController(signals)).LogIn(succeeded => heard.Add($"{succeeded}"));
        Assert.Equal(["pause", "shown", "hidden", "go on", "True"], heard);
    }

    [Fact]
    public void The_mock_takes_one_bet_on_each_outcome_and_gives_preset_answers()
    {
        var wallet = new CurrencyService(new StartupSettings());
        var network = new MockNetworkDataService(wallet, new AuthHelper(_key));
        var results = new List<bool>();
        foreach (var outcome in new[] { "Draw", "Draw", "Win" })
        {
            network.SendBet(new ClientMessage.BetData { Outcome = outcome, Amount = 7 }, (succeeded, _) => results.Add(succeeded));
        }

        Assert.Equal([true, false, true], results);
        network.GetEventStatus(new(), status => Assert.Equal(
            [new(BetOutcome.Lose, 0, 400), new(BetOutcome.Draw, 1, 7), new(BetOutcome.Win, 1, 107)], status.BetsInfos));

        network.SendSTEventScore("e", 5, new UserData());
        Assert.Equal(new Currency(5), wallet.GetCurrency(CurrencyType.STDisk));

        network.GetPlayerData(Assert.Null);
        network.SetCallbackData(new PlayerData { Version = 9 });
        network.GetPlayerData(progress => Assert.Equal(9, progress!.Version));
    }

    private sealed class Collected : IAchievements
    {
        public List<string> Ids { get; } = [];

        public Subject<Unit> Changes { get; } = new();

        public Observable<Unit> CollectedAchievementsSubject => Changes;

        public IReadOnlyCollection<string> GetCollectedAchievementRewards() => Ids;
    }
}
