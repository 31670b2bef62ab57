/*
 * Fills and places the speech bubble that explains a piece of clothing. Show sets the texts for
 * one item, then calls PointAt to stand the bubble by the card and plays a short growth; PointAt
 * can also be called alone to move the hint without changing its texts. Build creates the
 * component together with its nodes and fills the fields that Show relies on, while Construct
 * supplies the bonus texts and the leaderboard.
 */
using System.Globalization;
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Profile.Leaderboard;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Profile.Avatar.Wardrobe;

/// <summary>Tells about the piece of clothing under the finger: its rarity, its story, what it does and how much respect it earns.</summary>
public sealed class AvatarItemHint : Component
{
    private const float YOffset = 0.35f;
    private const string RespectAmountFormat = "<sprite name=Respect> +{0}";

    private AvatarBonusText _bonusText = null!;
    private LeaderBoardService _leaderBoard = null!;

    private Node _bubble = null!;
    private Node _tail = null!;
    private LocalizationText _title = null!;
    private LocalizationText _rarity = null!;
    private LocalizationText _description = null!;
    private LocalizationText _bonuses = null!;
    private Label _respectAmount = null!;

    [Inject]
    public void Construct(AvatarItemBonusSettingsRegistry bonuses, ViewConfig viewConfig, LeaderBoardService leaderBoard) =>
        (_bonusText, _leaderBoard) = (new AvatarBonusText(bonuses, viewConfig), leaderBoard);

    /// <param name="item">What is explained.</param>
    /// <param name="level">The level at which the player owns it.</param>
    /// <param name="place">The card that shows it.</param>
    public void Show(AvatarItemSettings item, int level, Node place)
    {
        _title.Id = $"{item.Id}Name";
        // Legendary, for example, gives the text id AvatarItemLegendaryName.
        _rarity.Id = $"AvatarItem{item.RarityType}Name";
        _rarity.Node.Need<Label>().Color = Palette.Of(item.RarityType);
        _description.Id = $"{item.Id}Description";
        // Composed by a function, because the lines need the localization service and can't be a
        // single text id.
        _bonuses.SetCustom(texts => _bonusText.Write(item, level, texts));
        // An item without bonuses would leave an empty line in the bubble.
        _bonuses.Node.SetActive(item.BonusIds.Length > 0);
        _respectAmount.Text = string.Format(CultureInfo.InvariantCulture, RespectAmountFormat, _leaderBoard.GetAvatarItemLeaderPoints(item));
        PointAt(place);
        Tweens.KillTarget(Node);
        // Shrunk only after PointAt has measured the bubble on the screen; the growth then takes
        // it from 0.7 to 1.
        Node.LocalScale = new Vector3(0.7f);
        Node.ScaleTo(1, 0.2f).SetEase(Ease.OutBack);
    }

    public void PointAt(Node place)
    {
        Node.SetActive(true);
        StandAt(place, HintSide.Above);
        var screen = Stage.Screen;
        // Above is tried first, and only the placed bubble shows whether it fits: with its top at
        // 2000 on a screen 1920 high it goes below the card.
        if (screen.GetScreenRect(_bubble).Top > screen.Height)
        {
            StandAt(place, HintSide.Below);
        }

        HintLayout.KeepOnScreen(_bubble);
    }

    public void Hide() => Node.SetActive(false);

    private void StandAt(Node place, HintSide side)
    {
        // World units, upwards for above: a card at height 1 puts the hint at 1.35 or 0.65.
        Node.WorldPosition = place.WorldPosition + (Vector3.UnitY * (side == HintSide.Above ? YOffset : -YOffset));
        HintLayout.Turn(_bubble, _tail, side);
    }

    internal static Node Build(out AvatarItemHint hint)
    {
        hint = new AvatarItemHint();
        return HintLayout.Bubble(
            HintSide.Above,
            600,
            out hint._bubble,
            out hint._tail,
            Kit.Paragraph(TextLook.Name.In(Palette.Gold)).Out(out hint._title),
            Kit.Paragraph(TextLook.NoteOnDark).Out(out hint._rarity),
            Kit.Paragraph(TextLook.NoteOnDark).Out(out hint._description),
            Kit.Paragraph(TextLook.BodyOnDark.In(Palette.Lime)).Out(out hint._bonuses),
            Kit.Value(TextLook.BodyOnDark).Out(out hint._respectAmount)).With(hint);
    }
}
