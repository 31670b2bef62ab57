using System.Globalization;

namespace Korvalith.Engine.Audio.Synth;

/// <summary>A sound at a place in the score; places and lengths are in beats.</summary>
internal readonly record struct Note(double Start, double Length, float Pitch, float Velocity, float? GlideFrom, string? Syllable, int ChordIndex);

/// <summary>
/// Reads a line of notation. Bars are parted by "|"; the entries of a bar share it evenly.
/// A bar of nothing but "X", "x", "o" and "." is a row of hits: loud, normal, soft, rest.
/// Otherwise entries are parted by spaces: "." rests, "-" holds on, and a note is "f#3", "d3+a3" or the name of a
/// chord, after it "!" for loud or "?" for soft and ":yo" for a sung syllable; a leading "~" glides from the last note.
/// </summary>
internal sealed class Notation(IReadOnlyDictionary<string, string> chords)
{
    public const int BeatsPerBar = 4;

    private const float Loud = 1, Normal = 0.8f, Soft = 0.45f;
    private const float HitPitch = 60;

    public static int CountBars(string line) => line.Count(letter => letter == '|') + 1;

    /// <summary>Repeats the line until the given number of bars is full.</summary>
    public List<Note> Read(string line, int bars)
    {
        var notes = new List<Note>();
        var written = line.Split('|');
        for (var bar = 0; bar < bars; bar++)
        {
            var text = written[bar % written.Length].Trim();
            if (text.All(letter => "Xxo. ".Contains(letter)))
            {
                AddHits(notes, text.Replace(" ", ""), bar * BeatsPerBar);
            }
            else
            {
                AddEntries(notes, text.Split(' ', StringSplitOptions.RemoveEmptyEntries), bar * BeatsPerBar);
            }
        }

        return notes;
    }

    private static void AddHits(List<Note> notes, string hits, double start)
    {
        var step = (double)BeatsPerBar / hits.Length;
        for (var i = 0; i < hits.Length; i++)
        {
            if (hits[i] != '.')
            {
                notes.Add(new Note(start + i * step, step, HitPitch, hits[i] switch { 'X' => Loud, 'x' => Normal, _ => Soft }, null, null, 0));
            }
        }
    }

    private void AddEntries(List<Note> notes, string[] entries, double start)
    {
        var step = (double)BeatsPerBar / entries.Length;
        for (var i = 0; i < entries.Length; i++)
        {
            if (entries[i] == "-")
            {
                HoldLast(notes, step);
            }
            else if (entries[i] != ".")
            {
                AddNotes(notes, entries[i], start + i * step, step);
            }
        }
    }

    private static void HoldLast(List<Note> notes, double step)
    {
        if (notes.Count == 0)
        {
            throw new FormatException("\"-\" has no note to hold on to.");
        }

        var start = notes[^1].Start;
        for (var i = notes.Count - 1; i >= 0 && notes[i].Start == start; i--)
        {
            notes[i] = notes[i] with { Length = notes[i].Length + step };
        }
    }

    private void AddNotes(List<Note> notes, string entry, double start, double length)
    {
        var parts = entry.TrimStart('~').Split(':');
        var name = parts[0].TrimEnd('!', '?');
        var velocity = parts[0][^1] switch { '!' => Loud, '?' => Soft, _ => Normal };
        float? from = entry[0] == '~' && notes.Count > 0 ? notes[^1].Pitch : null;

        var pitches = chords.GetValueOrDefault(name, name).Split('+', ' ');
        for (var i = 0; i < pitches.Length; i++)
        {
            notes.Add(new Note(start, length, ReadPitch(pitches[i]), velocity, from, parts.ElementAtOrDefault(1), i));
        }
    }

    /// <summary>"c4" is 60, "a4" is 69.</summary>
    private static float ReadPitch(string name)
    {
        var step = name.Length < 2 ? -1 : "c.d.ef.g.a.b".IndexOf(name[0]);
        var shift = step >= 0 ? name[1] switch { '#' => 1, 'b' => -1, _ => 0 } : 0;
        if (step < 0 || name[0] == '.' || !int.TryParse(name.AsSpan(shift == 0 ? 1 : 2), CultureInfo.InvariantCulture, out var octave))
        {
            throw new FormatException($"\"{name}\" is neither a note nor a chord of this score.");
        }

        return 12 * (octave + 1) + step + shift;
    }
}
