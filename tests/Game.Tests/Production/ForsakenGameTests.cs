using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Tests.Production.Concerts;

namespace Korvalith.Game.Tests.Production;

/// <summary>The game waits for an answer, and nobody is there.</summary>
public sealed class ForsakenGameTests : IDisposable
{
    private const double Patience = 180;

    private readonly ConcertStage _world = new(balance => balance.Concerts![1]!.ChestId = "concertChest1");

    public ForsakenGameTests() => _world.Earn(100);

    public enum Wait
    {
        Chest,
        Lesson,
    }

    public enum End
    {
        Touch,
        Minimising,
        Kill,
    }

    public void Dispose() => _world.Dispose();

    [Theory]
    [InlineData(Wait.Chest, 8 * 3600, End.Touch)]
    [InlineData(Wait.Chest, 1800, End.Minimising)]
    [InlineData(Wait.Chest, 1800, End.Kill)]
    [InlineData(Wait.Lesson, 1800, End.Touch)]
    [InlineData(Wait.Lesson, 1800, End.Minimising)]
    [InlineData(Wait.Lesson, 1800, End.Kill)]
    public void TimeThatStandsForNobodyIsPaidOnceLikeAnAbsence(Wait wait, int seconds, End end)
    {
        Await(wait);
        var (cash, played) = (_world.Cash, Played);
        var untouched = seconds;
        _world.Game.Stage.Play(seconds, 0.25f);
        if (end == End.Minimising)
        {
            _world.Game.Leave(TimeSpan.FromSeconds(seconds));
            untouched += seconds;
        }
        else if (end == End.Kill)
        {
            _world.KillAndRestart();
        }

        Touch();
        Touch();
        _world.Fire<TimeSignals.UnpauseTimeRequest>();
        _world.Play(0.1);

        // While only the songs stand, the clock goes on until the player is missed, and isn't paid for it.
        var offline = _world.Game.Get<OfflineService>();
        var least = offline.GetOfflineCash(untouched - (wait == Wait.Chest ? Patience : 0) - 1);
        Assert.InRange((_world.Cash - cash).ToDouble(), least.ToDouble(), offline.GetOfflineCash(untouched + 5).ToDouble());
        Assert.InRange(Played - played, untouched - 1, untouched + 5);
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(2)]
    public void AKillSoonAfterTheFirstTouchCostsNotTheNight(double seconds)
    {
        Await(Wait.Chest);
        var cash = _world.Cash;
        _world.Game.Stage.Play(1800, 0.25f);
        var least = _world.Game.Get<OfflineService>().GetOfflineCash(1800 - Patience - 1);
        Touch();
        _world.Play(seconds);
        _world.KillAndRestart();
        _world.Play(0.1);

        Assert.InRange((_world.Cash - cash).ToDouble(), least.ToDouble(), _world.Game.Get<OfflineService>().GetOfflineCash(1805).ToDouble());
    }

    [Fact]
    public void WhoeverTouchesTheGameNowAndThenIsThere()
    {
        Await(Wait.Lesson);
        var (cash, played) = (_world.Cash, Played);
        for (var minute = 0; minute < 10; minute += 2)
        {
            _world.Play(120);
            Touch();
        }

        Assert.Equal((cash, played), (_world.Cash, Played));
    }

    private long Played => _world.Game.Get<TimeService>().GameNowTotalSeconds;

    private void Await(Wait wait)
    {
        if (wait == Wait.Lesson)
        {
            _world.Fire<TimeSignals.PauseTimeRequest>();
            return;
        }

        _world.Win();
        _world.Play(ConcertStage.End + ConcertStage.Fade + 0.1);
        _world.Win();
        _world.Play(8);
        Assert.Equal((ConcertState.Completed, 1), (_world.Concerts.CurrentConcertState, _world.Concerts.ConcertLevel));
    }

    private void Touch()
    {
        _world.Game.Stage.Pointers.Press(default);
        _world.Play(0.1);
        _world.Game.Stage.Pointers.Release(default);
        _world.Play(0.1);
    }
}
