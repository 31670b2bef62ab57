using Korvalith.Game.Data.Registries;

namespace Korvalith.Game.Ui.Effects;

/// <summary>The effects that the game can show.</summary>
public sealed class EffectsRegistry() : RegistryListBase<FXSettings>(
    new(FXType.FXAutoCollect, typeof(FXAutoCollectView), 3),
    new(FXType.FXFlyingBuilding, typeof(FXFlyingBuildingView), 1),
    new(FXType.FXMessage, typeof(FXMessageView), 20),
    new(FXType.FXCurrencyPopup, typeof(FXCurrencyPopup), 3),
    new(FXType.FXCollectRewardMove, typeof(FXCollectRewardView), 20),
    new(FXType.FXCollectRewardAppear, typeof(FXAppearIconView), 3))
{
    public FXSettings? GetByType(FXType fxType) => Array.Find(RegistryItems, row => row.FXType == fxType);
}
