/*
 * Shows the marketing phone in the studio and makes it ring as it appears. The overrides plug into
 * the base view: OnEventStarted picks the icon, AddToShow adds the sound and two shakes to the
 * show sequence, and ClearView turns the icon upright again. A click either opens the offer window
 * or asks for the reward at once over the signal bus, as the phone service decides.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Events.Marketing;

/// <summary>The phone that rings in the studio.</summary>
public sealed class PhoneMarketingEventView
    : BaseMarketingEventView<PhoneMarketingEventSignals.Started, PhoneMarketingEventSignals.Ended, PhoneMarketingEventSignals.ShowView, PhoneMarketingEventSignals.HideView>
{
    // On the floor, clear of the round buttons above and of the song below.
    private const float PlaceInRoom = 856;

    private const float Delay = 1;
    private const float Time = 1;
    private const float Angle = 15;
    private const int Vibrato = 5;
    private const float Elasticity = 0.5f;

    private PhoneMarketingEventService _phone = null!;
    private SpriteResourcesService _sprites = null!;
    private IViewController _views = null!;
    private Image _icon = null!;

    [Inject]
    public void Construct(PhoneMarketingEventService phone, SpriteResourcesService sprites, IViewController views) =>
        (_phone, _sprites, _views) = (phone, sprites, views);

    /// <summary>
    /// The picture follows the service's last active container, not eventId, so that value has to
    /// be current before this runs.
    /// </summary>
    protected override void OnEventStarted(string eventId) =>
        _icon.Sprite = _sprites.GetSprite(SpriteResourcesService.MarketingEvents + _phone.LastActiveContainerId);

    protected override void OnButtonClick(string eventId)
    {
        // An event without a window sends the same request that the window's bonus button would
        // send.
        if (_phone.NeedsWindow(eventId))
        {
            _views.ShowView<MarketingEventWindowPresenter, MarketingEventWindowPresenter.Data>(new(eventId));
        }
        else
        {
            SignalBus.Fire(new PhoneMarketingEventSignals.ApplyRewardRequest { Param = eventId });
        }
    }

    protected override void AddToShow(Sequence show)
    {
        // Fired while the sequence is still being put together, so the sound request doesn't wait
        // for the first Delay.
        SignalBus.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_PHONE_APPEAR));
        // With Delay and Time both 1, the rings run from 1 to 2 and from 3 to 4, counted from
        // where the sequence stands here.
        show.Wait(Delay).Append(Ring()).Wait(Delay).Append(Ring());
    }

    protected override void ClearView()
    {
        base.ClearView();
        // A ring that is cut short would otherwise leave the icon tilted for the next show.
        _icon.Node.LocalEuler = Vector3.Zero;
    }

    private ValueTween Ring() => _icon.Node.PunchRotation(new Vector3(0, 0, Angle), Time, Vibrato, Elasticity);

    [Template($"{GameLevel.ScreensFolder}/Studio/3")]
    private static Node Template()
    {
        // Created ahead of the tree, because the tree fills _icon through Out and passes its
        // holder to view.Hold.
        var view = new PhoneMarketingEventView();
        return new Node(nameof(PhoneMarketingEventView)).Sized(140, 190).Top(PlaceInRoom, 360).With(view).Holding(view.Hold(new Node("Holder").Fill()).Holding(
            Kit.Picture("ui/glow", Palette.Gold).Sized(280, 320).Center().With(new PulsingView()),
            Kit.Icon($"MarketingEvents/{PhoneMarketingEventService.NoAdEvents}", 176).Center().Out(out view._icon)));
    }
}
