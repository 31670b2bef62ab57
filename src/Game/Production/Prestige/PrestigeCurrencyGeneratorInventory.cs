using Korvalith.Game.Data.Inventories;

namespace Korvalith.Game.Production.Prestige;

/// <summary>The owned buildings that produce a currency.</summary>
public sealed class PrestigeCurrencyGeneratorInventory(
    Func<PrestigeCurrencyGeneratorsSettings, PrestigeCurrencyGeneratorModel> factory, PrestigeCurrencyGeneratorsDataAdapter adapter)
    : AbstractInventory<PrestigeCurrencyGeneratorModel, PrestigeCurrencyGeneratorsSettings, PrestigeCurrencyGeneratorsData>(factory, adapter);
