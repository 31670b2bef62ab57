/*
 * Builds the node tree of the wardrobe window and the button in the level that opens it. Template
 * makes the presenter first, because Mirror, Strip and the Out calls store nodes in its fields
 * while the tree is put together. Clicks and subscriptions are left to Construct, which relies on
 * those fields being filled.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Profile.Nickname;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Badges;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Profile.Avatar.Wardrobe;

public sealed partial class AvatarItemsPresenter
{
    /// <summary>
    /// FillStrip pads a strip that has any pieces with empty places up to this number, and lets it
    /// scroll only beyond it.
    /// </summary>
    private const int PlacesInView = 4;
    /// <summary>
    /// Shared by the mirror, its frame, the captured picture and the placing of the strip, so a
    /// change here moves them together.
    /// </summary>
    private const float StageHeight = 900;
    private const float MirrorWidth = 500;
    private const float ContentWidth = 960;

    /// <summary>
    /// Two columns of 206 leave 960 - 412 = 548 between them, which is room for the mirror's frame
    /// of 500 + 36 = 536. Wider slots would run into the frame.
    /// </summary>
    private static readonly Vector2 SlotSize = new(206, 270);

    [Template]
    private static Node Template()
    {
        // The commands are created here because the two buttons at the bottom take them as
        // components, and UpdateControls later binds the same objects.
        var view = new AvatarItemsPresenter
        {
            _equip = new EquipAvatarItemButtonCommand(),
            _unequip = new UnequipAvatarItemButtonCommand(),
        };
        return Kit.PopUp(Kit.WindowFrame(
            "wardrobeTitle",
            view.Mirror().Sized(MirrorWidth, StageHeight).Top(0),
            Kit.Picture("ui/frame_plum").Sized(MirrorWidth + 36, StageHeight + 36).Top(-18),
            new Node("Slots")
            {
                Components = { new GridLayout { Columns = 2, CellSize = SlotSize, Spacing = new Vector2(ContentWidth - (2 * SlotSize.X), 26) } },
            }.AcrossTop(620).Out(out view._slotsHolder),
            Kit.Picture("ui/progress_frame").Named("Respect").Sized(216, 84).TopLeft(0, 690).Holding(
                Kit.Icon("icons/Respect", 96).Left(-14, 4),
                Kit.Value(TextLook.Number).Fill(78, 6, 14, 6).Out(out view._totalRespect)),
            Kit.RoundButton(ButtonLook.Sky, "ui/camera", 150).TopRight(30, 655).Named("Capture").Out(out view._capture),
            view.Strip().AcrossTop(340, StageHeight + 24),
            Kit.Row(36).AcrossBottom(140).Holding(
                Kit.Button(ButtonLook.Coral, "wardrobeTakeOff").Named("TakeOff").With(view._unequip),
                Kit.Button(ButtonLook.Gold, "wardrobeWear").Named("Wear").With(view._equip)))
            .Holding(AvatarItemHint.Build(out view._hint).Asleep()).Sized(1040, 1660)).With(view);
    }

    /// <summary>The figure in the dressing room, which is also what the camera sees.</summary>
    private Node Mirror() => new Node("Mirror") { Components = { new ClipRect() } }.Out(out _captureRegion).Holding(
        Kit.Picture("backgrounds/dressing_room").Sized(656, 1421).Bottom(-252),
        Kit.Picture("ui/shadow").Sized(330, 70).Bottom(128),
        new Node("Figure").Sized(0, 0).Bottom(164).Out(out _avatarHolder),
        Kit.Picture("ui/progress_frame").Named("Name").Sized(400, 70).Bottom(24).Out(out _namePanel)
            .Holding(Kit.Value(TextLook.SmallNumber).Fill(24, 4, 24, 4).With(new AvatarNicknameView())),
        new Node("Picture") { Components = { new Image { Raycast = false } } }.Sized(MirrorWidth, StageHeight).Center().Out(out _capturedImage),
        new Node("Flash") { Components = { new Image { Raycast = false } } }.Fill().Out(out _whiteImage),
        Kit.Picture("ui/frame_selected").Named("Frame").Fill(20).Out(out _captureRegionFrame));

    private Node Strip()
    {
        // Anchored to the left edge over the full height and as wide as its content, so the row
        // grows to the right as pieces are added.
        var items = Kit.Row(12, 8).Named("Items").With(new FitContent { Width = true }).Out(out _itemsHolder);
        (items.AnchorMin, items.AnchorMax, items.Pivot) = (Vector2.Zero, Vector2.UnitY, new Vector2(0, 0.5f));
        // Horizontal is only the starting value: FillStrip sets it anew with each filling.
        _scroll = new ScrollView { Content = items, Horizontal = true, Vertical = false };
        // The text for an empty strip and the scroll area fill the same space; FillStrip shows the
        // text only when no piece hangs there.
        return Kit.Panel(Surface.Inset).Named("AvatarItemsHolder").Holding(
            Kit.Text(TextLook.Heading.Sized(42)).AcrossTop(64, 16, 30).Out(out _stripName),
            Kit.Text(TextLook.Body.Sized(42), "wardrobeEmpty", wrap: true).Fill(74, 20, 74, 90).Out(out _sources),
            new Node("Scroll") { Components = { new ClipRect(), new TouchArea(), _scroll } }.Fill(74, 20, 74, 90).Holding(items),
            Kit.RoundButton(ButtonLook.Plum, "ui/arrow_left", 92).Left(-20, -30).Named("Previous").Out(out _previous),
            Kit.RoundButton(ButtonLook.Plum, "ui/arrow_right", 92).Right(-20, -30).Named("Next").Out(out _next));
    }

    [Template($"{GameLevel.LeftButtonsFolder}/9_Wardrobe")]
    private static Node Entry()
    {
        // Made ahead of the button because it is used twice: as its child, and as the icon of the
        // notification view.
        var badge = Kit.Badge().Sized(52, 52).TopRight(-8, -8);
        // The window is asked for by its type name, and nameof keeps that in step when the class
        // is renamed.
        return Kit.RoundButton(ButtonLook.Coral, "ui/wardrobe", 112).Named("Wardrobe").Holding(badge)
            .With(new AvatarItemButtonView(), new ShowViewButtonCommand(nameof(AvatarItemsPresenter)), new IngameNotificationGroupView(IngameNotificationType.AvatarItemSlot) { Icon = badge });
    }
}

/// <summary>Marks the button that opens the wardrobe.</summary>
public sealed class AvatarItemButtonView : Component;
