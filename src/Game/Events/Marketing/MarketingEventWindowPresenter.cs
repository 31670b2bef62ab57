/*
 * Opens the phone as a pop-up with a random text message and an offer to be accepted by a button.
 * Show stores the event's id, picks the message, and hands the whole window to an initializer
 * chosen by the player's current ads behaviour, before the window opens. The texts, notes and
 * button are public for that reason: this class builds them but does not fill them.
 */
using Korvalith.Engine;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Stars;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Events.Marketing;

/// <summary>The phone in the player's hand: a message, and a deal that pays better each time.</summary>
public sealed class MarketingEventWindowPresenter : AnimatedPopUpWithInputView<MarketingEventWindowPresenter.Data>
{
    private GeneralSettings _general = null!;
    private NoAdsService _noAds = null!;
    private AdsPhoneMarketingInitializerFactory _initializers = null!;
    private LocalizationText _smsText = null!;

    /// <summary>The event that the player was called for.</summary>
    public string MarketingEventId { get; private set; } = "";

    public LocalizationText DescriptionText { get; private set; } = null!;

    public LocalizationText LevelLocalizationText { get; private set; } = null!;

    /// <summary>
    /// Made together with the window, so that Template can attach it to the button's node; the same
    /// goes for the notes.
    /// </summary>
    public AdActionButtonCommand AdsPhoneBonusButton { get; } = new();

    public NotesView NotesView { get; } = new();

    [Inject]
    public void Construct(GeneralSettings general, NoAdsService noAds, AdsPhoneMarketingInitializerFactory initializers) =>
        (_general, _noAds, _initializers) = (general, noAds, initializers);

    public override void Show(Data data)
    {
        // Stored before Setup, which gets this window and can read the id from it.
        MarketingEventId = data.MarketingEventId;
        // Drawn anew at each opening. A missing or empty list gives an empty text id instead of an
        // index out of range.
        _smsText.Id = _general.Sms is { Length: > 0 } messages ? messages[SharedRandom.Range(0, messages.Length)] : "";
        // The behaviour is looked up each time, so a change in the player's ads status takes
        // effect at the next opening.
        _initializers.Create(_noAds.CurrentAdsBehaviour).Setup(this);
        Show();
    }

    [Template]
    private static Node Template()
    {
        var view = new MarketingEventWindowPresenter();
        var message = Kit.Picture("MarketingEvents/message").Named("Sms").AcrossTop(330, 150, 0).Holding(
            Kit.Text(TextLook.Body.Left.Sized(40), wrap: true).Fill(64, 30, 34, 30).Out(out view._smsText));
        // The two texts pass through locals, because a property cannot be an out argument.
        var deal = Kit.Panel(Surface.Cream).Named("Deal").AcrossTop(430, 520).Holding(
            Kit.Text(TextLook.Heading).AcrossTop(70, 26, 30).Out(out LocalizationText level),
            Kit.Row(14).AcrossTop(84, 104, 30).With(view.NotesView),
            Kit.Text(TextLook.Name, wrap: true).Fill(40, 34, 40, 206).Out(out LocalizationText description));
        (view.LevelLocalizationText, view.DescriptionText) = (level, description);
        var device = Kit.Picture("MarketingEvents/device").Named(Kit.PanelName).Sized(900, 1500).Holding(
            new Node("Screen").Fill(76, 150, 76, 116).Holding(
                Kit.Icon("MarketingEvents/sender", 116).TopLeft(6, 6),
                Kit.Text(TextLook.Heading.Left, "phoneSender").AcrossTop(116, 6, 146),
                message,
                deal,
                Kit.Button(ButtonLook.Sky, "phoneAccept", "ui/video").Sized(600, 150).Bottom(16).With(view.AdsPhoneBonusButton)),
            Kit.CloseButton());
        // The picture takes part in hit tests, so a tap on the phone's body lands on it and not on
        // what lies behind.
        device.Need<Image>().Raycast = true;
        return Kit.PopUp(device.Center()).With(view);
    }

    public sealed record Data(string MarketingEventId);
}
