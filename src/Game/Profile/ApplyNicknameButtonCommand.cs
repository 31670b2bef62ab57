/*
 * Ties a button to the nickname request, with a string as parameter.
 */
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Profile;

public sealed class ApplyNicknameButtonCommand : SignalClassParamButtonCommand<PlayerSignals.ApplyNicknameRequest, string>;
