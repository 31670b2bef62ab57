/*
 * Draws a pooled card with one manager's picture, which has to be set through Initialize after
 * each spawn.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Studios.Room;

/// <summary>The portrait of somebody whom a studio would bring along.</summary>
public sealed class DummySlotView(Image image) : BasePoolable
{
    /// <summary>
    /// The sprite's key is the managers prefix followed by the id. Nothing here resets the picture,
    /// so a reused card needs this call before it shows somebody else.
    /// </summary>
    public void Initialize(SpriteResourcesService sprites, string id) => image.Sprite = sprites.GetSprite(SpriteResourcesService.Managers + id);

    [Template]
    private static Node Template() => Kit.Card(Surface.CardDark, 236, 290).Holding(Kit.Icon(size: 240).Bottom(26).Out(out Image image)).With(new DummySlotView(image));
}
