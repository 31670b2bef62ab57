namespace Korvalith.Engine.Puppets;

/// <summary>What each slot shows. Skins can be laid over each other: a later one replaces what it also covers.</summary>
public sealed class Skin(string name)
{
    private readonly Dictionary<string, AttachmentData?> _attachments = [];

    public string Name => name;

    public void Clear() => _attachments.Clear();

    public void Add(IReadOnlyDictionary<string, AttachmentData?> attachments)
    {
        foreach (var (slot, attachment) in attachments)
        {
            _attachments[slot] = attachment;
        }
    }

    internal AttachmentData? Find(string slot) => _attachments.GetValueOrDefault(slot);
}
