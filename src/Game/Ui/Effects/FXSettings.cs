namespace Korvalith.Game.Ui.Effects;

/// <param name="FXType">The kind of effect.</param>
/// <param name="Prefab">The class of its component, whose name also names its template.</param>
/// <param name="PoolSize">How many are made at the start.</param>
public sealed record FXSettings(FXType FXType, Type Prefab, int PoolSize) : IRegistryData
{
    public string Id => FXType.ToString();
}
