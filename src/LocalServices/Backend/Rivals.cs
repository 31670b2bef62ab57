using System.Text.Json;
using Korvalith.Game.Data.Types;

namespace Korvalith.LocalServices.Backend;

/// <summary>The others on a board. Places and final scores follow from the board's name, so they are the same at every look.</summary>
internal static class Rivals
{
    private static readonly (string Name, AvatarType Face)[] People =
    [
        ("LilComet", AvatarType.MaleBlack), ("DiscoDuke", AvatarType.MaleBlack), ("QueenVinyl", AvatarType.FemaleBlack), ("MCWalnut", AvatarType.MaleWhite),
        ("DJPickle", AvatarType.MaleWhite), ("NovaBeat", AvatarType.FemaleWhite), ("SirLoop", AvatarType.MaleBlack), ("MissTreble", AvatarType.FemaleWhite),
        ("OldSkoolOtto", AvatarType.MaleWhite), ("BassFox", AvatarType.FemaleBlack), ("KidReverb", AvatarType.MaleBlack), ("LadyKazoo", AvatarType.FemaleWhite),
        ("DrSnare", AvatarType.MaleWhite), ("YungBiscuit", AvatarType.MaleBlack), ("MellowMax", AvatarType.MaleWhite), ("CaptainHook", AvatarType.MaleWhite),
        ("TinyAmp", AvatarType.FemaleBlack), ("Rhymebird", AvatarType.FemaleWhite), ("GrandmaFlow", AvatarType.FemaleBlack), ("ZigZag", AvatarType.MaleBlack),
        ("EchoEmma", AvatarType.FemaleWhite), ("LoFiLeo", AvatarType.MaleWhite), ("PixelPia", AvatarType.FemaleWhite), ("TurboToad", AvatarType.MaleBlack),
        ("VelvetVic", AvatarType.MaleBlack), ("SlyCactus", AvatarType.MaleWhite), ("MoonMarlow", AvatarType.FemaleBlack), ("HotWaffle", AvatarType.FemaleBlack),
        ("JazzyJune", AvatarType.FemaleBlack), ("CrateDigger", AvatarType.MaleBlack),
    ];

    /// <param name="board">Decides who takes part.</param>
    /// <param name="lowest">The weakest rival's score at the end.</param>
    /// <param name="highest">The strongest rival's score at the end.</param>
    /// <param name="elapsed">How far the rivals have come, from 0 to 1.</param>
    public static IEnumerable<ScoreEntry> Of(string board, double lowest, double highest, double elapsed)
    {
        var random = Chance.For(board);
        var people = People.ToArray();
        random.Shuffle(people);
        return people.Select((person, place) =>
        {
            var final = lowest * Math.Pow(highest / lowest, 1 - place / (people.Length - 1.0));
            var pace = 0.6 + 0.8 * random.NextDouble();
            var score = (int)(final * Math.Pow(elapsed, pace));
            var card = new { person.Name, AvatarType = (int)person.Face, AvatarItemIds = Array.Empty<string>(), Score = Parts(score) };
            return new ScoreEntry($"rival-{person.Name}", score, JsonSerializer.Serialize(card));
        }).ToArray();
    }

    private static object Parts(int score) =>
        new { ConcertScore = score - score / 2 - score / 5 - score / 10, ManagerScore = score / 2, PrestigeScore = score / 5, AvatarItemScore = score / 10 };
}

internal sealed record ScoreEntry(string Id, long Score, string UserData);
