/*
 * Draws one item card from an id. Show looks up the settings and sets each layer anew, because a
 * card may have shown something else before; Build makes the layers and fills the fields that Show
 * writes to. An item brings its rarity's background, its sprite and a small rarity icon, and a
 * legendary one also gets turning rays.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Profile.Avatar.Wardrobe;

/// <summary>A piece of clothing on a card that shines the more, the rarer the piece is.</summary>
public sealed class AvatarItemPicture : Component
{
    private static readonly Color EmptyShade = Color.Hex("EEDDD2");

    private AvatarItemInventory _items = null!;
    private SpriteResourcesService _sprites = null!;
    private ViewConfig _viewConfig = null!;

    private Image _back = null!;
    private Image _icon = null!;
    private Image _rarity = null!;
    private Node _rays = null!;

    [Inject]
    public void Construct(AvatarItemInventory items, SpriteResourcesService sprites, ViewConfig viewConfig) =>
        (_items, _sprites, _viewConfig) = (items, sprites, viewConfig);

    /// <param name="id">Empty for an empty card.</param>
    /// <param name="rarityIndication">Without it the piece stands alone.</param>
    public void Show(string id, bool rarityIndication = true)
    {
        // An id without settings ends as null too and is shown as an empty card.
        var item = id.Length > 0 ? _items.GetSettings(id) : null;
        _back.Sprite = item is null ? Art.Find("ui/panel_inset") : _viewConfig.RarityBackgrounds.Of(item.RarityType);
        // White leaves the rarity background in its own colours and removes the shade of an
        // earlier empty card.
        _back.Color = item is null ? EmptyShade : Color.White;
        _back.Node.SetActive(rarityIndication);
        _icon.Sprite = item is null ? null : _sprites.GetRewardSprite(RewardTypes.AvatarItem, item.Id);
        _icon.Node.SetActive(item is not null);
        // With no item this asks for null, but the icon is then hidden by the next line.
        _rarity.Sprite = _viewConfig.RaritySmallIcons.Of(item?.RarityType);
        _rarity.Node.SetActive(rarityIndication && item is not null);
        _rays.SetActive(rarityIndication && item is { RarityType: RarityTypes.Legendary });
    }

    internal static Node Build(out AvatarItemPicture picture)
    {
        picture = new AvatarItemPicture();
        // The rays lie between the background and the piece, and ClipRect cuts them off at the
        // inner rim while they turn.
        return new Node("Item").Fill().With(picture).Holding(
            Kit.Picture("ui/panel_inset").Fill().Out(out picture._back),
            new Node("Glory") { Components = { new ClipRect() } }.Fill(16, 24, 16, 16).Out(out picture._rays)
                .Holding(Kit.Picture("ui/rays", Color.White.WithAlpha(0.7f)).Sized(340, 340).Center().With(new TurningView())),
            Kit.Icon().Fill(24, 30, 24, 20).Out(out picture._icon),
            Kit.Icon(size: 56).BottomRight(2, 8).Out(out picture._rarity));
    }
}
