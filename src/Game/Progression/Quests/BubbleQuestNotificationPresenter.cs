/*
 * Shows a bubble with a city's picture, an icon and a sentence for one kind of quest news. Show
 * turns the kind and the city id into sprites and localized text before it opens the view. The
 * bubble does not time its own end; CallToQuestsRule hides it.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Progression.Road.Map;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Quests;

/// <summary>Passes on what a city has to say about its quests. It is never in the way of a touch.</summary>
[AttributeViewType(ViewType.Hint)]
public sealed class BubbleQuestNotificationPresenter : BaseAnimatedView<FadeViewAnimation>, IViewWithInput<BubbleQuestNotificationPresenter.Data>
{
    private ViewConfig _viewConfig = null!;
    private Image _icon = null!;
    private Image _city = null!;
    private LocalizationText _text = null!;
    private CityViewsRegistry _looks = null!;

    public override ViewLayer ViewLayer => ViewLayer.Hint;

    [Inject]
    public void Construct(ViewConfig viewConfig, CityViewsRegistry looks) => (_viewConfig, _looks) = (viewConfig, looks);

    public void Show(Data data)
    {
        // Each notification type needs an entry in ViewConfig, since the result is used without a
        // check.
        var look = _viewConfig.GetQuestNotification(data.Type)!;
        _icon.Sprite = look.Icon;
        // A city that the registry does not know leaves the picture empty, and the bubble still
        // opens.
        _city.Sprite = _looks.GetById(data.CityId)?.Sprite;
        // Given as a function, so both the sentence and the city name come from the texts it is
        // handed. The name fills the placeholder {0}.
        _text.SetCustom(texts => string.Format(CultureInfo.InvariantCulture, texts.GetText(look.TextKey), texts.GetText(CityViewSetting.NameKeyOf(data.CityId))));
        Show();
    }

    protected override void InitializeAnimation()
    {
        var group = Node.Need<CanvasGroup>();
        // Transparent from the start, so the first fade has no visible jump.
        group.Alpha = 0;
        Animation = new FadeViewAnimation(group);
    }

    [Template]
    private static Node Template()
    {
        var view = new BubbleQuestNotificationPresenter();
        // The node fills its whole parent, so a group that blocked input would take touches meant
        // for what lies below.
        return new Node("QuestBubble") { Components = { new CanvasGroup { BlocksInput = false }, view } }.Fill().Holding(
            Kit.Picture("ui/tooltip").Sized(800, 160).Top(GameLevel.TopPanelHeight + 20).Holding(
                Kit.Icon(size: 170).Left(18, 10).Out(out view._city),
                Kit.Icon(size: 60).Left(150, -34).Out(out view._icon),
                Kit.Text(TextLook.BodyOnDark.Left.Sized(42), wrap: true).Fill(226, 18, 34, 18).Out(out view._text)));
    }

    public sealed record Data(ViewConfig.QuestNotificationType Type, string CityId);
}
