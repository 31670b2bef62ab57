using Korvalith.Engine.Composition;
using Korvalith.Game.Events.Casino;
using Korvalith.Game.Events.Slots;
using Korvalith.Game.Events.Wheel;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Playthrough.Habits;

/// <summary>Plays the casino's free games, empties its chest, and watches an ad for the wheel now and then. Never bets gold.</summary>
internal sealed class Gambling(IContainer game, Diary diary) : IHabit
{
    private static readonly TimeSpan BetweenAds = TimeSpan.FromMinutes(20);

    private readonly SignalBus _signals = game.Resolve<SignalBus>();
    private readonly IViewController _views = game.Resolve<IViewController>();
    private readonly ITutorials _lessons = game.Resolve<ITutorials>();
    private readonly SlotMachineService _slots = game.Resolve<SlotMachineService>();
    private readonly DailyFreeCasinoAttemptsService _attempts = game.Resolve<DailyFreeCasinoAttemptsService>();
    private readonly TemporaryEffectInventory _effects = game.Resolve<TemporaryEffectInventory>();
    private TimeSpan? _lastAd;

    public bool Act()
    {
        if (!_views.AllViewsAreClosed(ViewType.Window))
        {
            return false;
        }

        return (_lessons.IsTutorialPassed<TutorialCasino>() && PlaySlots()) || (_lessons.IsTutorialPassed<TutorialWheelOfFortune>() && SpinWheel());
    }

    private bool PlaySlots()
    {
        if (_slots.FreeSpinsEnabled.Value + _attempts.FreeAttemptsLeft.Value > 0)
        {
            _signals.Fire(new SlotMachineSignals.SpinRequest { Param = 1 });
            return true;
        }

        if (_slots.RewardItems.Count == 0)
        {
            return false;
        }

        diary.Write($"won at the slot machine: {string.Join(", ", _slots.RewardItems)}");
        _signals.Fire<SlotMachineSignals.OpenRewardsChestRequest>();
        return true;
    }

    private bool SpinWheel()
    {
        if (_effects.Any || (_lastAd is { } last && diary.Played - last < BetweenAds))
        {
            return false;
        }

        _lastAd = diary.Played;
        // What the ad pays for, without the ad.
        _signals.Fire<WheelOfFortuneSignals.RunSpinRequest>();
        return true;
    }
}
