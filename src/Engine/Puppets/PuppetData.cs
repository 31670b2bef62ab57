using System.Text.Json;
using Korvalith.Engine.Geometry;

namespace Korvalith.Engine.Puppets;

/// <summary>What a puppet is made of, as its file tells: bones, slots in drawing order, skins and animations.</summary>
public sealed class PuppetData
{
    private static readonly JsonSerializerOptions Format = new() { PropertyNameCaseInsensitive = true, ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    private readonly Dictionary<string, Motion> _motions = [];

    /// <summary>The puppet whose bones, slots, skins and animations this one shares.</summary>
    public string? Base { get; init; }

    /// <summary>Half the side of the square around its origin that no pose leaves.</summary>
    public float Extent { get; init; } = 1000;

    public List<BoneData> Bones { get; init; } = [];

    public List<LimbData> Limbs { get; init; } = [];

    public List<SlotData> Slots { get; init; } = [];

    /// <summary>Skin → slot → what the slot shows under that skin; null clears the slot.</summary>
    public Dictionary<string, Dictionary<string, AttachmentData?>> Skins { get; init; } = [];

    public Dictionary<string, AnimationData> Animations { get; init; } = [];

    internal Rect Area => new(-Extent, -Extent, 2 * Extent, 2 * Extent);

    /// <param name="json">The puppet's file.</param>
    /// <param name="find">Finds the puppet on which this one is based.</param>
    public static PuppetData Read(string json, Func<string, PuppetData>? find = null)
    {
        var data = JsonSerializer.Deserialize<PuppetData>(json, Format) ?? throw new InvalidDataException("The puppet is empty");
        if (data.Base is { } name)
        {
            data.Share(find?.Invoke(name) ?? throw new InvalidDataException($"There is no puppet \"{name}\" to build on"));
        }

        data.Check();
        return data;
    }

    internal Motion? FindMotion(string animation)
    {
        if (!_motions.TryGetValue(animation, out var motion) && Animations.TryGetValue(animation, out var data))
        {
            _motions[animation] = motion = new Motion(this, data);
        }

        return motion;
    }

    private void Share(PuppetData shared)
    {
        Bones.InsertRange(0, shared.Bones);
        Limbs.InsertRange(0, shared.Limbs);
        Slots.InsertRange(0, shared.Slots);
        foreach (var (name, skin) in shared.Skins)
        {
            Skins.TryAdd(name, skin);
        }

        foreach (var (name, animation) in shared.Animations)
        {
            Animations.TryAdd(name, animation);
        }
    }

    private void Check()
    {
        var known = new HashSet<string>();
        foreach (var bone in Bones)
        {
            if (bone.Parent is { } parent && !known.Contains(parent))
            {
                throw new InvalidDataException($"Bone \"{bone.Name}\" hangs on \"{parent}\", which must stand before it");
            }

            known.Add(bone.Name);
        }

        var used = Slots.Select(slot => slot.Bone).Concat(Limbs.SelectMany(limb => new[] { limb.Upper, limb.Lower, limb.Target }));
        if (used.FirstOrDefault(bone => !known.Contains(bone)) is { } lost)
        {
            throw new InvalidDataException($"\"{lost}\" is no bone");
        }
    }
}
