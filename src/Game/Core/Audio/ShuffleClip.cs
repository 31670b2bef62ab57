namespace Korvalith.Game.Core.Audio;

/// <summary>How the next of several sounds is chosen.</summary>
public enum ShuffleClip
{
    random = 0,
    inarow = 1,
}
