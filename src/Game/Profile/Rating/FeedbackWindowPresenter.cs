/*
 * Collects a description and an e-mail address, checks them and fires them as a signal together
 * with the device id. Submit locks the button until the signal's callback answers: success hides
 * the window, failure leaves the texts in place for another try. Show empties both fields and
 * unlocks the button, so each opening starts afresh. Messages appear as effects at the submit
 * button.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Backend;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Profile.Rating;

/// <summary>Lets the player write to the makers. It closes when the letter has arrived.</summary>
public sealed class FeedbackWindowPresenter : AnimatedPopUpView
{
    private const int ShortestDescription = 6;
    private const int ShortestEmail = 5;

    private IViewController _views = null!;
    private LocalizationService _texts = null!;
    private AuthHelper _device = null!;
    private Button _submit = null!;
    private TextField _description = null!;
    private TextField _email = null!;

    [Inject]
    public void Construct(IViewController views, LocalizationService texts, AuthHelper device)
    {
        (_views, _texts, _device) = (views, texts, device);
        _submit.Click.Add(Submit);
    }

    public override void Show()
    {
        base.Show();
        (_description.Text, _email.Text) = ("", "");
        // The callback leaves a hidden window alone, so a window closed before its answer would
        // otherwise reopen with the button still locked.
        _submit.Interactable = true;
    }

    private void Submit()
    {
        // A rough check for forgotten fields: a description of 5 characters is refused and one of
        // 6 passes, blanks counted.
        if (_description.Text.Length < ShortestDescription || _email.Text.Length < ShortestEmail || !_email.Text.Contains('@') || !_email.Text.Contains('.'))
        {
            Say("notAllFieldsAreFilledFXText");
            return;
        }

        // Has to come before Fire: it keeps a second press from sending the letter twice, and an
        // answer given during Fire can then unlock the button again.
        _submit.Interactable = false;
        // The keys have to match the entry names in FeedbackSettingsRegistry, since FeedbackRule
        // leaves out names that the form doesn't list.
        var data = new Dictionary<string, string> { ["description"] = _description.Text, ["email"] = _email.Text, ["uuid"] = _device.DeviceId };
        SignalBus.Fire(new RateUsSignals.SendFeedback(data, FeedbackSettings.FeedbackType.RateUs, hasArrived =>
        {
            // The answer may arrive after the player has closed the window; then there is nothing
            // to unlock, report or hide.
            if (!IsShown)
            {
                return;
            }

            _submit.Interactable = true;
            Say(hasArrived ? "feedbackSent" : "feedbackFailed");
            if (hasArrived)
            {
                _views.HideView(this);
            }
        }));
    }

    private void Say(string key) => SignalBus.RunEffectAnswer(_texts.GetText(key), _submit.Node.WorldPosition, FXLayer.PopUp);

    [Template]
    private static Node Template()
    {
        var view = new FeedbackWindowPresenter { _description = new TextField { Size = 40, Multiline = true, CharacterLimit = 1000 }, _email = new TextField { Size = 40, CharacterLimit = 120 } };
        return Kit.PopUp(Kit.WindowFrame(
            "feedbackTitle",
            Kit.Text(TextLook.Name.Left, "feedbackDescription").AcrossTop(56, 0, 10),
            Kit.Picture("ui/input").AcrossTop(430, 66).Holding(new Node("Description").Fill(34, 26, 34, 26).With(view._description)),
            Kit.Text(TextLook.Name.Left, "feedbackEmail").AcrossTop(56, 520, 10),
            Kit.Picture("ui/input").AcrossTop(120, 586).Holding(new Node("Email").Fill(34, 10, 34, 10).With(view._email)),
            Kit.Text(TextLook.Note, "feedbackNote", wrap: true).AcrossTop(100, 720),
            Kit.Button(ButtonLook.Gold, "feedbackButton").Sized(460, 140).Bottom().Out(out view._submit)).Sized(960, 1210)).With(view);
    }
}
