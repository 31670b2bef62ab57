/*
 * Builds the nodes of a reward card and hands their parts to the view. Template creates the view
 * first and passes it to Card, Info and Managers, whose Out calls write each part into its fields.
 * The fields are null until then, so the rest of the class relies on the whole tree having been
 * built. Card makes the picture side that turns and flies, and Info the text beside it, which
 * fades in later.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Bars;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Rewards;

public sealed partial class RewardInfoView
{
    // Of the card's height, whose size differs: the middle of the field below the picture.
    private const float AmountHeight = 0.145f;

    /// <summary>
    /// OnSpawn makes it transparent, and ShowAnimation fades it in once the card has arrived.
    /// </summary>
    private CanvasGroup _infoHolder = null!;
    private CanvasGroup _viewHolder = null!;
    private Node _card = null!;
    /// <summary>
    /// At most one of this and _currencyTotal is on at a time, since Show switches both off before
    /// a branch switches on its own.
    /// </summary>
    private Node _managerProgress = null!;
    private Node _currencyTotal = null!;
    private Node _maxLevel = null!;
    private Image _background = null!;
    private Image _halo = null!;
    private Image _icon = null!;
    private Image _arrow = null!;
    private Image _progressImage = null!;
    /// <summary>
    /// Its Id takes either a key such as "unlocked" or finished text such as "+50".
    /// </summary>
    private LocalizationText _amount = null!;
    private Label _progressText = null!;
    private LocalizationText _name = null!;
    private LocalizationText _description = null!;
    private LocalizationText _level = null!;
    private ProgressView _progress = null!;
    private MoneyTagView _total = null!;

    [Template]
    private static Node Template()
    {
        var view = new RewardInfoView();
        return new Node("Reward").Sized(360, 497).With(view).Holding(
            Kit.Picture("ui/glow").Named("Halo").Fill(-150).With(new PulsingView()).Out(out view._halo),
            Card(view),
            Info(view));
    }

    private static Node Card(RewardInfoView view)
    {
        // Starts asleep and is handed to CardFlipView, which needs it before the card itself is
        // built.
        var back = Kit.Picture("Rarity/card_back").Named("Back").Fill().Asleep();
        // AcrossMiddle sets the size, and the anchors are then moved to a share of the height: at
        // 497 that is about 72. A share keeps its place when InitializeStartPosition gives the
        // card another size.
        var amount = Kit.Text(TextLook.Title.Sized(54)).AcrossMiddle(90, 0, 60).Out(out view._amount);
        (amount.AnchorMin, amount.AnchorMax) = (new Vector2(0, AmountHeight), new Vector2(1, AmountHeight));
        // The same node fills three fields: the node to turn, its CanvasGroup and its Image. With
        // has to add the group before Out can pick it up.
        return Kit.Picture("Rarity/card_Common").Named("Card").Fill().With(new CanvasGroup(), new CardFlipView(back))
            .Out(out view._card).Out(out view._viewHolder).Out(out view._background).Holding(
                Kit.Icon().Fill(48, 110, 48, 60).Out(out view._icon),
                amount,
                back);
    }

    /// <summary>
    /// The manager progress and the currency total lie on the same strip at the bottom, which works
    /// because they are not shown together.
    /// </summary>
    private static Node Info(RewardInfoView view) => new Node("Info").Sized(440, 460).Right(-466).With(new CanvasGroup()).Out(out view._infoHolder).Holding(
        Kit.Text(TextLook.Heading.Left).AcrossTop(70).Out(out view._name),
        Kit.Text(TextLook.BodyOnDark.Outlined.Left, wrap: true).AcrossTop(190, 76).Out(out view._description),
        Managers(view).AcrossBottom(150, 24),
        new Node("Total").AcrossBottom(150, 24).Out(out view._currencyTotal).Holding(
            Kit.Text(TextLook.NoteOnDark.Outlined.Left, "currencyYours").AcrossTop(50),
            Kit.MoneyTag(TextLook.Title.Left, out view._total).AcrossBottom(90)));

    private static Node Managers(RewardInfoView view)
    {
        var bar = Kit.PercentBar("sky", out view._progress).AcrossBottom(70).Holding(
            Kit.Value(TextLook.Number).Fill(60, 2, 20, 2).Out(out view._progressText),
            Kit.Icon("ui/arrow_up_blue", 84).Left(-8, 6).Out(out view._arrow));
        // PercentBar hands out only its ProgressView, so the image is looked up by name; without a
        // child called "Fill" the building fails here. WriteProgress changes its sprite.
        view._progressImage = bar.Find("Fill")!.Need<Image>();
        return new Node("Progress").Out(out view._managerProgress).Holding(
            Kit.Text(TextLook.Number.Left.In(Palette.Gold)).AcrossTop(60).Out(out view._level),
            Kit.Text(TextLook.Number.Right, "maxLevel").AcrossTop(60).Out(out view._maxLevel),
            bar);
    }
}
