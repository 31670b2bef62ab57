using System.Runtime.InteropServices;

namespace Korvalith.Engine.Audio.Synth;

/// <summary>
/// Rendered clips on disk as bare samples, which are read when they are heard. Losing them costs a moment, so no failure here matters.
/// Each file's name says how long it is: one that was cut short is no clip.
/// </summary>
internal sealed class ClipCache(string folder)
{
    private const string Extension = ".pcm";

    public Clip? Find(string path, string name, string hash)
    {
        var file = !Directory.Exists(folder) ? null
            : new DirectoryInfo(folder).EnumerateFiles(FileName(path, hash, "*")).FirstOrDefault(file => file.Name == FileName(path, hash, $"{file.Length}"));
        return file is null ? null : new Clip(name, (int)(file.Length / sizeof(short)), SynthRenderer.SampleRate, 2, (first, target) => Read(file.FullName, first, target));
    }

    public void Keep(string path, Clip clip, string hash)
    {
        try
        {
            Directory.CreateDirectory(folder);
            foreach (var outdated in Directory.EnumerateFiles(folder, Start(path) + "*"))
            {
                File.Delete(outdated);
            }

            var file = Path.Combine(folder, FileName(path, hash, $"{(long)clip.SampleCount * sizeof(short)}"));
            var part = file + ".part";
            try
            {
                Write(part, clip);
                File.Move(part, file, overwrite: true);
            }
            finally
            {
                // What a full disk has taken of it must not fill it for good.
                File.Delete(part);
            }
        }
        catch (Exception failure) when (IsHarmless(failure))
        {
            // The clip is in memory; the next start renders it again.
        }
    }

    private static void Write(string file, Clip clip)
    {
        using var content = File.Create(file);
        var piece = new short[SynthRenderer.SampleRate];
        for (var first = 0; first < clip.SampleCount; first += piece.Length)
        {
            var samples = piece.AsSpan(0, Math.Min(piece.Length, clip.SampleCount - first));
            clip.Read(first, samples);
            content.Write(MemoryMarshal.AsBytes(samples));
        }

        content.Flush(flushToDisk: true);
    }

    private static void Read(string file, int first, Span<short> target)
    {
        var bytes = MemoryMarshal.AsBytes(target);
        var count = 0;
        try
        {
            using var content = File.OpenHandle(file);
            count = RandomAccess.Read(content, bytes, (long)first * sizeof(short));
        }
        catch (Exception failure) when (IsHarmless(failure))
        {
            // Somebody tidied up: silence until the next start.
        }

        bytes[count..].Clear();
    }

    private static bool IsHarmless(Exception failure) => failure is IOException or UnauthorizedAccessException;

    private static string FileName(string path, string hash, string length) => $"{Start(path)}{hash}-{length}{Extension}";

    private static string Start(string path) => path.Replace('/', '-') + '=';
}
