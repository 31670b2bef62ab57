namespace Korvalith.Game.Data.Settings;

/// <summary>Marks a value of a shared settings record that keeps what the build shipped when new balance data arrives.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class KeepShippedAttribute : Attribute;
