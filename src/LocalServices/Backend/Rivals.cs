using System.Text.Json;

namespace Korvalith.LocalServices.Backend;

/// <summary>The others on a board. Names, looks and final scores follow from the board's name, so they are the same at every look.</summary>
internal static class Rivals
{
    private static readonly string[] Names =
    [
        "LilComet", "BigTempo", "QueenVinyl", "MCWalnut", "DJPickle", "NovaBeat", "SirLoop", "MissTreble", "OldSkoolOtto", "BassFox",
        "KidReverb", "LadyKazoo", "DrSnare", "YungBiscuit", "MellowMax", "CaptainHook", "TinyAmp", "Rhymebird", "GrandmaFlow", "ZigZag",
        "EchoEmma", "LoFiLeo", "PixelPia", "TurboToad", "VelvetVic", "SlyCactus", "MoonMarlow", "HotWaffle", "JazzyJune", "CrateDigger",
    ];

    /// <param name="board">Decides who takes part.</param>
    /// <param name="lowest">The weakest rival's score at the end.</param>
    /// <param name="highest">The strongest rival's score at the end.</param>
    /// <param name="elapsed">How far the rivals have come, from 0 to 1.</param>
    public static IEnumerable<ScoreEntry> Of(string board, double lowest, double highest, double elapsed)
    {
        var random = Chance.For(board);
        var names = Names.ToArray();
        random.Shuffle(names);
        return names.Select((name, place) =>
        {
            var final = lowest * Math.Pow(highest / lowest, 1 - place / (names.Length - 1.0));
            var pace = 0.6 + 0.8 * random.NextDouble();
            var score = (int)(final * Math.Pow(elapsed, pace));
            var card = new { Name = name, AvatarType = random.Next(1, 5), AvatarItemIds = Array.Empty<string>(), Score = Parts(score) };
            return new ScoreEntry($"rival-{name}", score, JsonSerializer.Serialize(card));
        }).ToArray();
    }

    private static object Parts(int score) =>
        new { ConcertScore = score - score / 2 - score / 5 - score / 10, ManagerScore = score / 2, PrestigeScore = score / 5, AvatarItemScore = score / 10 };
}

internal sealed record ScoreEntry(string Id, long Score, string UserData);
