/*
 * Renders one sung syllable, block after block. The constructor spells the syllable into phonemes
 * and gives each an end time; Fill picks the phoneme for the given time and glides voice level,
 * hiss and resonances towards it. A sawtooth with added breath noise then runs through five
 * resonators in series, and separately filtered hiss is added on top. Phase, levels and resonances
 * carry over between calls, so blocks must be filled in time order.
 */
namespace Korvalith.Engine.Audio.Synth;

/// <summary>Sings one syllable: a buzzing throat and some breath through the moving resonances of a mouth.</summary>
internal sealed class SingerOscillator
{
    private const float SecondsToMove = 0.018f;
    private const float VoiceLevel = 1.2f;
    private const float ChestLoss = 0.9f;
    private static readonly float[] UpperResonances = [3500, 4500];
    private static readonly float[] Widths = [80, 100, 140, 220, 280];

    private readonly Singer _singer;
    private readonly (Phoneme Phoneme, float End)[] _timeline;
    private readonly Resonator[] _mouth = new Resonator[5];
    private Resonator _teeth;
    private readonly float[] _resonances;
    private NoiseSource _noise;
    private float _phase;
    private float _chest;
    private float _voice;
    private float _hiss;

    public SingerOscillator(Singer singer, string syllable, float length, uint seed)
    {
        _singer = singer;
        _noise = new NoiseSource(seed);
        _timeline = Place(Phoneme.Spell(syllable), length);
        var first = _timeline[0].Phoneme;
        // Starting at the first phoneme's resonances spares the mouth a glide up from zero.
        _resonances = [first.First, first.Second, first.Third];
    }

    /// <summary>Fills the block; the pitch scoops up to the note and then trembles.</summary>
    public void Fill(Span<float> block, float hertz, float seconds)
    {
        // Past the last end time, Find returns a default entry with a null phoneme, so the last
        // phoneme holds.
        var phoneme = Array.Find(_timeline, entry => seconds < entry.End).Phoneme ?? _timeline[^1].Phoneme;
        // The share of the remaining distance covered by a block follows its length: 794 samples,
        // about 18 ms, cover some 63 percent.
        var pace = 1 - MathF.Exp(-block.Length / (SecondsToMove * SynthRenderer.SampleRate));
        var voiceStep = (phoneme.Voice - _voice) * pace * 1.5f / block.Length;
        // Hiss moves three times as fast as the mouth, capped at the whole distance so that it
        // can't overshoot.
        var hissStep = (phoneme.Hiss - _hiss) * Math.Min(1, pace * 3) / block.Length;
        MoveMouth(phoneme, pace);
        _teeth.Tune(phoneme.HissHertz, 1200 + phoneme.HissHertz * 0.3f);

        // Vibrato is absent until 0.18 s and has its full depth from 0.38 s.
        var cents = -_singer.Scoop * MathF.Exp(-seconds / 0.04f)
            + _singer.Vibrato * Math.Clamp((seconds - 0.18f) * 5, 0, 1) * Shape.Sine(seconds * 5.6f);
        var step = hertz * float.Exp2(cents / 1200) / SynthRenderer.SampleRate;
        for (var i = 0; i < block.Length; i++)
        {
            _voice += voiceStep;
            _hiss += hissStep;
            _phase += step;
            _phase -= MathF.Floor(_phase);
            var noise = _noise.Next();
            var buzz = Shape.Saw(_phase, step);
            // A smoothed copy of the buzz; subtracting most of it below thins out the low end.
            _chest += 0.45f * (buzz - _chest);
            var sound = (buzz - ChestLoss * _chest + noise * _singer.Breath) * _voice;
            foreach (ref var resonator in _mouth.AsSpan())
            {
                sound = resonator.Next(sound);
            }

            block[i] = sound * VoiceLevel + _teeth.NextBand(noise) * _hiss;
        }
    }

    private void MoveMouth(Phoneme phoneme, float pace)
    {
        _resonances[0] += (phoneme.First - _resonances[0]) * pace;
        _resonances[1] += (phoneme.Second - _resonances[1]) * pace;
        _resonances[2] += (phoneme.Third - _resonances[2]) * pace;
        for (var i = 0; i < _mouth.Length; i++)
        {
            _mouth[i].Tune((i < 3 ? _resonances[i] : UpperResonances[i - 3]) / _singer.Throat, Widths[i]);
        }
    }

    /// <summary>Consonants take their own time and the vowels share what is left of the note.</summary>
    private static (Phoneme Phoneme, float End)[] Place(Phoneme[] phonemes, float length)
    {
        const float shortestVowel = 0.05f;
        var vowels = phonemes.Count(phoneme => phoneme.IsVowel);
        // If all Seconds sum to 0.1, a note of 0.5 s with two vowels gives each 0.2 s. The minimum
        // can push the last end past the note's length.
        var vowel = vowels == 0 ? 0 : Math.Max(shortestVowel, (length - phonemes.Sum(phoneme => phoneme.Seconds)) / vowels);
        var end = 0f;
        return [.. phonemes.Select(phoneme => (phoneme, end += phoneme.IsVowel ? vowel : phoneme.Seconds))];
    }
}
