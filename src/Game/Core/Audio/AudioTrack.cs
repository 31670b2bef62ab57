using Korvalith.Engine.Audio;

namespace Korvalith.Game.Core.Audio;

/// <summary>A sound and how loud it is wanted.</summary>
public readonly record struct AudioTrack(Clip Clip, float Volume);
