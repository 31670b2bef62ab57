/*
 * Defines the goals about concerts and songs, each as a count and a stream that tells
 * AbstractCondition when to measure it again. The concert goals share BaseConcertCondition, which
 * turns the count into a Currency and listens for ConcertUpdated.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Songs;
using R3;

namespace Korvalith.Game.Progression.Conditions;

public abstract class BaseConcertCondition(
    GoalTypes goalType, Func<IReadOnlyCollection<string>, int> measure, SignalBus signals, bool countsPast = false)
    : AbstractCondition(
        goalType,
        ids => new Currency(measure(ids)),
        signals.GetStream<ConcertSignals.ConcertUpdated>().AsUnitObservable(),
        countsPast);

public sealed class FinishConcertTimesCondition(ConcertService concerts, SignalBus signals)
    : BaseConcertCondition(GoalTypes.ConcertFinish, _ => concerts.ConcertsPassed, signals);

/// <summary>Every concert ends an album.</summary>
public sealed class FinishAlbumTimesCondition(ConcertService concerts, SignalBus signals)
    : BaseConcertCondition(GoalTypes.AlbumFinish, _ => concerts.ConcertsPassed, signals);

/// <summary>
/// Counts from when the goal is set: with 12 completed concerts then and 13 now, the progress is 1.
/// </summary>
public sealed class FinishNewConcertTimesCondition(ConcertService concerts, SignalBus signals)
    : BaseConcertCondition(GoalTypes.NewConcertFinish, _ => concerts.CompletedConcertsCount(), signals);

/// <summary>
/// The only one here to use the target ids and to count the past, so a concert won before the goal
/// was set counts at once.
/// </summary>
public sealed class WinSpecificConcertCondition(ConcertService concerts, SignalBus signals)
    : BaseConcertCondition(GoalTypes.WinSpecificConcert, concerts.CompletedConcertsCount, signals, countsPast: true);

public sealed class FinishSongTimesCondition(SongService songs)
    : AbstractCondition(GoalTypes.SongFinish, _ => new Currency(songs.SongsCreated.CurrentValue), songs.SongsCreated.AsUnitObservable());
