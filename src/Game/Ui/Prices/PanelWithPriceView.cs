/*
 * Redraws the Image on its own node whenever the base class opens or closes the price.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Game.Ui.Money;

namespace Korvalith.Game.Ui.Prices;

/// <summary>Shows by the picture beside it whether the player can pay.</summary>
public sealed class PanelWithPriceView(MoneyTagView costTag, Sprite? spriteLocked, Sprite? spriteUnlocked) : PriceView(costTag)
{
    private static readonly Color Gray = new(0.5f, 0.5f, 0.5f);

    private Sprite? _spriteLocked = spriteLocked;
    private Sprite? _spriteUnlocked = spriteUnlocked;

    /// <summary>
    /// Shows nothing by itself; the new pair is first used at the next ChangeState.
    /// </summary>
    public void SetSprites(Sprite? spriteLocked, Sprite? spriteUnlocked) => (_spriteLocked, _spriteUnlocked) = (spriteLocked, spriteUnlocked);

    protected override void ChangeState(bool isOpen)
    {
        var image = Node.Need<Image>();
        image.Sprite = isOpen ? _spriteUnlocked : _spriteLocked;
        // Gray is needed only when both sprites are equal, two nulls included, as the picture then
        // looks the same either way.
        image.Color = isOpen || _spriteLocked != _spriteUnlocked ? Color.White : Gray;
    }
}
