/*
 * Runs after each LevelUpgraded signal and compares the milestone counts that the model kept from
 * before and after its latest change of level. If they differ, it collects the newly reached
 * bonuses, checks them against the registry and announces them.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Ui.Effects;

namespace Korvalith.Game.Production.Instruments;

/// <summary>Announces the bonuses of the milestones that an upgrade passed, all at once.</summary>
public sealed class UnlockInstrumentBonusRule(SignalBus signals, InstrumentInventory instruments, InstrumentBonusesRegistry table) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<InstrumentSignals.LevelUpgraded>(upgrade => Unlock(upgrade.InstrumentId));

    private void Unlock(string id)
    {
        if (instruments.GetModelById(id) is not { } instrument)
        {
            new Log().Instruments(id).Custom(" no model").PrintError();
            return;
        }

        if (instrument.PassedMilstonesAmount == instrument.PreviousMilstonesAmount)
        {
            return;
        }

        // With milestones at 10, 25 and 50, a jump from level 8 to 30 has 10 as the first one not
        // passed before, so 10 and 25 are announced together.
        LevelBonus[] unlocked = [.. instrument.AcquiredBonuses.Where(bonus => bonus.BonusLevel >= instrument.PreviousMilstoneBonusLevel)];
        // A single id that the registry lacks holds back the whole announcement, effect included.
        if (Array.Find(unlocked, bonus => table.GetById(bonus.BonusId) is null) is { } missing)
        {
            new Log().Custom($"Instrument bonus settings <{missing.BonusId}> doesn't exist in instrument <{id}>!").PrintError(assert: true);
        }
        else
        {
            signals.RunEffectCashRain();
            if (unlocked.Length > 0)
            {
                signals.Fire(new InstrumentSignals.BonusUnlocked(id, unlocked));
            }
        }
    }
}
