/*
 * Builds the node tree of the instrument card and stores the nodes that change later in the view's
 * fields, which the other half of the class then fills. Template calls a helper for each region:
 * the icon with its level plate, the info column, the price panel and the lock. The helpers assign
 * fields as they go, so they have to run before the decoration and animation components that read
 * those fields are created.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Instruments.Cards;

public sealed partial class InstrumentView
{
    /// <summary>
    /// The root's minimum and preferred heights, the price panel and the flare all derive from
    /// this, so a change here reshapes the whole card.
    /// </summary>
    public const float Height = 208;

    private const float PanelWidth = 330;

    private static readonly ButtonLook[] FrameLooks = [ButtonLook.Plum, ButtonLook.Sky, ButtonLook.Coral, ButtonLook.Teal, ButtonLook.Gold, ButtonLook.Lime];

    [Template]
    private static Node Template()
    {
        var view = new InstrumentView();
        // Icon, Info and Panel run first for their side effects too: they set _tapValue,
        // _hypeValue and _pricePanel, which the components at the end of this method dereference
        // or pass on.
        var icon = view.Icon(out var frame, out var pattern);
        var info = view.Info();
        var panel = view.Panel();
        var text = Kit.Value(TextLook.Heading, wrap: true).Fill(210, 20, 30, 20).Out(out Label bonusText);
        var glow = Kit.Picture("ui/card_gold").Fill().Out(out Image bonusFrame);
        // The flare is 208 * 1.6 = 332.8 high, taller than the card because it is tilted by 20
        // degrees. The ClipRect of the Beam node cuts off what sticks out.
        var flare = Kit.Picture("ui/spotlight").Sized(190, Height * 1.6f).Right(-190).Out(out Image flareImage);
        flare.LocalEuler = new Vector3(0, 0, 20);
        // The animation gets this group to control the price panel as a whole. The bonus text is a
        // sibling of the group, not a child, so it can be shown independently.
        var bonuses = new Node("Bonuses") { Components = { new CanvasGroup() }, Children = { panel } }.Fill().Out(out CanvasGroup bonusGroup);
        var root = Kit.Panel().Sized(1085, Height).Named("Instrument").Out(out view._back).With(
            new LayoutElement { Min = new Vector2(0, Height), Preferred = new Vector2(1085, Height) },
            view._cardButton = new Button(),
            view);
        // The children are built before the components in the final With call, so the lock button
        // and the hint exist by then.
        return root.Holding(
            glow,
            icon,
            info,
            bonuses,
            text,
            new Node("Beam") { Components = { new ClipRect() }, Children = { flare } }.Fill(10),
            view.Lock(),
            PrestigeGlowHint.Build(view).Out(out view._hint)).With(
            new InstrumentDecorationView([.. FrameLooks.Select(Decoration)], view._pricePanel, pattern, frame),
            view._animation = new InstrumentAnimationView
            {
                Info = info.Need<CanvasGroup>(),
                Bonuses = bonusGroup,
                BonusText = bonusText,
                Frame = bonusFrame,
                Flare = flareImage,
                TapIcon = view._tapValue.Icon,
                HypeIcon = view._hypeValue.Icon,
                TunesIcon = icon,
            });
    }

    /// <summary>
    /// The sprite name comes from the enum name in lower case: ButtonLook.Plum loads
    /// "ui/round_plum". Renaming a look therefore needs a matching sprite.
    /// </summary>
    private static InstrumentDecorationData Decoration(ButtonLook look) => new(
        Art.Find("ui/panel_inset_dark"), Art.Find("ui/panel_inset"), Art.Find("ui/rays"), Art.Find($"ui/round_{look.ToString().ToLowerInvariant()}"));

    /// <summary>
    /// Besides the fields it sets, it hands out the frame and the rays behind the picture, because
    /// the decoration component recolours or swaps them per look.
    /// </summary>
    private Node Icon(out Image frame, out Image pattern)
    {
        var rays = Kit.Icon(size: 150).Center().Out(out pattern);
        pattern.Color = Engine.Geometry.Color.White.WithAlpha(0.25f);
        var picture = Kit.Icon(size: 136).Center().Out(out _icon).With(_rhythm = new InstrumentRhythm());
        _levelHolder = Kit.Picture("ui/progress_frame").Sized(132, 50).Bottom(-14).Named("Level")
            .Holding(Kit.Text(TextLook.SmallNumber).Fill(12, 2, 12, 2).Out(out _level));
        return Kit.Icon(size: 160).Left(26, 10).Out(out frame).Holding(rays, picture, _levelHolder);
    }

    private Node Info()
    {
        // This icon is built for Cash, and the income text starts at 56 to leave room for its 48
        // units.
        var tunes = Kit.Icon(CurrencyType.Cash, 48).Left(0);
        var milestones = new Node("Milestones").AcrossBottom(76, 18).Holding(
            Stars(),
            new Node("Hype").AcrossTop(46).Holding(Bonus("currency/Hype", out _hypeValue)),
            Kit.PercentBar("gold", out _levelProgress).AcrossBottom(30));
        return new Node("Info") { Components = { new CanvasGroup() } }.Fill(218, 0, PanelWidth + 36, 0).Holding(
            Kit.Text(TextLook.Name.Left).AcrossTop(46, 17).Out(out _name),
            new Node("Values").AcrossTop(48, 62).Holding(
                tunes,
                Kit.Text(TextLook.Number.Left).Fill(56, 0, 170, 0).Out(out _income),
                Bonus("ui/hand", out _tapValue)),
            milestones);
    }

    /// <summary>
    /// Builds an icon with a number beside it. The view is returned through the out parameter so
    /// that one method can serve both the tap and the hype field.
    /// </summary>
    private static Node Bonus(string icon, out BonusValueView view)
    {
        var picture = Kit.Icon(icon, 42).Left(0);
        return new Node("Bonus").Sized(165, 46).Right().Holding(picture, Kit.Value(TextLook.SmallNumber.Left).Fill(46, 0, 0, 0).Out(out Label text))
            .With(view = new BonusValueView(text, picture));
    }

    /// <summary>
    /// Each star takes a 48 wide slot and is 44 wide itself, so six stars make a row of 288. The
    /// array passed to TierStarsView must have exactly StarsCount entries, or its SetLevel refuses
    /// to paint.
    /// </summary>
    private Node Stars()
    {
        var icons = new Image[TierStarsView.StarsCount];
        var row = new Node("Stars").Sized(48 * icons.Length, 44).TopLeft();
        for (var i = 0; i < icons.Length; i++)
        {
            row.Holding(Kit.Icon(size: 44).Left(i * 48).Out(out icons[i]));
        }

        return row.With(_stars = new TierStarsView(icons));
    }

    /// <summary>
    /// Both buttons and the max level text share the same place in the panel. Initialize activates
    /// one button depending on whether the instrument is owned, and ShowMaxLevel hides both in
    /// favour of the text.
    /// </summary>
    private Node Panel()
    {
        _purchase = new PurchaseInstrumentButtonCommand();
        _upgrade = new UpgradeInstrumentButtonCommand();
        var purchase = Kit.PriceButton(ButtonLook.Gold, "buy", out _purchasePrice, _purchase).Sized(PanelWidth - 24, 150).Center().Named("Purchase");
        purchase.With(new PurchaseLure());
        var upgrade = Kit.PriceButton(ButtonLook.Lime, "", out _upgradePrice, _upgrade).Sized(PanelWidth - 24, 150).Center().Named("Upgrade")
            .With(new ContinuousButtonCommand());
        // The label is found by its node name "Text" inside the price button. If Kit.PriceButton
        // named it differently, building the template would fail here.
        _upgradeText = upgrade.Find("Text")!.Need<LocalizationText>();
        _maxLevel = Kit.Text(TextLook.Heading.In(Palette.Gold), "maxLevel").Fill(20).Named("MaxLevel");
        return Kit.Picture("ui/panel_inset").Named("Price").Sized(PanelWidth, Height - 30).Right(18, 2)
            .With(_pricePanel = new PanelWithPriceView(new MoneyTagView(), null, null))
            .Holding(purchase, upgrade, _maxLevel);
    }

    /// <summary>
    /// The overlay covers the card with a touch area and a button of its own, so that a tap on a
    /// locked card can explain the lock. CheckLock shows and hides it.
    /// </summary>
    private Node Lock() => Kit.Picture("ui/rounded", Palette.Night.WithAlpha(0.5f)).Fill(6).Named("Lock")
        .With(new TouchArea(), _lockButton = new Button())
        .Holding(Kit.Icon("ui/lock", 92).Left(62, 6));
}
