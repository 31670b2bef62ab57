/*
 * Turns clicks on the dice window's buttons into the signals the dice rules subscribe to.
 */
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Events.Dice;

public sealed class ChangeDiceMultiplierButtonCommand : SignalWithoutParamsButtonCommand<DiceShooterSignals.ChangeMultiplier>;

/// <summary>
/// Takes the multiplier first, then the bet.
/// </summary>
public sealed class RollDiceButtonCommand : SignalTwoStructButtonCommand<DiceShooterSignals.ThrowDiceRequest, int, int>;
