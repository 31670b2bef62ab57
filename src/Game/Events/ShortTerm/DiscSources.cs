/*
 * Pays discs into the running challenge when the player upgrades instruments or managers or
 * records songs. The base rule subscribes to one signal type in Initialize, checks phase and
 * challenge type, and only then asks the derived rule for an amount. The derived rules look up
 * their rates in registries, and the song rule also carries a fraction over from song to song.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Studios;

namespace Korvalith.Game.Events.ShortTerm;

/// <summary>Turns what the player does into discs while a challenge asks for it.</summary>
public abstract class BaseSTDiscSourceRule<TSignal>(SignalBus signals, STEventService service) : IGameRule, IInitializable
    where TSignal : class
{
    protected abstract ChallengeType ChallengeType { get; }

    public void Initialize() => signals.Subscribe<TSignal>(signal =>
    {
        // The amount is worked out last on purpose: a song made outside the active phase, or
        // during another type of challenge, must not reach the song rule's buffer.
        if (service.IsEventActivePhase && service.ActiveChallengeType == ChallengeType && CalculateDisksToAdd(signal) is var discs && discs > Currency.Zero)
        {
            service.AddDiscs(discs);
        }
    });

    protected abstract Currency CalculateDisksToAdd(TSignal signal);
}

/// <summary>Discs for each level milestone that an upgrade passes.</summary>
public sealed class STEventUpgradeInstrumentsDiscSourceRule(
    SignalBus signals, STEventService service, STEventUpgradeInstrumentsDiscSourceSettingsRegistry sources, InstrumentInventory instruments)
    : BaseSTDiscSourceRule<InstrumentSignals.LevelUpgraded>(signals, service)
{
    protected override ChallengeType ChallengeType => ChallengeType.UpgradeInstruments;

    protected override Currency CalculateDisksToAdd(InstrumentSignals.LevelUpgraded signal)
    {
        var sum = Currency.Zero;
        // Missing settings, an empty table or an unknown instrument give zero. The length check
        // also keeps discs.Length - 1 from becoming a negative index below.
        if (sources.GetById(signal.InstrumentId)?.DiscsPerMilestone is { Length: > 0 } discs && instruments.GetModelById(signal.InstrumentId) is { } instrument)
        {
            // One upgrade can pass several milestones. Going from 2 to 4 adds the entries 2 and 3;
            // with a table of three, index 3 falls back to the last entry, 2.
            for (var milestone = instrument.PreviousMilstonesAmount; milestone < instrument.PassedMilstonesAmount; milestone++)
            {
                sum += new Currency(discs[Math.Min(milestone, discs.Length - 1)]);
            }
        }

        return sum;
    }
}

/// <summary>Discs for each level that a manager rises.</summary>
public sealed class STEventUpgradeManagersDiscSourceRule(SignalBus signals, STEventService service, STEventUpgradeManagersDiscSourceSettingsRegistry sources)
    : BaseSTDiscSourceRule<ManagerSignals.LevelUpgraded>(signals, service)
{
    protected override ChallengeType ChallengeType => ChallengeType.UpgradeManagers;

    protected override Currency CalculateDisksToAdd(ManagerSignals.LevelUpgraded signal)
    {
        var levels = sources.GetById(signal.Param)?.DiscsForLevel ?? [];
        var sum = Currency.Zero;
        // The index is the level that the manager rises from: going from 1 to 3 adds levels[1] and
        // levels[2]. Levels past the end of the table pay nothing, whereas the milestones above
        // repeat their last entry.
        for (var level = Math.Max(0, signal.OldLevel); level < Math.Min(signal.NewLevel, levels.Length); level++)
        {
            sum += levels[level];
        }

        return sum;
    }
}

/// <summary>Discs for songs; parts of a disc wait for the next song.</summary>
public sealed class STEventRecordSongsDiscSourceRule(
    SignalBus signals, STEventService service, STEventRecordSongsDiscSourceSettingsRegistry sources, ConcertService concerts)
    : BaseSTDiscSourceRule<StudioSignals.SongCreated>(signals, service)
{
    /// <summary>
    /// The part of a disc that is earned but not yet paid out.
    /// </summary>
    private double _diskBuffer;

    protected override ChallengeType ChallengeType => ChallengeType.RecordSongs;

    protected override Currency CalculateDisksToAdd(StudioSignals.SongCreated signal)
    {
        // A concert without settings of its own takes the rate of the last item in the registry;
        // an empty registry adds 0.
        _diskBuffer += (float)((sources.GetById(concerts.CurrentConcertId) ?? sources.GetItems().LastOrDefault())?.DiscsPerSong ?? 0);
        if (_diskBuffer <= 1)
        {
            return Currency.Zero;
        }

        // Whole discs go out and the rest stays. At 0.75 a song, the second song brings the buffer
        // to 1.5, pays 1 and leaves 0.5; the third makes 1.25, pays 1 and leaves 0.25.
        var whole = Math.Floor(_diskBuffer);
        _diskBuffer -= whole;
        return new Currency(whole);
    }
}
