/*
 * Builds the settings pop-up and ties its controls to the audio, localization and backend
 * services. Template creates the view and captures the controls in its fields, Construct binds
 * them to the services, and Show resets the promo code at each opening. A language change comes
 * back as a signal that redraws the icon and the title, so this window needs no link to the one
 * that picks the language. Entry is a separate template: a round button that opens this window by
 * its type name.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Backend;
using Korvalith.Game.Core.Audio;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Store.Promo;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Gates;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Texts;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Profile.Options;

/// <summary>Sound, music, language, promo codes and the small print.</summary>
public sealed class SettingsWindowPresenter : AnimatedPopUpView
{
    private const float Width = 980;
    private const float Height = 1100;
    /// <summary>
    /// Serves both as the spacing of the column and as part of the extra height for the account
    /// row, so the two stay in step.
    /// </summary>
    private const float Gap = 26;

    private LocalizationService _texts = null!;
    private ChangeAudioStateButtonCommand _soundButton = null!;
    private ChangeAudioStateButtonCommand _musicButton = null!;
    private Image _languageImage = null!;
    private Label _languageText = null!;
    private TextField _promoCode = null!;
    private ActivatePromoCodeButtonCommand _activatePromoCode = null!;
    private Button _termsOfService = null!;
    private Node _account = null!;
    private Node _frame = null!;

    [Inject]
    public void Construct(SignalBus signals, LocalizationService texts, AudioService audio, GameConfig config, IDevice device, BackendConnection backend)
    {
        _texts = texts;
        Life.Add(signals.GetStream<LocalizationSignals.LanguageChanged>().Subscribe(_ => ShowLanguage()));
        // The signal reports only later changes, so the present language has to be drawn once
        // here. ShowLanguage reads _texts, which must be set by then.
        ShowLanguage();
        _soundButton.Bind(audio.SoundState);
        _musicButton.Bind(audio.MusicState);
        Life.Add(_promoCode.Changed.Subscribe(BindPromoCode));
        // The language code is filled in at the press, so the address follows a change made after
        // the window was built. With the code "en", "/{language}/terms" becomes "/en/terms".
        _termsOfService.Click.Add(() => device.OpenUrl(config.TermsOfServiceUrl.Replace("{language}", texts.LanguageCode, StringComparison.Ordinal)));
        // With a backend that is on this device anyway an account leads nowhere.
        if (!backend.IsOnThisDevice)
        {
            _account.SetActive(true);
            // The frame grows by the row and by the one gap that the row adds to the column, so to
            // 1100 + AccountRow.Height + 26.
            _frame.Sized(Width, Height + AccountRow.Height + Gap);
        }
    }

    public override void Show()
    {
        base.Show();
        _promoCode.Text = "";
        // Binds the empty code explicitly, so the button is disabled at opening whether or not
        // setting the text raises Changed.
        BindPromoCode("");
    }

    /// <summary>
    /// Runs at every edit, so the command holds the code as it stands now and a press needs no look
    /// at the field. Only emptiness is checked here: one character enables the button.
    /// </summary>
    private void BindPromoCode(string code)
    {
        _activatePromoCode.ChangeInteractability(code.Length > 0);
        _activatePromoCode.Bind(Node.WorldPosition, code);
    }

    private void ShowLanguage()
    {
        // Without localization data the icon and the title keep what they showed before.
        if (_texts.LocalizationData is { } language)
        {
            _languageImage.Sprite = language.Icon;
            _languageText.Text = language.Title;
        }
    }

    [Template]
    private static Node Template()
    {
        var view = new SettingsWindowPresenter { _promoCode = new TextField { Size = 44, CharacterLimit = 32 }, _activatePromoCode = new ActivatePromoCodeButtonCommand() };
        var language = Kit.Button(
            ButtonLook.Plum,
            Kit.Icon(size: 84).Left(30, 6).Out(out view._languageImage),
            Kit.Value(TextLook.Button.Left).Fill(134, 24, 90, 12).Out(out view._languageText),
            Kit.Icon("ui/arrow_right", 56).Right(26, 6));
        var code = Kit.Picture("ui/input").Named("PromoCode").Sized(860, 136).Holding(
            new Node("Code").Fill(34, 12, 260, 12).With(view._promoCode),
            Kit.Button(ButtonLook.Lime, "promoActivate").Sized(230, 108).Right(16).With(view._activatePromoCode));
        // The account row is built asleep, and Construct wakes it and enlarges the frame only for
        // a backend elsewhere. Out declares the version label that the VersionLabel in the next
        // call receives, so these two calls can't be swapped.
        return Kit.PopUp(Kit.WindowFrame(
            "settingsTitle",
            Kit.Column(Gap).Fill().Holding(
                Kit.Row(60).Sized(860, 250).Holding(
                    Channel("settingsSound", AudioType.Sound, "sound", out view._soundButton),
                    Channel("settingsMusic", AudioType.Music, "music", out view._musicButton)),
                language.Sized(860, 132).Named("Language").With(new ShowViewButtonCommand(nameof(LanguageWindowPresenter)) { HideAllPreviousWindows = false }),
                Kit.Text(TextLook.Name, "promoTitle").Sized(860, 56),
                code,
                AccountRow.Build().Asleep().Out(out view._account),
                Kit.Button(ButtonLook.Grey, "termsOfService").Sized(620, 116).Out(out view._termsOfService),
                Kit.Value(TextLook.Note).Sized(620, 40).Out(out Label version).With(new VersionLabel(version)))).Sized(Width, Height).Out(out view._frame)).With(view);
    }

    /// <summary>
    /// Lays the on and off icons over each other in one button and gives both to the command, which
    /// Construct later binds to the audio state. The icon name is a stem: "sound" leads to
    /// ui/sound_on and ui/sound_off.
    /// </summary>
    private static Node Channel(string textKey, AudioType type, string icon, out ChangeAudioStateButtonCommand command)
    {
        var on = Kit.Icon($"ui/{icon}_on", 110).Center(0, 8).Out(out Image onState);
        var off = Kit.Icon($"ui/{icon}_off", 110).Center(0, 8).Out(out Image offState);
        command = new ChangeAudioStateButtonCommand(type, onState, offState);
        return new Node(icon).Sized(300, 250).Holding(
            Kit.Button(ButtonLook.Sky, on, off).Sized(190, 180).Top().With(command),
            Kit.Text(TextLook.Name, textKey).AcrossBottom(56));
    }

    /// <summary>The way into the settings, beside the studio.</summary>
    [Template($"{GameLevel.RightButtonsFolder}/9")]
    private static Node Entry() =>
        Kit.RoundButton(ButtonLook.Plum, "ui/settings", 112).Named("Settings")
            .With(new ShowViewButtonCommand(nameof(SettingsWindowPresenter)), new TutorialDisableButton());
}
