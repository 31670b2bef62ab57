/*
 * Shows a pop-up about finished or new quests, with a button that leads to their city on the map.
 * Show picks the texts by notification type, binds the city to the button's command and only then
 * opens the window. The template creates that command and puts the same instance on the button, so
 * binding it later is enough.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Progression.Road;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Quests;

/// <summary>Says what waits on the map, and leads to the city that is meant.</summary>
[AttributeViewType(ViewType.Window)]
public sealed class QuestGoToMapPresenter : BaseAnimatedView<FadeViewAnimation>, IViewWithInput<QuestGoToMapPresenter.Data>
{
    private LocalizationText _title = null!;
    private LocalizationText _description = null!;
    private SelectCityButtonCommand _city = null!;

    public override ViewLayer ViewLayer => ViewLayer.PopUp;

    /// <summary>
    /// Accepts just the two types listed. Any other throws before the city is bound or the window
    /// opens, so a new notification type needs its texts here.
    /// </summary>
    public void Show(Data data)
    {
        (_title.Id, _description.Id) = data.Type switch
        {
            ViewConfig.QuestNotificationType.Completed => ("cityQuestDoneName", "cityQuestDoneDesc"),
            ViewConfig.QuestNotificationType.NewAvailable => ("cityQuestsNewName", "cityQuestsNewDesc"),
            _ => throw new ArgumentOutOfRangeException("questNotificationType"),
        };
        // Done before the window opens, so the button never leads to the city of an earlier call.
        _city.Bind(data.CityId);
        Show();
    }

    protected override void InitializeAnimation() => Animation = new FadeViewAnimation(Node.Need<CanvasGroup>());

    [Template]
    private static Node Template()
    {
        // The command is created here rather than in Show, because the button below needs it while
        // the tree is built.
        var view = new QuestGoToMapPresenter { _city = new SelectCityButtonCommand() };
        return Kit.PopUp(Kit.MessageFrame(
                Kit.WindowTitle().Out(out view._title),
                Kit.Icon("Map/quests", 240),
                Kit.Paragraph(TextLook.Body.Sized(42)).Sized(760, 60).Out(out view._description),
                Kit.Button(ButtonLook.Gold, "roadReminderButton").Named("GoToMapButton").Sized(520, 150)
                    .With(new HideViewButtonCommand(), view._city, new ShowGameScreenButtonCommand(ScreenType.Road))).Sized(880, 850)
                .Holding(Kit.CloseButton()))
            .With(view);
    }

    public sealed record Data(ViewConfig.QuestNotificationType Type, string CityId);
}
