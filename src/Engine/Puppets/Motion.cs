namespace Korvalith.Engine.Puppets;

/// <summary>An animation laid out by the places of a puppet's bones and slots, so that playing it looks nothing up.</summary>
internal sealed class Motion
{
    public Motion(PuppetData puppet, AnimationData data)
    {
        Data = data;
        Bones = [.. puppet.Bones.Select(bone => data.Bones.GetValueOrDefault(bone.Name))];
        Opacity = [.. puppet.Slots.Select(slot => data.Opacity.GetValueOrDefault(slot.Name))];
        Order = [.. Enumerable.Range(0, puppet.Slots.Count).OrderBy(slot => data.Front.IndexOf(puppet.Slots[slot].Name))];
    }

    public AnimationData Data { get; }

    public BoneTrack?[] Bones { get; }

    public Curve?[] Opacity { get; }

    /// <summary>Slots as they are drawn.</summary>
    public int[] Order { get; }
}
