/*
 * Reports the standing, result and player's bets of a boxing fight, and takes new bets while
 * betting is open. Calls first look the fight up among those that have begun, then compare its
 * closing time with the clock. The player's bets live in one stored slip that belongs to a single
 * fight. The invented figures are never stored, since they are drawn from generators seeded with
 * the fight's name.
 */
using System.Text.Json;
using Korvalith.Engine.Settings;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Settings;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Data.Utils;

namespace Korvalith.LocalServices.Bets;

/// <summary>
/// Takes bets until a fight of the balance data begins, beside those of an invented crowd. The crowd and the result follow from the
/// fight, so they are the same at every look.
/// </summary>
public sealed class BetOffice(BoxingGameEventSettings[] fights, IPreferences preferences, TimeProvider clock) : IBetOffice
{
    private const string BetsKey = "BoxingBets";

    public ClientMessage.EventStatusData GetStatus(string? fightId) => FindFight(fightId) is { } fight
        ? new() { EventStatus = IsOver(fight) ? EventStatus.Finished : EventStatus.Running, BetsInfos = [.. AllBets(fight)] }
        : new();

    /// <summary>
    /// Draws 0 to 4 mean a win, 5 to 8 a loss and 9 a draw, so the odds are 50, 40 and 10 percent.
    /// The suffix gives the result a seed apart from the crowd's.
    /// </summary>
    public BetOutcome GetResult(string? fightId) => FindFight(fightId) is { } fight && IsOver(fight)
        ? Chance.For(NameOf(fight) + " result").Next(10) switch { < 5 => BetOutcome.Win, < 9 => BetOutcome.Lose, _ => BetOutcome.Draw }
        : BetOutcome.Unknown;

    public ClientMessage.BetData[] GetMadeBets(string? fightId) => FindFight(fightId) is { } fight ? [.. BetsOn(fight)] : [];

    public (bool IsTaken, string Message) Take(ClientMessage.BetData bet)
    {
        if (FindFight(bet.FightId) is not { } fight || IsOver(fight))
        {
            return (false, "Bets are closed");
        }

        var bets = BetsOn(fight);
        if (bets.Any(made => made.Outcome == bet.Outcome))
        {
            return (false, "There is a bet on this outcome already");
        }

        // Replaces the whole slip. If the stored one named another fight, bets is empty here and
        // that fight's bets are dropped.
        preferences.SetString(BetsKey, JsonSerializer.Serialize(new Slip(NameOf(fight), [.. bets, bet])));
        preferences.Flush();
        return (true, "");
    }

    /// <summary>
    /// Seeds the draws and marks the slip, so a fight that returns under its old id at another time
    /// gets a new crowd and starts without bets.
    /// </summary>
    private static string NameOf(BoxingGameEventSettings fight) => $"{fight.Id} {fight.StartTime}";

    /// <summary>One that has begun. Of two with the same id it is the later one.</summary>
    private BoxingGameEventSettings? FindFight(string? id) =>
        fights.Where(fight => fight.Id == id && IsPast(fight.StartTime)).MaxBy(fight => DateOf(fight.StartTime));

    private bool IsOver(BoxingGameEventSettings fight) => IsPast(fight.EndBetsTime);

    /// <summary>
    /// A date that can't be parsed counts as the far future: such a start hides the fight, and such
    /// an end leaves betting open.
    /// </summary>
    private static DateTime DateOf(string time) => GameExtensions.TryParseDateTime(time, out var date) ? date : DateTime.MaxValue;

    private bool IsPast(string time) => DateOf(time) <= clock.GetUtcNow().UtcDateTime;

    private IEnumerable<BetsInfo> AllBets(BoxingGameEventSettings fight)
    {
        var crowd = Chance.For(NameOf(fight));
        var own = BetsOn(fight);
        foreach (var (outcome, most) in new[] { (BetOutcome.Win, 900), (BetOutcome.Lose, 700), (BetOutcome.Draw, 200) })
        {
            // Two draws per outcome come from one generator, so changing their order changes the
            // figures. Win gets 450 to 899 bets; with 500 at a factor of 30 and an own stake of
            // 100, it shows 501 bets and 15100 staked.
            var count = crowd.Next(most / 2, most);
            var stakes = own.Where(bet => bet.Outcome == outcome.ToString()).Select(bet => bet.Amount).ToArray();
            yield return new BetsInfo(outcome, count + stakes.Length, (count * crowd.Next(20, 40)) + stakes.Sum());
        }
    }

    private ClientMessage.BetData[] BetsOn(BoxingGameEventSettings fight) =>
        preferences.GetString(BetsKey) is { Length: > 0 } stored && JsonHelper.Deserialize<Slip>(stored, nameof(BetOffice)) is { Bets: not null } slip && slip.Fight == NameOf(fight)
            ? slip.Bets
            : [];

    private sealed record Slip(string Fight, ClientMessage.BetData[] Bets);
}
