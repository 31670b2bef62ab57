/*
 * Shows and hides the quest button on request, and opens the pop-up that leads to the map. A show
 * request stores the kind of notification and the city, and a click passes both on. A hide request
 * also closes the pop-up if it is open.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Progression.Quests;

/// <summary>Stands beside the studio while the map has something to do or to collect.</summary>
public sealed class QuestButtonPresenter : Component
{
    /// <summary>
    /// Overwritten by each show request and read only on a click, so the pop-up gets the latest
    /// notification even if several arrived.
    /// </summary>
    private ViewConfig.QuestNotificationType _type;
    private string _cityId = "";
    private Image _icon = null!;

    [Inject]
    public void Construct(SignalBus signals, ViewConfig viewConfig, IViewController views)
    {
        // Hidden until the first request, so a click can't pass on the empty city id the field
        // starts with.
        Node.SetActive(false);
        Life.Add(signals.GetStream<QuestSignals.Notifications.ShowQuestButtonRequest>().Subscribe(request =>
        {
            (_type, _cityId) = (request.NotificationType, request.CityId);
            // A type without a configured notification leaves the button with no icon, but it is
            // still shown.
            _icon.Sprite = viewConfig.GetQuestNotification(_type)?.Icon;
            Node.SetActive(true);
        }));
        Life.Add(signals.GetStream<QuestSignals.Notifications.HideQuestButtonRequest>().Subscribe(_ =>
        {
            // Closed together with the button, as it would go on announcing something that has
            // been withdrawn.
            if (views.IsViewShowing(typeof(QuestGoToMapPresenter)))
            {
                views.HideView<QuestGoToMapPresenter>();
            }

            Node.SetActive(false);
        }));
        Node.Need<Button>().Click.Add(() => views.ShowView<QuestGoToMapPresenter, QuestGoToMapPresenter.Data>(new QuestGoToMapPresenter.Data(_type, _cityId)));
    }

    [Template($"{GameLevel.RightButtonsFolder}/10_Quests")]
    private static Node Template()
    {
        var view = new QuestButtonPresenter();
        return Kit.RoundButton(ButtonLook.Lime, "Map/quests", 120).Named("QuestButton").With(view)
            .Holding(Kit.Icon(size: 56).TopRight(-8, 2).Out(out view._icon));
    }
}
