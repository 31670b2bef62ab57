namespace Korvalith.Engine.Audio.Synth;

/// <summary>The shape of a mouth: its three resonances in hertz, how much voice and hiss it lets out, and for how long.</summary>
/// <param name="Seconds">0 for a vowel, which lasts as long as its note.</param>
internal sealed record Phoneme(float First, float Second, float Third, float Voice, float Hiss, float HissHertz, float Seconds)
{
    /// <summary>Syllables are written by ear, a letter for a sound; "c" is the sound of "shop", "q" that of "uh".</summary>
    private static readonly Dictionary<char, Phoneme> ByLetter = new()
    {
        ['a'] = new(760, 1180, 2500, 1, 0, 0, 0),
        ['e'] = new(540, 1800, 2500, 1, 0, 0, 0),
        ['i'] = new(300, 2200, 2950, 0.9f, 0, 0, 0),
        ['o'] = new(500, 880, 2450, 1, 0, 0, 0),
        ['u'] = new(330, 850, 2300, 0.95f, 0, 0, 0),
        ['q'] = new(620, 1250, 2450, 1, 0, 0, 0),
        ['m'] = new(260, 950, 2200, 0.35f, 0, 0, 0.07f),
        ['n'] = new(270, 1600, 2600, 0.35f, 0, 0, 0.06f),
        ['l'] = new(360, 1150, 2700, 0.55f, 0, 0, 0.06f),
        ['r'] = new(420, 1150, 1650, 0.6f, 0, 0, 0.06f),
        ['w'] = new(300, 620, 2200, 0.55f, 0, 0, 0.06f),
        ['y'] = new(270, 2250, 3000, 0.55f, 0, 0, 0.06f),
        ['b'] = new(220, 800, 2200, 0.1f, 0, 0, 0.05f),
        ['d'] = new(220, 1750, 2650, 0.1f, 0.05f, 3500, 0.045f),
        ['g'] = new(220, 2000, 2400, 0.1f, 0.06f, 2200, 0.05f),
        ['p'] = new(350, 800, 2200, 0, 0.12f, 900, 0.05f),
        ['t'] = new(350, 1750, 2650, 0, 0.3f, 4500, 0.045f),
        ['k'] = new(350, 1900, 2400, 0, 0.25f, 2000, 0.05f),
        ['s'] = new(350, 1700, 2600, 0, 0.3f, 6500, 0.09f),
        ['c'] = new(350, 1800, 2500, 0, 0.35f, 3000, 0.09f),
        ['f'] = new(350, 1000, 2300, 0, 0.12f, 5500, 0.07f),
        ['h'] = new(600, 1300, 2500, 0, 0.12f, 1500, 0.05f),
        ['v'] = new(250, 1100, 2300, 0.35f, 0.06f, 5000, 0.05f),
        ['z'] = new(260, 1700, 2600, 0.35f, 0.15f, 6000, 0.07f),
    };

    public bool IsVowel => Seconds == 0;

    public static Phoneme[] Spell(string syllable) =>
        [.. syllable.Select(letter => ByLetter.GetValueOrDefault(letter) ?? throw new FormatException($"Nobody can sing the letter \"{letter}\" of \"{syllable}\"."))];
}
