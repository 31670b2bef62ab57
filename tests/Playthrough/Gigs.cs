using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Wallet;
using R3;

namespace Korvalith.Playthrough;

/// <summary>Keeps how hard each concert was, for it should be a fight from the second one on.</summary>
internal sealed class Gigs(Diary diary)
{
    private const double TooQuick = 10;

    private static readonly TimeSpan FirstHour = TimeSpan.FromHours(1);

    private readonly List<Gig> _gigs = [];

    /// <summary>Concerts that an earlier label has won repeat themselves without a stage, and don't appear here.</summary>
    public void Follow(IContainer game)
    {
        var signals = game.Resolve<SignalBus>();
        var concerts = game.Resolve<ConcertService>();
        var crew = 0.0;
        signals.Subscribe<ConcertSignals.AnimateConcertState>(state =>
        {
            if (state is { ConcertState: ConcertState.Pending, IsSecondChanceRelatedAnimation: false })
            {
                crew = 0;
            }
        });
        game.Resolve<CurrencyService>().LastEarnedInspiration.Subscribe(hype => crew += concerts.ConcertPassedTime.CurrentValue > 0 ? hype.ToDouble() : 0);
        signals.Subscribe<ConcertSignals.EndConcertRequest>(end =>
        {
            var limit = concerts.CurrentConcertSettings!.ConcertTime;
            var seconds = concerts.ConcertPassedTime.CurrentValue + (concerts.ResetConcertTimeActivated ? limit : 0);
            var target = concerts.TargetConcertProgress.ToDouble();
            var gig = new Gig(
                concerts.ConcertLevel + 1, diary.Played, end.Success, seconds, concerts.CurrentConcertProgress.ToDouble() / target, crew / target * limit / seconds);
            _gigs.Add(gig);
            diary.Write(string.Create(
                CultureInfo.InvariantCulture,
                $"{(gig.IsWon ? "wins" : "loses")} concert {gig.Number} with {gig.Reached:0 %} after {gig.Seconds:0} s, the crew alone is good for {gig.Crew:0 %}"));
        });
    }

    /// <summary>What the first hour was like; concert 1 belongs to the story.</summary>
    public void Summarize(TextWriter output)
    {
        var gigs = _gigs.Where(gig => gig.Number > 1 && gig.Played <= FirstHour).ToArray();
        var wins = gigs.Where(gig => gig.IsWon).ToArray();
        var losses = gigs.Where(gig => !gig.IsWon).ToLookup(gig => gig.Number);
        output.WriteLine();
        output.WriteLine(string.Create(
            CultureInfo.InvariantCulture,
            $"""
            {wins.Length} concerts won in the first hour
            seconds until the first win (15 to 25): median {Median(wins.Select(gig => gig.Seconds)):0}, under {TooQuick} in {Share(wins, gig => gig.Seconds < TooQuick)} (a fifth at most)
            the crew alone is good for (20 to 60 % in most): median {Median(wins.Select(gig => gig.Crew)):0 %}, within that in {Share(wins, gig => gig.Crew is >= 0.2 and <= 0.6)}
            lost before the first win (a sixth to a quarter): {losses.Count} of {gigs.Select(gig => gig.Number).Distinct().Count()}
            """));
        foreach (var concert in losses)
        {
            output.WriteLine($"  concert {concert.Key} with {string.Join(", ", concert.Select(gig => gig.Reached.ToString("0 %", CultureInfo.InvariantCulture)))}");
        }
    }

    private static string Share(Gig[] gigs, Func<Gig, bool> isMeant) => $"{gigs.Count(isMeant)} of {gigs.Length}";

    private static double Median(IEnumerable<double> values) => values.Order().ToArray() is { Length: > 0 } sorted ? sorted[sorted.Length / 2] : 0;

    /// <param name="Number">Counts from 1.</param>
    /// <param name="Played">The time at the game when it ended.</param>
    /// <param name="IsWon">For the first time, as no other is played.</param>
    /// <param name="Seconds">How long it lasted.</param>
    /// <param name="Reached">The share of the hype that it asked for.</param>
    /// <param name="Crew">The share that the managers would reach without a tap.</param>
    private sealed record Gig(int Number, TimeSpan Played, bool IsWon, double Seconds, double Reached, double Crew);
}
