using System.Text.Json;

namespace Korvalith.Engine.Puppets;

/// <summary>What a puppet is made of, as its file tells: bones, slots in drawing order, skins and animations.</summary>
public sealed class PuppetData
{
    private static readonly JsonSerializerOptions Format = new() { PropertyNameCaseInsensitive = true, ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public List<BoneData> Bones { get; init; } = [];

    public List<SlotData> Slots { get; init; } = [];

    /// <summary>Skin → slot → what the slot shows under that skin.</summary>
    public Dictionary<string, Dictionary<string, AttachmentData>> Skins { get; init; } = [];

    public Dictionary<string, AnimationData> Animations { get; init; } = [];

    public static PuppetData Read(string json)
    {
        var data = JsonSerializer.Deserialize<PuppetData>(json, Format) ?? throw new InvalidDataException("The puppet is empty");
        var known = new HashSet<string>();
        foreach (var bone in data.Bones)
        {
            if (bone.Parent is { } parent && !known.Contains(parent))
            {
                throw new InvalidDataException($"Bone \"{bone.Name}\" hangs on \"{parent}\", which must stand before it");
            }

            known.Add(bone.Name);
        }

        return data.Slots.Find(slot => !known.Contains(slot.Bone)) is { } lost
            ? throw new InvalidDataException($"Slot \"{lost.Name}\" hangs on \"{lost.Bone}\", which is no bone")
            : data;
    }
}
