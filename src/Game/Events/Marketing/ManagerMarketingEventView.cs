/*
 * Shows a manager's idea as a bubble that follows his mouth, and turns a tap into a request for
 * the reward. When an event starts, the view picks a speaker from the managers present, places and
 * mirrors itself, and chooses the icons; showing and hiding are left to the base class. From then
 * on each update moves the root node to the speaker's mouth. A tap asks for the reward directly,
 * or by way of an ad if the event is one.
 */
using System.Numerics;
using Korvalith.Engine;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Studios.Room;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Events.Marketing;

/// <summary>The idea of one of the managers at work, in a bubble at his mouth.</summary>
public sealed class ManagerMarketingEventView
    : BaseMarketingEventView<ManagerMarketingEventSignals.Started, ManagerMarketingEventSignals.Ended, ManagerMarketingEventSignals.ShowView, ManagerMarketingEventSignals.HideView>, IUpdated
{
    /// <summary>
    /// Flips the root left to right, which swaps the sides of the bubble. Its pivot at 0.86 of a
    /// width of 230 leaves about 198 units on one side of the mouth and 32 on the other.
    /// </summary>
    private static readonly Vector3 Mirrored = new(-1, 1, 1);

    // The artist's mouth, for a studio whose managers have the day off.
    private static readonly Vector2 Home = new(-40, -600);

    private MarketingEventStage _events = null!;
    private ViewConfig _viewConfig = null!;
    private StudioService _studios = null!;
    private ManagerSlotService _slots = null!;
    private InteractableManagerView[] _interactableManagerViews = [];
    /// <summary>
    /// Chosen once for each start and kept until the next, so the bubble does not jump between
    /// managers.
    /// </summary>
    private InteractableManagerView? _speaker;
    private Node _adsIcon = null!;
    private Node _plusLabel = null!;
    private Node _textArea = null!;
    private Image _currencyIcon = null!;

    [Inject]
    public void Construct(MarketingEventStage events, ViewConfig viewConfig, StudioService studios, ManagerSlotService slots) =>
        (_events, _viewConfig, _studios, _slots) = (events, viewConfig, studios, slots);

    protected override void OnEventStarted(string eventId)
    {
        var isAd = _events.IsAd(eventId);
        _adsIcon.SetActive(isAd);
        _plusLabel.SetActive(isAd);
        _speaker = ChooseManager();
        // The fallback goes in first; StayAtMouth then replaces it if there is a speaker, so
        // _speaker has to be chosen before both.
        Node.AnchoredPosition = Home;
        StayAtMouth();

        // Mirrored twice, the content reads as ever.
        Node.LocalScale = _textArea.LocalScale = _speaker is { IsLeft: true } ? Mirrored : Vector3.One;

        var settings = _events.Find(eventId);
        // Only currency rewards have an icon of their own. Other kinds, and an id without
        // settings, show the gift.
        _currencyIcon.Sprite = settings is { RewardType: RewardTypes.Currency }
            ? _viewConfig.GetImageForCurrency(settings.RewardId.ToEnum<CurrencyType>())
            : Art.Find("ui/gift");
    }

    /// <summary>He may still be walking in.</summary>
    public void Update(float seconds) => StayAtMouth();

    protected override void OnButtonClick(string eventId)
    {
        if (_events.IsAd(eventId))
        {
            SignalBus.Fire(new AdsSignals.AdStructParamWithActionRequest { Param = AdType.ManagerBonusVideo, Action = Apply });
        }
        else
        {
            Apply();
        }

        // Holds the id from the moment of the tap, so an ad that finishes late still asks for the
        // event it was watched for, even if EventId has changed by then.
        void Apply() => SignalBus.Fire(new ManagerMarketingEventSignals.ApplyRewardRequest { Param = eventId });
    }

    /// <summary>
    /// Collected once, with inactive views included, so a manager who is hidden at this moment can
    /// still be found as a speaker later.
    /// </summary>
    protected override void OnStarted() => _interactableManagerViews = [.. Stage.Root.AllInChildren<InteractableManagerView>(inactive: true)];

    private void StayAtMouth()
    {
        // Writes the position only when the mouth has moved, and leaves the node where it is when
        // nobody speaks.
        if (_speaker is { } speaker && Node.WorldPosition != speaker.MouthPosition)
        {
            Node.WorldPosition = speaker.MouthPosition;
        }
    }

    private InteractableManagerView? ChooseManager()
    {
        var present = Array.FindAll(_studios.GetManagerIdsForStudio(_studios.ActiveStudioId), _slots.IsManagerActive);
        var chosen = present.Length == 0 ? null : present[SharedRandom.Range(0, present.Length)];
        return Array.Find(_interactableManagerViews, view => view.ManagerId == chosen);
    }

    [Template($"{GameLevel.ScreensFolder}/Studio/3")]
    private static Node Template()
    {
        var view = new ManagerMarketingEventView();
        // The bubble is what fades and scales, not the root. ClearView sets the holder's scale
        // back to one, which would undo the mirroring if both were on the same node.
        var bubble = view.Hold(Kit.Picture("MarketingEvents/idea").Named("Holder").Sized(230, 220));
        (bubble.Pivot, bubble.AnchoredPosition) = (new Vector2(0.86f, 0), Vector2.Zero);
        return new Node(nameof(ManagerMarketingEventView)) { SizeDelta = Vector2.Zero }.Top().With(view).Holding(bubble.Holding(
            new Node("TextArea").Fill(20, 56, 20, 16).Out(out view._textArea).Holding(
                Kit.Icon(size: 118).Center().Out(out view._currencyIcon),
                Kit.Value(TextLook.Title, "+").Sized(60, 70).Left(0).Out(out view._plusLabel),
                Kit.Icon("ui/video", 74).BottomRight(-6, -10).Out(out view._adsIcon))));
    }
}
