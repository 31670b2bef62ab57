/*
 * Turns notes in beats into played notes in seconds, swinging both start and end so that
 * neighbouring notes still meet.
 */
namespace Korvalith.Engine.Audio.Synth;

/// <summary>Places notes in time: tempo, swing and the small freedoms of a hand.</summary>
internal sealed class ScoreClock(Score score)
{
    private const double Eighth = 0.5;

    public double ToSeconds(double beats) => beats * 60 / score.Tempo;

    public PlayedNote Time(Note note, int sectionStart, Track track, uint number)
    {
        // Seeded by the note's number, so each rendering repeats the same freedoms; the first draw
        // moves the start, the second the velocity.
        var freedom = new NoiseSource(number);
        var start = ToSeconds(sectionStart + Swing(note.Start));
        var end = ToSeconds(sectionStart + Swing(note.Start + note.Length));
        return new PlayedNote(
            start + track.Strum * note.ChordIndex + track.Loose * freedom.Next(),
            (float)(end - start) * track.Gate,
            note.Pitch,
            note.Velocity * (1 + Math.Min(track.Loose * 10, 0.1f) * freedom.Next()),
            note.GlideFrom,
            note.Syllable,
            number);
    }

    /// <summary>
    /// Bends time within each eighth: with Swing 0.66, beat 0.25 moves to 0.33 while 0.5 stays.
    /// </summary>
    private double Swing(double beat)
    {
        var eighth = Math.Floor(beat / Eighth) * Eighth;
        var place = (beat - eighth) / Eighth;
        var swung = place < 0.5 ? place * 2 * score.Swing : score.Swing + (place - 0.5) * 2 * (1 - score.Swing);
        return eighth + swung * Eighth;
    }
}
