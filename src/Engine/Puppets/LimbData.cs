namespace Korvalith.Engine.Puppets;

/// <summary>
/// Two bones that bend so that the lower one's end, <paramref name="Length"/> below its joint, stays on the target bone; beyond
/// their reach they stretch. <paramref name="Bend"/> is 1 or -1: the side to which the joint yields. The target
/// stands before the limb among the bones.
/// </summary>
public sealed record LimbData(string Upper, string Lower, string Target, float Length, int Bend = 1);
