namespace Korvalith.LocalServices.Backend;

/// <summary>The short events' boards: one challenge follows the other without a gap, the same for everybody who looks.</summary>
internal sealed class EventCalendar(TimeProvider clock, string[] challenges)
{
    private static readonly TimeSpan Length = TimeSpan.FromDays(3);

    // On the last day the places stand, and are rewarded.
    private static readonly TimeSpan Contest = TimeSpan.FromDays(2);

    private long CurrentIndex => clock.GetUtcNow().Ticks / Length.Ticks;

    public Event Current => At(CurrentIndex);

    public IEnumerable<Event> Around => [At(CurrentIndex - 1), Current, At(CurrentIndex + 1)];

    private Event At(long index) =>
        new($"{challenges[index % challenges.Length]}_{index}", new DateTime(index * Length.Ticks, DateTimeKind.Utc), new DateTime((index + 1) * Length.Ticks, DateTimeKind.Utc));

    internal sealed record Event(string Name, DateTime Started, DateTime Finished)
    {
        /// <summary>How much of the contest lies behind, from 0 to 1.</summary>
        public double Elapsed(DateTimeOffset now) => Math.Clamp((now.UtcDateTime - Started) / Contest, 0, 1);
    }
}
