/*
 * Chooses sprites by a card's index and puts them on the price panel, the pattern and the icon
 * frame; when disabled, it leaves them as they are.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Prices;

namespace Korvalith.Game.Production.Instruments.Cards;

public sealed record InstrumentDecorationData(Sprite? LockedPanelSprite, Sprite? UnlockedPanelSprite, Sprite? PatternSprite, Sprite? IconFrameSprite);

/// <summary>Tells the cards of a studio apart by their place in it.</summary>
public sealed class InstrumentDecorationView(InstrumentDecorationData[] data, PanelWithPriceView pricePanel, Image pattern, Image iconFrame) : Component
{
    public void Initialize(int instrumentIndex)
    {
        if (!Enabled)
        {
            return;
        }

        // The looks repeat: with 3 of them, index 4 takes look 1. The array must not be empty.
        var look = data[instrumentIndex % data.Length];
        pricePanel.SetSprites(look.LockedPanelSprite, look.UnlockedPanelSprite);
        pattern.Sprite = look.PatternSprite;
        iconFrame.Sprite = look.IconFrameSprite;
    }
}
