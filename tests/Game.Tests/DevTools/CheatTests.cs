/*
 * Plays the developer cheats in a whole game: by key, by finger gesture, through the panel and by
 * name. Most tests share the pattern of changing the game through a service or a cheat, playing
 * some time so that frames can act on it, and then reading services, facts or recorded problems.
 * Press holds keys together for a moment, Run starts a cheat by its name, and StateOf reads a line
 * of the debug console. The harness is started with debug settings enabled, and a fresh one serves
 * each test case.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Korvalith.DevTools;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Settings;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.DevTools;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;
using Korvalith.Game.Ui.Buttons;
using Korvalith.Game.Ui.Screens;

namespace Korvalith.Game.Tests.DevTools;

public sealed class CheatTests : IDisposable
{
    /// <summary>
    /// Not readonly, because a test may replace it with the game that Restart returns; Dispose then
    /// closes the one held last.
    /// </summary>
    private GameHarness _game = new GameHarness(debug: new DebugSettings { IsDebugSettingsEnabled = true }).Start();

    /// <summary>
    /// Looked up anew at each reading, so it shows the present balance and follows a replaced game.
    /// </summary>
    private Currency Cash => _game.Get<CurrencyService>().GetCurrency(CurrencyType.Cash);

    private Currency Gold => _game.Get<CurrencyService>().GetCurrency(CurrencyType.Hard);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void OfSeveralKeysThatAreHeldTheLongestCombinationIsMeant()
    {
        var before = Cash;
        Press(ConsoleKey.C);
        Assert.Equal(before + new Currency(1_000_000_000), Cash);
        // Had plain C acted too, its billion would have made up for the one taken away and the
        // balance would not be back at its start.
        Press(ConsoleKey.C, ConsoleKey.OemMinus);
        Assert.Equal(before, Cash);

        var concerts = _game.Get<ConcertService>();
        // Gives a wait that is still running, so that the plain W below has something to end and
        // Control with W can be seen to leave it alone.
        concerts.SetRemainTimeToConcert(500);
        Press(KeyCheat.LeftControl, ConsoleKey.W);
        Assert.False(concerts.IsStartConcertTimeEnded);
        Press(ConsoleKey.W);
        Assert.True(concerts.IsStartConcertTimeEnded);
    }

    [Fact]
    public void KeysCheatNobodyWhoWritesOrHasThePanelOpen()
    {
        var before = Gold;
        var field = new TextField();
        _game.Stage.Root.Children.Add(new Node("Field") { Components = { field } });
        // Lets the new node join the running stage before its field takes the focus.
        _game.Play(0.1);
        field.Focus();
        Press(ConsoleKey.H);
        // With the focus gone, only the locks can hold back the next press.
        _game.Stage.Keyboard.Focus = null;

        var service = _game.Get<CheatService>();
        // Locks are kept by name: releasing the panel's leaves the console's in force, and keys
        // work again only when both are gone.
        service.SetLockCheatKeys("panel", true);
        service.SetLockCheatKeys("console", true);
        service.SetLockCheatKeys("panel", false);
        Press(ConsoleKey.H);
        Assert.Equal(before, Gold);
        service.SetLockCheatKeys("console", false);
        Press(ConsoleKey.H);
        Assert.NotEqual(before, Gold);
    }

    [Fact]
    public void TheProgressIsResetOnlyOnASecondPress()
    {
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, new Currency(777));
        Press(ConsoleKey.R);
        // Four seconds are long enough for the first press to lapse, so the next one counts as a
        // first press again. The third follows it at once and resets.
        _game.Play(4);
        Press(ConsoleKey.R);
        Assert.Equal(new Currency(777), Gold);
        Press(ConsoleKey.R);
        _game.Play(1);
        Assert.NotEqual(new Currency(777), Gold);
    }

    /// <summary>
    /// The cases part the two conditions: a radius of 60 is too small however well the circle is
    /// drawn, and one circle is not enough where two are wanted.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 300, true)]
    [InlineData(1, 1, 60, false)]
    [InlineData(1, 2, 300, false)]
    [InlineData(2, 2, 300, true)]
    public void CirclesAreCountedUntilTheFingerLifts(int circles, int wanted, float radius, bool opens)
    {
        var gesture = new CircleGesture();
        var isSeen = false;
        // Goes 0.4 radians past the full turns, so the last circle is surely closed in spite of
        // steps of 0.1, about 63 to a turn.
        for (var angle = 0f; angle < (circles * MathF.Tau) + 0.4f; angle += 0.1f)
        {
            // Any step may report the gesture, so a hit is kept even if later moves return false.
            isSeen |= gesture.Move(new Vector2(500, 900) + (radius * new Vector2(MathF.Cos(angle), MathF.Sin(angle))), new Vector2(1080, 1920), wanted);
        }

        Assert.Equal(opens, isSeen);
    }

    [Fact]
    public void AKeptProgressIsPlayedOn()
    {
        var service = _game.Get<CheatService>();
        Assert.Null(service.LoadPlayerData());
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, new Currency(321));
        // An empty PlayerData is handed in, yet 321 comes back below, so saving must take the
        // state from the running game.
        service.SavePlayerData(new PlayerData());
        // Emptied first, so that the 321 can only come from the load.
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, Currency.Zero);
        service.LoadPlayerData();
        _game.Play(1);
        Assert.Equal(new Currency(321), Gold);
        Assert.Empty(_game.Problems);
        // The kept progress must not end up in the log as JSON.
        Assert.DoesNotContain(_game.Logged, line => line.Contains("\"Wallet\"", StringComparison.Ordinal));
    }

    [Fact]
    public void WhatIsWrittenForDevelopersIsPlainTextAndTheyMayEditIt()
    {
        var folder = Directory.CreateTempSubdirectory("korvalith").FullName;
        using (var documents = new FileDocuments(folder))
        using (var game = new GameHarness(install: composer => composer.InstanceAs<IDocuments>(documents), debug: new DebugSettings { IsDebugSettingsEnabled = true }))
        {
            game.Start();
            game.Get<CheatService>().SavePlayerData(new PlayerData());
            var panel = game.Stage.Persistent.GetInChildren<CheatPanel>()!;
            panel.Open(4);
            game.Play(0.2);
            game.Stage.Press(panel.Node.Find("Report")!);
            // Closed early so that the files are complete before they are read. The using
            // statement disposes it again at the end, and the load below still has to find the
            // edited file.
            documents.Dispose();

            Assert.StartsWith("<!DOCTYPE html>", File.ReadAllText(Assert.Single(Directory.GetFiles(folder, "report*.html"))), StringComparison.Ordinal);
            var kept = Assert.Single(Directory.GetFiles(folder, "cheat*.json"));
            var edited = JsonNode.Parse(File.ReadAllText(kept))!;
            // A value the game did not have by itself, so finding it later proves that the edited
            // text was read.
            edited["ConcertsPassed"] = 7;
            File.WriteAllText(kept, edited.ToJsonString());
            game.Get<CheatService>().LoadPlayerData();
            Assert.Equal(7, game.Get<ConcertService>().ConcertsPassed);
        }

        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void EveryCheatWorksAsItIsOffered()
    {
        _game.AddLevel();
        _game.Play(1);
        // The cheats run one after another in the same game, with the inputs they offer, so each
        // meets the state left by those before it. Fail is left out because this test demands that
        // no problem is recorded.
        foreach (var cheat in _game.Get<IContainer>().Instantiate<Cheats>().All.Where(cheat => cheat.Name != "Fail"))
        {
            Assert.DoesNotContain("There is no", cheat.Run(Array.ConvertAll(cheat.Inputs, input => input.Value)) ?? "");
            _game.Play(0.5);
            Assert.True(_game.Problems.Count == 0, $"{cheat.Group}, {cheat.Name}: {_game.Problems.FirstOrDefault()}");
        }
    }

    [Fact]
    public void ATaskThatHasYetToOpenIsNotPaid()
    {
        _game.AddLevel();
        _game.Play(1);
        Assert.StartsWith("It is", Run("Travel to", "summer2026"), StringComparison.Ordinal);
        _game.Play(2);
        // Tasks count from zero. The second is asked for while the first is still uncollected, and
        // the refusal must not stop the first from being paid.
        Assert.Equal("task <1> is locked", Run("Collect task", "1"));
        Assert.Equal("summer2026: summerTask1", Run("Collect task", "0"));
    }

    /// <summary>From the tenth concert on the contests compare the clock with the world's every few seconds.</summary>
    [Fact]
    public void WhoTravelsStaysThereUntilTheProgramEnds()
    {
        _game.AddLevel();
        // Twelve wins carry the game past the tenth concert, from where the clocks are compared;
        // the 30 seconds after travelling leave room for several comparisons.
        Run("Win the next", "12");
        _game.Play(1);
        Run("Travel to", "summer2026");
        _game.Play(30);
        Assert.Equal("summer2026: summerTask1", Run("Collect task", "0"));

        var left = _game.Get<TimeService>().GameNowTotalSeconds;
        _game.Leave(TimeSpan.FromHours(1));
        // An hour away must add an hour to the travelled clock, not throw it back to the real
        // date; two seconds are allowed for the frames around it.
        Assert.InRange(_game.Get<TimeService>().GameNowTotalSeconds - left, 3600, 3602);
        Assert.Equal("task <0> already complete", Run("Collect task", "0"));

        _game = _game.Restart();
        _game.Play(30);
        // After the restart the service's clock agrees with the harness again, to within two
        // seconds either way.
        Assert.InRange((_game.Get<TimeService>().RealNowDateTime - _game.Now).TotalSeconds, -2, 2);
        Assert.Empty(_game.Problems);
    }

    [Fact]
    public void WhatIsLitIsSeenAndTheNextPressGivesTheGameBack()
    {
        var level = _game.AddLevel();
        _game.Play(1);
        var lit = new List<Node>();
        _game.Signals.Subscribe<TutorialSignals.ShowHintArea>(light => lit.AddRange(light.Hints));
        var cheat = _game.Get<IContainer>().Instantiate<Cheats>().All.Single(one => one.Name == "Light up");
        cheat.Run([cheat.Inputs[0].Value]);
        _game.Play(1);
        var target = Assert.Single(lit);
        // A hint on a hidden or tiny node would light nothing a player could see.
        Assert.True(target is { ActiveInHierarchy: true, Size: { X: > 100, Y: > 100 } }, target.Path);

        var tab = level.AllInChildren<CustomButton>().Single(button => button.Node.Name == "Managers").Node;
        // The first tap is spent on the light, so the screen stays the same; only the press after
        // it reaches the tab.
        _game.Stage.Tap(tab);
        Assert.Equal(ScreenType.Studio, _game.Get<GameScreenManager>().ActiveScreenType);
        _game.Stage.Press(tab);
        Assert.Equal(ScreenType.Managers, _game.Get<GameScreenManager>().ActiveScreenType);
    }

    [Fact]
    public void TheStateTellsWhatALessonIsAbout()
    {
        // The usual harness does not teach, so its lessons count as passed; a second game that
        // teaches is needed to see them run and wait.
        Assert.Equal("passed", StateOf(nameof(TutorialShop)));
        using var game = new GameHarness(teaches: true, debug: new DebugSettings { IsDebugSettingsEnabled = true });
        game.AddLevel();
        game.Start().Play(1);
        var facts = game.Get<DebugConsole>().Facts.Where(fact => fact.Category == "Lessons").ToDictionary(fact => fact.Title, fact => fact.Value());
        Assert.Equal(16, facts.Count);
        Assert.Equal(("runs 4: ", "waits"), (facts[nameof(TutorialStartGame1)], facts[nameof(TutorialShop)]));
    }

    [Fact]
    public void TheStateTellsTheStudiosHypeInPercentAsTheStudioDoes()
    {
        _game.Get<StudioService>().UpdateStudioTotalHype(new Currency(25));
        Assert.Equal("+25%", StateOf("StudioHype"));
    }

    [Fact]
    public void TheStateTellsWhatTheInstrumentsBringInASecondWithoutThePlayer()
    {
        Assert.Equal("0", StateOf("Offline hype of a second"));
        var mic = _game.Get<InstrumentInventory>().CreateModelById("ins1st1")!;
        mic.SetInitialState(1000);
        var income = _game.Get<InstrumentIncome>().Offline(mic);
        // Guards the comparison below, which would prove little if both sides were zero.
        Assert.NotEqual(Currency.Zero, income);
        Assert.Equal(income.ToAbbreviation(CurrencyType.Inspiration), StateOf("Offline hype of a second"));
    }

    /// <summary>
    /// The number is multiplied by the given 1000. Point and comma both mark decimals, so 1,25 is
    /// 1.25 and gives 1250; signs and exponents are read as well.
    /// </summary>
    [Theory]
    [InlineData("12.5", 12_500)]
    [InlineData("1,25", 1_250)]
    [InlineData("-3", -3_000)]
    [InlineData("1e3", 1_000_000)]
    public void AmountsAreReadAsPeopleWriteThem(string text, long expected) => Assert.Equal(new Currency(expected), CheatNumber.Amount(text, 1000));

    [Fact]
    public void ThePanelOpensEveryPageButNoneInProduction()
    {
        var panel = _game.Stage.Persistent.GetInChildren<CheatPanel>()!;
        for (var page = 0; page < 5; page++)
        {
            panel.Open(page);
            _game.Play(0.2);
        }

        Assert.Empty(_game.Problems);
        panel.Close();
        // Changed while the game runs, so the environment has to be looked at when the panel is
        // asked to open, not just at the start.
        _game.Get<GameConfig>().CurrentEnvironment = Const.PROD_ENV;
        _game.Signals.Fire<OpenCheatPanel>();
        Assert.False(panel.IsOpen);
    }

    /// <summary>
    /// The second quarter of a second completes half a second with two frames, which makes 4 FPS.
    /// Had the frame of zero length been counted, it would be three frames and 6 FPS.
    /// </summary>
    [Fact]
    public void FramesThatTakeNoTimeSayNothingAboutTheRate()
    {
        var rate = new HUDFPS();
        Assert.Null(rate.Count(0));
        Assert.Null(rate.Count(0.25f));
        Assert.Equal("4.00 FPS, R: 4.00..4.00", rate.Count(0.25f));
    }

    /// <summary>
    /// The keys go down together before time passes, so they are seen as one combination. The pause
    /// after the release lets the next call count as a new press.
    /// </summary>
    private void Press(params ConsoleKey[] keys)
    {
        Array.ForEach(keys, key => _game.Stage.Keyboard.Press(key));
        _game.Play(0.05);
        Array.ForEach(keys, _game.Stage.Keyboard.Release);
        _game.Play(0.05);
    }

    /// <summary>
    /// Single throws if the title is missing or occurs twice, and the value is worked out at the
    /// moment of asking.
    /// </summary>
    private string? StateOf(string title) => _game.Get<DebugConsole>().Facts.Single(fact => fact.Title == title).Value();

    /// <summary>
    /// Only for cheats that take one input. What they return is the text shown to the developer,
    /// which may be null.
    /// </summary>
    private string? Run(string cheat, string input) => _game.Get<IContainer>().Instantiate<Cheats>().All.Single(one => one.Name == cheat).Run([input]);
}
