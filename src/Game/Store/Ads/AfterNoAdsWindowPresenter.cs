using Korvalith.Engine.Scene;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Ads;

/// <summary>Thanks for the purchase of the game free of ads, and says where the daily gold lies.</summary>
public sealed class AfterNoAdsWindowPresenter : AnimatedPopUpView
{
    [Template]
    private static Node Template()
    {
        var frame = GainFrame.Build(
            Kit.WindowTitle("afterNoAdsTitle"), out var icon, out var amount, Kit.Paragraph(TextLook.Body.Sized(42), "afterNoAdsText").Sized(780, 60));
        icon.Sprite = Art.Find("ui/no_ads");
        icon.Node.Center();
        amount.Node.SetActive(false);
        return Kit.PopUp(frame).With(new AfterNoAdsWindowPresenter());
    }
}
