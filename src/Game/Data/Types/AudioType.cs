namespace Korvalith.Game.Data.Types;

/// <summary>The channel that a sound plays on.</summary>
public enum AudioType
{
    Music,
    Sound,
    Speech,
}
