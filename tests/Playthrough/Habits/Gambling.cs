/*
 * Uses up the free attempts first, then collects what they won, and turns to the wheel when the
 * casino has nothing to do. Games are started by signal without opening their windows, whereas
 * winnings are fetched through the buttons. Both halves wait until their own lesson has been
 * passed.
 */
using Korvalith.Engine;
using Korvalith.Engine.Composition;
using Korvalith.Game.Events.Casino;
using Korvalith.Game.Events.Dice;
using Korvalith.Game.Events.Slots;
using Korvalith.Game.Events.Wheel;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Playthrough.Habits;

/// <summary>Plays the casino's free games, slots and dice by turns, takes the winnings, and spins the wheel for an ad. Never bets gold.</summary>
internal sealed class Gambling(IContainer game, Hands hands, Watching ads, Diary diary) : IHabit
{
    private readonly SignalBus _signals = game.Resolve<SignalBus>();
    private readonly IViewController _views = game.Resolve<IViewController>();
    private readonly ITutorials _lessons = game.Resolve<ITutorials>();
    private readonly SlotMachineService _slots = game.Resolve<SlotMachineService>();
    private readonly DiceShooterService _dice = game.Resolve<DiceShooterService>();
    private readonly DailyFreeCasinoAttemptsService _attempts = game.Resolve<DailyFreeCasinoAttemptsService>();
    private readonly TemporaryEffectInventory _effects = game.Resolve<TemporaryEffectInventory>();

    public bool Act() => hands.AreFree
        && ((_lessons.IsTutorialPassed<TutorialCasino>() && Play()) || (_lessons.IsTutorialPassed<TutorialWheelOfFortune>() && SpinWheel()));

    private bool Play()
    {
        // Free spins go first. After that the parity of the attempts left picks the game: with 3
        // left it spins the slots, with 2 it throws the dice.
        if (_slots.FreeSpinsEnabled.Value > 0 || _attempts.FreeAttemptsLeft.Value % 2 == 1)
        {
            _signals.Fire(new SlotMachineSignals.SpinRequest { Param = 1 });
        }
        else if (_attempts.FreeAttemptsLeft.Value > 0)
        {
            _signals.Fire(new DiceShooterSignals.ThrowDiceRequest { Param = 1, Param1 = SharedRandom.Range(1, 7) });
        }
        else if (_dice.AccumulatedRewards.Count > 0)
        {
            // Reached only with no free spins and no attempts left, so the winnings pile up until
            // then. The dice are emptied before the slots.
            return Collect("the winnings of the dice", $"won {_dice.GetAggregateReward()!.RewardGain} gold with the dice", "Opendice", "Collect");
        }
        else if (_slots.RewardItems.Count > 0)
        {
            return Collect("the winnings of the slot machine", $"won at the slot machine: {string.Join(", ", _slots.RewardItems)}", "Openslots", "Chest");
        }
        else
        {
            return false;
        }

        return true;
    }

    /// <summary>
    /// The news is put together by the caller before the fetch, while the rewards can still be
    /// read, but it goes into the diary only if the fetch succeeds.
    /// </summary>
    private bool Collect(string what, string news, string game, string button)
    {
        if (!hands.Fetch(what, "Studio", nameof(QuibbyLandEntryPresenter), game, button))
        {
            return false;
        }

        diary.Write(news);
        return true;
    }

    private bool SpinWheel()
    {
        // Any temporary effect that is running puts the wheel off.
        if (_effects.Any || !ads.IsInTheMood)
        {
            return false;
        }

        // Opens the window and no more; Answering then finds it in the way and presses its ad
        // button.
        _views.ShowView<WheelOfFortuneWindowPresenter>();
        return true;
    }
}
