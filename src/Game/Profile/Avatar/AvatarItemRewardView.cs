/*
 * Draws a reward card in one of two ways. Initialize shows a rarity with a rounded amount,
 * InitializeSpecific the picture of a single item with a hint about it. Cards are pooled, so both
 * set the icon, its size and place, the hint and the visibility of the info block anew, whatever
 * the card showed before. Template builds the nodes and hands the controls to the view's fields.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Profile.Avatar;

/// <summary>Promises a piece of clothing: a certain one, or a number of some rarity.</summary>
public sealed class AvatarItemRewardView : BasePoolable, IEnumView<RarityTypes>
{
    /// <summary>
    /// Construct fills the services and Template the controls; both must have run before either
    /// initialising method.
    /// </summary>
    private ViewConfig _viewConfig = null!;
    private SpriteResourcesService _sprites = null!;
    private AvatarService _avatar = null!;
    private Image _icon = null!;
    private Label _amount = null!;
    private LocalizationText _rarity = null!;
    private Node _infoHolder = null!;
    private TextHintButtonCommand _hint = null!;

    [Inject]
    public void Construct(ViewConfig viewConfig, SpriteResourcesService sprites, AvatarService avatar) =>
        (_viewConfig, _sprites, _avatar) = (viewConfig, sprites, avatar);

    public void Initialize(RarityTypes value, double averageValue)
    {
        _icon.Sprite = _viewConfig.AvatarItemRarityBackgrounds.Of(value);
        _icon.Node.Sized(118, 118).Top(14);
        _hint.Initialize(value.ToAvatarItemTextHintType());
        _rarity.Id = value.ToString();
        _infoHolder.SetActive(true);
        // Halves round to the even number, so 0.5 becomes 0 and shows no amount, while 1.5 and 2.5
        // both show x2.
        var amount = Math.Round(averageValue);
        _amount.Text = amount > 0 ? string.Create(CultureInfo.InvariantCulture, $"x{amount}") : "";
    }

    public void InitializeSpecific(RarityTypes rarity, RewardTypes rewardType, string id)
    {
        _icon.Sprite = _sprites.GetRewardSprite(rewardType, id);
        _icon.Node.Sized(164, 164).Center(0, 4);
        // Hides the rarity and the amount together, as their labels may still hold the texts of an
        // earlier use.
        _infoHolder.SetActive(false);
        if (_avatar.GetItemSettings(id) is { } item)
        {
            _hint.InitializeAvatarItem(item, _avatar.GetRespectPoints(item));
        }
        else
        {
            // Without settings for the id, the hint falls back to the rarity.
            _hint.Initialize(rarity.ToAvatarItemTextHintType());
        }
    }

    [Template]
    private static Node Template()
    {
        // Made first, because the tree below writes its controls into this view's fields.
        var view = new AvatarItemRewardView { _hint = new TextHintButtonCommand() };
        return Kit.Card(width: 190, height: 220).With(new Engine.Ui.Button(), view._hint, view).Holding(
            Kit.Icon().Out(out view._icon),
            new Node("Info").Fill().Out(out view._infoHolder).Holding(
                Kit.Text(TextLook.Note.Sized(30)).AcrossBottom(38, 56, 12).Out(out view._rarity),
                Kit.Value(TextLook.Name).AcrossBottom(44, 16, 12).Out(out view._amount)));
    }
}
