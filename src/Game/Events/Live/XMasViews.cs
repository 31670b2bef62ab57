/*
 * Dresses the shared season window, task row and milestone for XMas and adds the event's button.
 * The templates pass the XMas dress to the shared Build methods, and SkinAt decides which colour a
 * row wears.
 */
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Badges;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Events.Live;

/// <summary>
/// The names are part of picture names: Red leads to row_Red and sprig_Red, so renaming a member
/// means renaming its pictures.
/// </summary>
public enum XMasSkinType
{
    Red = 0,
    Green = 1,
    White = 2,
}

public sealed class XMasWindowPresenter
    : SeasonWindowPresenter<XMasInventory, XMasService, XMasModel, XMasSettings, XMasTaskView, XMasMilestoneView>
{
    [Template]
    private static Node Template() => new XMasWindowPresenter().Build(EventDress.XMas);
}

public sealed class XMasTaskView : SeasonTaskView<XMasInventory, XMasSettings, XMasModel, XMasSkinType>
{
    /// <summary>
    /// List rows alternate between the first two skins: positions 0, 1, 2 give Red, Green, Red. The
    /// main row has to be caught first, since -1 % 2 is -1 and no valid index.
    /// </summary>
    protected override XMasSkinType SkinAt(int position, IReadOnlyList<TaskSkin<XMasSkinType>> skins) =>
        position == SeasonTaskViews.MainPosition ? XMasSkinType.White : skins[position % 2].SkinType;

    /// <summary>
    /// The order matters, as SkinAt takes the first two by index; White comes third and is left to
    /// the main row.
    /// </summary>
    [Template]
    private static Node Template() => new XMasTaskView().Build(
        EventDress.XMas, (XMasSkinType.Red, Color.Hex("FFC9BF")), (XMasSkinType.Green, Color.Hex("C4E8B4")), (XMasSkinType.White, Color.Hex("CFE4F7")));
}

public sealed class XMasMilestoneView : SeasonMilestoneView<XMasService, XMasInventory, XMasModel>
{
    [Template]
    private static Node Template() => new XMasMilestoneView().Build(EventDress.XMas);
}

public sealed class XMasButtonView : BaseGameEventButtonView<XMasInventory, XMasService, XMasModel, XMasSettings, XMasWindowPresenter>
{
    /// <summary>The next step's reward rather than the far final one.</summary>
    protected override RewardItem[] GetGameEventRewards() =>
        Model?.TasksSettings.FirstOrDefault(task => task.GoalType == GoalTypes.EarnTickets) is { } task ? Service.GetGameEventTaskRewards(Model.Id, task.Id) : [];

    [Template($"{GameLevel.LeftButtonsFolder}/10_Events")]
    private static Node Template() => new XMasButtonView().Build(EventDress.XMas, ButtonLook.Coral, IngameNotificationType.None);
}
