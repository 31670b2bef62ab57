using System.Runtime.InteropServices;

namespace Korvalith.Engine.Audio.Synth;

/// <summary>Rendered clips on disk as bare samples. Losing them costs a moment, so no failure here matters.</summary>
internal sealed class ClipCache(string folder)
{
    private const string Extension = ".pcm";

    public Clip? Find(string path, string name, string hash)
    {
        try
        {
            var file = FileOf(path, hash);
            return File.Exists(file) ? new Clip(name, Read(file), SynthRenderer.SampleRate, 2) : null;
        }
        catch (Exception failure) when (IsHarmless(failure))
        {
            return null;
        }
    }

    public void Keep(string path, Clip clip, string hash)
    {
        try
        {
            Directory.CreateDirectory(folder);
            foreach (var outdated in Directory.EnumerateFiles(folder, FileName(path, "*")))
            {
                File.Delete(outdated);
            }

            var file = FileOf(path, hash);
            File.WriteAllBytes(file + ".part", MemoryMarshal.AsBytes(clip.Samples.AsSpan()));
            File.Move(file + ".part", file, overwrite: true);
        }
        catch (Exception failure) when (IsHarmless(failure))
        {
            // The clip is in memory; the next start renders it again.
        }
    }

    private static short[] Read(string file)
    {
        using var content = File.OpenRead(file);
        var samples = GC.AllocateUninitializedArray<short>((int)(content.Length / sizeof(short)));
        content.ReadExactly(MemoryMarshal.AsBytes(samples.AsSpan()));
        return samples;
    }

    private static bool IsHarmless(Exception failure) => failure is IOException or UnauthorizedAccessException;

    private string FileOf(string path, string hash) => Path.Combine(folder, FileName(path, hash));

    private static string FileName(string path, string hash) => $"{path.Replace('/', '-')}={hash}{Extension}";
}
