using Korvalith.Game.Data.Inventories;

namespace Korvalith.Game.Production.Effects;

/// <summary>The boosts that run.</summary>
public sealed class TemporaryEffectInventory(Func<TemporaryEffectSettings, TemporaryEffectModel> factory, TemporaryEffectDataAdapter adapter)
    : AbstractInventory<TemporaryEffectModel, TemporaryEffectSettings, TemporaryEffectData>(factory, adapter);
