using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Korvalith.Engine.Audio.Synth;

/// <summary>
/// The game's sounds by resource path, such as "Audio/Sound/popupOpen". A sound is rendered when first asked for and kept in the
/// cache folder, from where it is read when it is heard.
/// </summary>
public sealed class ClipLibrary(string contentFolder, string cacheFolder)
{
    private const string Root = "Audio/";
    private const string Songs = Root + "Music/";

    /// <summary>Bytes that a first start may waste before it cleans up.</summary>
    private const long MostRefuse = 20 << 20;

    /// <summary>A first start renders everything; that must leave the game its share of the processor and the memory.</summary>
    private readonly TaskFactory _workers = new(new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, maxConcurrencyLevel: 1).ConcurrentScheduler);

    private readonly string _folder = Path.Combine(contentFolder, "audio");
    private readonly ClipCache _cache = new(cacheFolder);
    private readonly ConcurrentDictionary<string, Lazy<Clip>> _clips = new();

    // In this mode a failure to read them isn't kept.
    private readonly Lazy<PatchBook> _patches = new(() => PatchBook.Read(Path.Combine(contentFolder, "audio", "patches.json")), LazyThreadSafetyMode.PublicationOnly);
    private readonly Workshop _songs = new();
    private readonly Workshop _effects = new();
    private long _cleanMemory;
    private int _waiting;

    /// <summary>All paths, in alphabetical order.</summary>
    public IEnumerable<string> Paths => !Directory.Exists(_folder) ? [] :
        Directory.EnumerateFiles(_folder, "*.json", SearchOption.AllDirectories)
            .Select(file => Path.ChangeExtension(Path.GetRelativePath(_folder, file), null).Replace(Path.DirectorySeparatorChar, '/'))
            .Where(path => path.Contains('/'))
            .Select(path => Root + path)
            .Order(StringComparer.Ordinal);

    public bool Has(string path) => path.StartsWith(Root, StringComparison.Ordinal) && File.Exists(ScoreFile(path));

    /// <summary>The clip, or none when there is no such sound. Waits while it is being rendered.</summary>
    public Clip? Load(string path)
    {
        try
        {
            return Has(path) ? _clips.GetOrAdd(path, key => new Lazy<Clip>(() => Make(key))).Value : null;
        }
        catch
        {
            // Or the failure would be kept in the clip's place.
            _clips.TryRemove(path, out _);
            throw;
        }
    }

    /// <summary>Has a sound ready, off the calling thread.</summary>
    public Task<Clip?> PrepareAsync(string path)
    {
        Interlocked.Increment(ref _waiting);
        return _workers.StartNew(() =>
        {
            try
            {
                return Load(path);
            }
            finally
            {
                ReturnScratchMemory();
            }
        });
    }

    private string ScoreFile(string path) => Path.Combine(_folder, path[Root.Length..] + ".json");

    private Clip Make(string path)
    {
        var name = Path.GetFileName(path);
        var json = File.ReadAllBytes(ScoreFile(path));
        var hash = Convert.ToHexString(SHA256.HashData([.. json, .. _patches.Value.Fingerprint]))[..16];
        if (_cache.Find(path, name, hash) is { } cached)
        {
            return cached;
        }

        // One song at a time, as each needs a hundred megabytes; no tap waits for it.
        var workshop = path.StartsWith(Songs, StringComparison.Ordinal) ? _songs : _effects;
        lock (workshop.Rendering)
        {
            var clip = new SynthRenderer(_patches.Value.Patches, workshop.Scratch ??= new Scratch()).Render(name, ScoreReader.ReadScore(json));
            _cache.Keep(path, clip, hash);
            if (_waiting == 0)
            {
                workshop.Scratch = null;
            }

            // Left to itself the runtime lets the refuse of hundreds of sounds pile up.
            if (GC.GetTotalMemory(forceFullCollection: false) > _cleanMemory + MostRefuse)
            {
                ReturnMemory();
            }

            return _cache.Find(path, name, hash) ?? clip;
        }
    }

    /// <summary>Once all sounds are ready, what reading and making them took is given back, which the runtime would keep for good.</summary>
    private void ReturnScratchMemory()
    {
        if (Interlocked.Decrement(ref _waiting) == 0)
        {
            _songs.Scratch = _effects.Scratch = null;
            ReturnMemory();
        }
    }

    private void ReturnMemory()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        _cleanMemory = GC.GetTotalMemory(forceFullCollection: false);
    }

    private sealed class Workshop
    {
        public Lock Rendering { get; } = new();

        public Scratch? Scratch { get; set; }
    }

    /// <param name="Fingerprint">Changes with the patches and with the synthesiser's own code.</param>
    private sealed record PatchBook(IReadOnlyDictionary<string, Patch> Patches, byte[] Fingerprint)
    {
        public static PatchBook Read(string file)
        {
            var json = File.ReadAllBytes(file);
            return new PatchBook(ScoreReader.ReadPatches(json), [.. json, .. typeof(SynthRenderer).Module.ModuleVersionId.ToByteArray()]);
        }
    }
}
