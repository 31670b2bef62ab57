namespace Korvalith.Game.Ui.Pools;

/// <param name="Id">The key under which items are asked for: the view's class, or a value that stands for it.</param>
/// <param name="View">The class of the items, whose name also names their template.</param>
/// <param name="InitialSize">How many are made at the start, so that a long list opens without a hitch.</param>
public sealed record PoolSettings(object Id, Type View, int InitialSize = 0);
