/*
 * Shows one body slot of the wardrobe as a card with the worn piece, or with a plus icon while
 * nothing is worn there. The view is pooled: Initialize ties it to a slot and subscribes to
 * changes of clothes, which run Refresh, and OnDespawn ends the subscription and cleans the badge.
 * The selection frame is driven from outside, through ChangeState.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Badges;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Toggles;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Profile.Avatar.Wardrobe;

/// <summary>A part of the body with what it wears. A tap also takes note of what is new for it.</summary>
public sealed class AvatarItemSlotView : BasePoolable, ISelectableButton
{
    /// <summary>
    /// Assigning a new subscription disposes the last one, so a reused view doesn't listen twice.
    /// </summary>
    private readonly SerialDisposable _changes = new();
    private AvatarService _avatar = null!;

    private LocalizationText _title = null!;
    private AvatarItemPicture _picture = null!;
    private Node _plusIcon = null!;
    private Node _selectedFrame = null!;
    private IngameNotificationImmortalTriggerView _badge = null!;

    public AvatarItemType AvatarItemType { get; private set; }

    public Button EmitButton { get; private init; } = null!;

    public bool IsActiveToSelect => true;

    /// <summary>
    /// Asks the service on each read, so the answer is right even before Refresh has run; an empty
    /// id stands for nothing worn.
    /// </summary>
    public bool IsEmpty => _avatar.GetEquipedItemIdByType(AvatarItemType).Length == 0;

    [Inject]
    public void Construct(AvatarService avatar)
    {
        _avatar = avatar;
        Life.Add(_changes);
        // The lambda reads the slot at the time of the tap, so this one handler serves whichever
        // slot Initialize set last.
        EmitButton.Click.Add(() => _avatar.SetAvatarNotificationOff(AvatarItemType));
    }

    public void Initialize(AvatarItemType slot)
    {
        AvatarItemType = slot;
        // The slot's own name is part of the text key; AvatarItemsPresenter builds the same key
        // for the heading of the strip.
        _title.Id = $"{slot}Name";
        _badge.Initialize(slot.ToString());
        _changes.Disposable = _avatar.EquippedAvatarItemsChanged.Subscribe(_ => Refresh());
        ChangeState(false);
        Refresh();
    }

    public void ChangeState(bool isSelected) => _selectedFrame.SetActive(isSelected);

    public override void OnDespawn(Node? parent)
    {
        base.OnDespawn(parent);
        // A view waiting in the pool must not go on redrawing for a slot it no longer shows.
        _changes.Disposable = null;
        _badge.Clean();
    }

    private void Refresh()
    {
        _plusIcon.SetActive(IsEmpty);
        _picture.Show(_avatar.GetEquipedItemIdByType(AvatarItemType));
    }

    [Template]
    private static Node Template()
    {
        var view = new AvatarItemSlotView { EmitButton = new Button() };
        var badge = Kit.Badge().Sized(64, 64).TopRight(-14, -14);
        return new Node("Slot").Sized(210, 270).With(new TouchArea(), view.EmitButton, view).Holding(
            Kit.Text(TextLook.SmallNumber.Sized(36)).AcrossTop(52).Out(out view._title),
            new Node("Card").AcrossBottom(210).With(view._badge = new IngameNotificationImmortalTriggerView { Icon = badge }).Holding(
                AvatarItemPicture.Build(out view._picture),
                Kit.Icon("ui/plus", 84).Center(0, 4).Out(out view._plusIcon),
                Kit.Picture("ui/frame_selected").Fill(-6).Asleep().Out(out view._selectedFrame),
                badge));
    }
}
