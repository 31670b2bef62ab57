/*
 * Checks what a player gets for time spent away: offline cash, the greeting window, and effects
 * that run out. The constructor sets up one instrument with a known income and an empty wallet, so
 * that cash can be compared with seconds times PerSecond. A test then either closes the game and
 * goes on with the harness that Restart returns, or calls Leave and stays in the same one.
 * Services belong to one harness and must be fetched again from _game after a restart. Expected
 * amounts are ranges because the game also runs for a moment around the absence.
 */
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Production;

public sealed class TimeAwayTests : IDisposable
{
    // 100 Cash a second at level 100 with no other bonus.
    private const int PerSecond = 100_000;

    private GameHarness _game = new GameHarness(balance =>
    {
        balance.Instruments![0].LevelBonus = [];

        // No song ends during a test.
        balance.Song!.SongMaxSeconds = 100_000;
        // Hours count from the start of the absence, and Divider multiplies the income. Ten hours
        // away pay 2 h at 1 plus the next 6 h at 0.5, which makes 5 h; time after the eighth hour
        // pays nothing.
        balance.General!.OfflineSettings = [new OfflineSettings { OfflineHours = 2, Divider = 1 }, new OfflineSettings { OfflineHours = 8, Divider = 0.5f }];
    }).Start();

    public TimeAwayTests()
    {
        _game.Get<InstrumentInventory>().CreateModelById("ins1st1")!.SetInitialState(100);
        // Removes the starting cash. The instrument's live income stays out of the wallet while
        // the song lasts, so later cash comes from the absence.
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Cash, Currency.Zero);
        _game.Play(12);
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(10, 0)]
    [InlineData(600, 600)]
    [InlineData(10 * 3600, 5 * 3600)]
    [InlineData(100 * 3600, 5 * 3600)]
    public void AClosedGamePaysForTheTimeSinceItsLastSave(int secondsAway, int secondsPaid)
    {
        _game.Device.Pause(true);
        _game.Play(0.2);
        var played = _game.Get<TimeService>().GameNowTotalSeconds;
        _game = _game.Restart(TimeSpan.FromSeconds(secondsAway));
        _game.Play(0.1);
        Assert.InRange(Cash, (long)secondsPaid * PerSecond, (secondsPaid + 2L) * PerSecond);
        // Ten seconds away are too short to count: nothing is paid and the game clock does not
        // jump ahead. In the paid rows the clock moves by the whole absence, even where the pay is
        // capped.
        Assert.Equal(secondsPaid > 0, _game.Get<TimeService>().GameNowTotalSeconds >= played + secondsAway);
    }

    [Fact]
    public void WhatWasEarnedUntilTheLastMomentIsSaved()
    {
        _game.Play(3.3);
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, new Currency(77));
        // Pausing the device is what gets the 77 saved; it was set only a moment before the game
        // closes.
        _game.Device.Pause(true);
        _game.Play(0.1);
        _game = _game.Restart();
        Assert.Equal(new Currency(77), _game.Get<CurrencyService>().GetCurrency(CurrencyType.Hard));
    }

    [Fact]
    public void ManagersEarnFromTheSongsWhileTheGameIsClosedToo()
    {
        var slots = _game.Get<ManagerSlotService>();
        _game.Get<ManagerInventory>().CreateModelById("m6");
        slots.SetManagerToSlot("st1", 0, "m6");
        _game.Play(0.2);
        var expected = _game.Get<OfflineService>().GetOfflineCash(600);
        // Without this check the test could pass with a manager who earns nothing.
        Assert.NotEqual(Currency.Zero, slots.GetOfflineCash(600));
        _game.Device.Pause(true);
        _game = _game.Restart(TimeSpan.FromSeconds(600));
        // The upper limit allows 1% more, about 6 of the 600 seconds, for time that passes around
        // the restart.
        Assert.InRange(_game.Get<OfflineService>().LastOfflineIncome.Value, expected.Value, (expected * 1.01).Value);
    }

    [Fact]
    public void EachAbsenceIsPaidOnceHoweverAlikeTheyAre()
    {
        _game.Leave(TimeSpan.FromSeconds(600));
        _game.Play(1);
        Assert.InRange(Cash, 600 * PerSecond, 601 * PerSecond);
        // The same length again on purpose: a second absence must be paid even though its numbers
        // equal the first, giving 1200 seconds in total.
        _game.Leave(TimeSpan.FromSeconds(600));
        _game.Play(1);
        Assert.InRange(Cash, 1200 * PerSecond, 1202 * PerSecond);
        Assert.Empty(_game.Problems);
    }

    [Fact]
    public void TheGreetingIsForTheTimeThatItWasMadeFor()
    {
        _game.Device.Pause(true);
        _game = _game.Restart(TimeSpan.FromHours(8));
        _game.Play(0.2);
        var earned = _game.Get<OfflineService>().LastOfflineIncome;
        // A second, shorter absence comes before the greeting is checked. It must replace neither
        // the income of the 8 hours nor the 28,800 seconds they are greeted for.
        _game.Leave(TimeSpan.FromMinutes(5));
        _game.Play(3);

        Assert.True(_game.Get<IViewController>().IsViewShowing(typeof(OfflineRoyaltiesPresenter)));
        Assert.Equal(earned, _game.Get<OfflineService>().LastOfflineIncome);
        Assert.InRange(_game.Get<OfflineService>().GreetedSeconds, 8 * 3600, (8 * 3600) + 10);
    }

    [Fact]
    public void ANewLabelIsNotGreetedForTheOldOne()
    {
        _game.Device.Pause(true);
        _game = _game.Restart(TimeSpan.FromHours(8));
        _game.Play(0.2);
        _game.Signals.Fire<PrestigeSignals.PrestigeResetRequest>();
        // Three seconds are enough for the window to show in the greeting test, so its absence
        // here is due to the reset.
        _game.Play(3);

        Assert.False(_game.Get<IViewController>().IsViewShowing(typeof(OfflineRoyaltiesPresenter)));
    }

    [Fact]
    public void BoostsRunOutWhileThePlayerIsAwayAndWheelBonusesGrowOnce()
    {
        var effects = _game.Get<TemporaryEffectInventory>();
        for (var i = 0; i < 3; i++)
        {
            _game.Signals.Fire(new TemporaryEffectSignals.AddTemporaryEffect { Param = "wheelDouble" });
            _game.Signals.Fire(new TemporaryEffectSignals.AddTemporaryEffect { Param = "newLabelBoost", CustomExtendDuration = 100 });
        }

        Assert.Equal([1800, 2000], effects.Models.Select(effect => effect.RemainTime.CurrentValue));
        _game.Play(6);
        _game = _game.Restart(TimeSpan.FromSeconds(1900));
        _game.Play(1.1);
        // The effect with 1800 seconds left ends during the 1900 away. The other keeps about 2000
        // - 6 - 1900 - 1.1 = 92.9 seconds.
        Assert.InRange(Assert.Single(_game.Get<TemporaryEffectInventory>().Models).RemainTime.CurrentValue, 90, 100);
    }

    private long Cash => (long)_game.Get<CurrencyService>().GetCurrency(CurrencyType.Cash).Value;
}
