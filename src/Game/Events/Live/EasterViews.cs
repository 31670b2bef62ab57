/*
 * Dresses the shared season window, task rows, milestones and button for the Easter event. Each
 * class closes a generic base over the Easter types, and its static Template method builds an
 * instance with the look of EventDress.Easter. Little is added to the bases: the task view picks a
 * colour by position, the milestone view shows the picture of its first reward, and the button
 * view hands over an empty reward list.
 */
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Badges;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Events.Live;

public enum EasterSkinType
{
    Red = 0,
    Green = 1,
    Blue = 2,
    Orange = 3,
    Yellow = 4,
}

public sealed class EasterWindowPresenter
    : SeasonWindowPresenter<EasterInventory, EasterService, EasterModel, EasterSettings, EasterTaskView, EasterMilestoneView>
{
    [Template]
    private static Node Template() => new EasterWindowPresenter().Build(EventDress.Easter);
}

public sealed class EasterTaskView : SeasonTaskView<EasterInventory, EasterSettings, EasterModel, EasterSkinType>
{
    /// <summary>The last colour is kept from the list.</summary>
    protected override EasterSkinType SkinAt(int position, IReadOnlyList<TaskSkin<EasterSkinType>> skins) =>
        position == SeasonTaskViews.MainPosition ? EasterSkinType.Green : skins[position % (skins.Count - 1)].SkinType;

    /// <summary>
    /// The order matters to SkinAt. With these five it takes position % 4, so position 6 gets index
    /// 2, blue, and yellow, being last, is not picked. The main position is green whatever the
    /// order.
    /// </summary>
    [Template]
    private static Node Template() => new EasterTaskView().Build(
        EventDress.Easter,
        (EasterSkinType.Red, Color.Hex("FFC7D3")),
        (EasterSkinType.Green, Color.Hex("C6EBB0")),
        (EasterSkinType.Blue, Color.Hex("BFE0FA")),
        (EasterSkinType.Orange, Color.Hex("FFD6A8")),
        (EasterSkinType.Yellow, Color.Hex("FFEBA0")));
}

/// <summary>Shows what the step earns.</summary>
public sealed class EasterMilestoneView : SeasonMilestoneView<EasterService, EasterInventory, EasterModel>
{
    private SpriteResourcesService _sprites = null!;

    [Engine.Composition.Inject]
    public void Construct(SpriteResourcesService sprites) => _sprites = sprites;

    protected override void UpdateRewardStatus()
    {
        // Only the first reward counts, and it needs an id. With no rewards or a null id this step
        // leaves the sprite alone, and the base update runs all the same.
        if (Service.GetGameEventTaskRewards(EventId, TaskId) is [{ RewardId: { } id } reward, ..])
        {
            Reward.Sprite = _sprites.GetRewardSprite(reward.RewardType, id);
        }

        base.UpdateRewardStatus();
    }

    [Template]
    private static Node Template() => new EasterMilestoneView().Build(EventDress.Easter);
}

public sealed class EasterButtonView : BaseGameEventButtonView<EasterInventory, EasterService, EasterModel, EasterSettings, EasterWindowPresenter>
{
    /// <summary>The egg on the button needs no other picture.</summary>
    protected override RewardItem[] GetGameEventRewards() => [];

    [Template($"{GameLevel.LeftButtonsFolder}/10_Events")]
    private static Node Template() => new EasterButtonView().Build(EventDress.Easter, ButtonLook.Lime, IngameNotificationType.None);
}
