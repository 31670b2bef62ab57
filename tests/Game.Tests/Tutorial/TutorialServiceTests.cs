using Korvalith.Game.Analytics;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Tutorial;

public sealed class TutorialServiceTests : IDisposable
{
    private readonly First _first = new();
    private readonly Second _second = new();
    private readonly List<string> _told = [];
    private GameHarness _game;

    public TutorialServiceTests()
    {
        _game = new GameHarness(install: composer => composer.InstanceAs<ITutorialProvider>(new Lessons([_first, _second])), teaches: true);
        Listen();
        _game.Start();
    }

    private TutorialService Service => _game.Get<TutorialService>();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("abc", 1099313834)]
    [InlineData("Services.Tutorial.Scenarios.TutorialStartGame1", -1672219512)]
    [InlineData("Services.Tutorial.Scenarios.TutorialStartGame2", -2075504039)]
    [InlineData("Services.Tutorial.Scenarios.TutorialRoadToGlory2", 793942955)]
    public void SavesRememberALessonByTheHashOfItsName(string id, int key) => Assert.Equal(key, TutorialIds.KeyOf(id));

    [Fact]
    public void EveryLessonKeepsTheKeyByWhichSavesRememberIt()
    {
        using var game = new GameHarness();
        const string known = """
            TutorialStartGame1 -1672219512
            TutorialStartGame2 -2075504039
            TutorialStartConcert1 -2037147570
            TutorialManagerAssign -661254409
            TutorialManagerLevelUp -1884644703
            TutorialQuests -266592142
            TutorialClaimQuestReward -1321857612
            TutorialShop -1994805979
            TutorialWheelOfFortune 1173314422
            TutorialStartNewLabel 412407339
            TutorialPurchaseBuilding -1369061734
            TutorialPurchaseStudio 1236084164
            TutorialRemindStartNewLabel -560360060
            TutorialAvatarCloth -34350820
            TutorialCasino -1484848374
            TutorialRoadToGlory2 793942955
            """;
        var lessons = game.Get<ITutorialProvider>().ResolveScenarios().Select(lesson => lesson.GetType())
            .Select(lesson => $"{lesson.Name} {TutorialIds.KeyOf(TutorialIds.Of(lesson))}").ToArray();
        Assert.True(known.Split('\n').SequenceEqual(lessons), $"The lessons are now\n{string.Join('\n', lessons)}");
    }

    [Fact]
    public void LessonsThatAreNotWrittenKeepNobodyWaiting()
    {
        using var game = new GameHarness().Start();
        game.Play(0.5);
        Assert.False(game.Get<ITutorials>().IsTutorialRunning.CurrentValue);
        Assert.True(game.Get<ITutorials>().IsTutorialPassed<TutorialPurchaseStudio>());
        Assert.True(game.Get<ITutorials>().IsTutorialPassed<TutorialShop>());
    }

    [Fact]
    public void LessonsFollowOneAnotherInTheirOrderAndAreHadOnce()
    {
        (_first.IsDue, _second.IsDue) = (true, true);
        _game.Play(1);
        Assert.Equal((TutorialIds.Of<First>(), true), (Service.ActiveTutorialId, Service.IsTutorialRunning.CurrentValue));
        Assert.True(_game.Get<TimeService>().IsGameOnPause.Value);
        _first.Finish();
        Assert.Equal(TutorialIds.Of<Second>(), Service.ActiveTutorialId);
        _second.Finish();
        Assert.False(_game.Get<TimeService>().IsGameOnPause.Value);
        Assert.Equal(
            [
                "TutorialStartEvent", "started First", "TutorialFinishEvent", "complete First", "ended First",
                "TutorialStartEvent", "started Second", "TutorialFinishEvent", "complete Second", "ended Second",
            ],
            _told.Where(line => line.Contains("First", StringComparison.Ordinal) || line.Contains("Second", StringComparison.Ordinal) || line.StartsWith("Tutorial", StringComparison.Ordinal)));

        _game.Play(6);
        _game = _game.Restart();
        _game.Play(2);
        Assert.Null(Service.ActiveTutorialId);
        Assert.True(Service.IsTutorialPassed<First>());
    }

    [Fact]
    public void NoLessonBeginsBehindAWindow()
    {
        _first.IsDue = true;
        _game.Get<IViewController>().ShowView<Game.Production.Prestige.NewLabel.PrestigeConfirmWindowPresenter>();
        _game.Play(2);
        Assert.Null(Service.ActiveTutorialId);
        _game.Get<IViewController>().HideAll();
        _game.Play(1);
        Assert.Equal(TutorialIds.Of<First>(), Service.ActiveTutorialId);
    }

    /// <summary>The studio stands there for a moment after a concert has begun.</summary>
    [Fact]
    public void NoLessonBeginsInsideAConcertButTheOneAboutIt()
    {
        (_first.IsDue, _second.IsDue, _second.IsAboutConcert) = (true, true, true);
        _game.Signals.Fire<ConcertSignals.StartConcertRequest>();
        _game.Play(0.3);
        Assert.Equal(TutorialIds.Of<Second>(), Service.ActiveTutorialId);
        _second.Finish();
        _game.Play(1);
        Assert.Null(Service.ActiveTutorialId);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALessonThatBreaksFreesThePlayerAndIsTriedAgainNextTime(bool throws)
    {
        _first.IsDue = true;
        _game.Play(1);
        _first.Break(throws ? new InvalidOperationException("broken") : null);
        _game.Play(0.1);
        Assert.Equal((null, false, true), (Service.ActiveTutorialId, _game.Get<TimeService>().IsGameOnPause.Value, Service.IsTutorialPassed<First>()));

        _game.Play(1);
        _told.Clear();
        _game = _game.Restart();
        Listen();
        _game.Play(1);
        Assert.Contains("started First", _told);
        Assert.DoesNotContain("TutorialStartEvent", _told);
    }

    [Fact]
    public void WhoeverFailsAtTheNewsOfALessonKeepsThePlayerFromNothing()
    {
        Fail<TutorialSignals.TutorialStarted>();
        Fail<TutorialSignals.HideAll>();
        Fail<SignalsToView.UnblockScreenUI>();
        Fail<TimeSignals.UnpauseTimeRequest>();
        Fail<TutorialSignals.ScenarioComplete>();
        Fail<TutorialSignals.TutorialEnded>();
        (_first.IsDue, _first.FailsToStop, _second.IsDue) = (true, true, true);
        _game.Play(1);
        _first.Finish();
        Assert.Equal((TutorialIds.Of<Second>(), true), (Service.ActiveTutorialId, Service.IsTutorialPassed<First>()));
        _second.Finish();
        Assert.Equal((null, false, false), (Service.ActiveTutorialId, Service.IsTutorialRunning.CurrentValue, _game.Get<TimeService>().IsGameOnPause.Value));
        Assert.Equal((6 * 2) + 1, _game.Problems.Count);

        void Fail<TSignal>()
            where TSignal : class => _game.Signals.Subscribe<TSignal>(() => throw new InvalidOperationException(typeof(TSignal).Name));
    }

    [Fact]
    public void AnotherProgressEndsTheRunningLessonWithoutMarkingItAsHad()
    {
        _first.IsDue = true;
        _game.Play(1);
        _game.Signals.Fire(new ProgressSignals.LoadPlayerData(new PlayerData()));
        Assert.False(_game.Get<TimeService>().IsGameOnPause.Value);
        Assert.False(Service.IsTutorialPassed<First>());
        _game.Play(1);
        Assert.Equal(TutorialIds.Of<First>(), Service.ActiveTutorialId);
        _first.Finish();
        Assert.True(Service.IsTutorialPassed<First>());
    }

    [Fact]
    public void ALessonPassedElsewhereIsTakenOffTheList()
    {
        Service.PassTutorial<First>();
        Assert.Equal(["started First", "complete First", "ended First"], _told.Where(line => line.EndsWith("First", StringComparison.Ordinal)));
        _first.IsDue = true;
        _game.Play(1);
        Assert.Null(Service.ActiveTutorialId);
    }

    private void Listen()
    {
        _game.Signals.Subscribe<AnalyticsSignals.SendEventRequest>(request => _told.Add(request.Event!.GetType().Name));
        _game.Signals.Subscribe<TutorialSignals.TutorialStarted>(signal => _told.Add($"started {signal.ScenarioId.Split('.')[^1]}"));
        _game.Signals.Subscribe<TutorialSignals.ScenarioComplete>(signal => _told.Add($"complete {signal.ScenarioId.Split('.')[^1]}"));
        _game.Signals.Subscribe<TutorialSignals.TutorialEnded>(signal => _told.Add($"ended {signal.ScenarioId.Split('.')[^1]}"));
    }

    private sealed class Lessons(ITutorialScenario[] all) : ITutorialProvider
    {
        public IEnumerable<ITutorialScenario> ResolveScenarios() => all;
    }

    private abstract class Lesson : ITutorialScenario
    {
        private TaskCompletionSource _run = new();

        public bool IsExpected => true;

        public bool IsAboutConcert { get; set; }

        public bool IsDue { get; set; }

        public bool FailsToStop { get; set; }

        public bool CanExecute => true;

        public bool CompleteSuccessfully { get; private set; }

        public void Initialize(IReadOnlySet<int> completedTutorials) => (_run, CompleteSuccessfully) = (new(), false);

        public bool CheckPrerequisites() => IsDue;

        public Task Start(CancellationToken token = default)
        {
            var run = _run;
            token.Register(() => run.TrySetResult());
            return run.Task;
        }

        public void Finish()
        {
            CompleteSuccessfully = true;
            _run.SetResult();
        }

        public void Break(Exception? problem)
        {
            if (problem is null)
            {
                _run.SetResult();
            }
            else
            {
                _run.SetException(problem);
            }
        }

        public void Stop()
        {
            if (FailsToStop)
            {
                throw new InvalidOperationException("can't stop");
            }
        }

        public void SkipStep()
        {
        }
    }

    private sealed class First : Lesson;

    private sealed class Second : Lesson;
}
