using Korvalith.Game.Data.Inventories;

namespace Korvalith.Game.Production.Instruments;

/// <summary>The instruments that the label owns.</summary>
public sealed class InstrumentInventory(Func<InstrumentSettings, InstrumentModel> factory, InstrumentDataAdapter adapter)
    : AbstractInventory<InstrumentModel, InstrumentSettings, InstrumentData>(factory, adapter);
