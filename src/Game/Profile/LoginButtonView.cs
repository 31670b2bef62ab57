/*
 * Makes one button serve as both login and logout, depending on whether the player is signed in
 * with a social account. Construct subscribes to the sign-in, offline and provider streams;
 * Refresh then sets the label and whether the button can be pressed, and SetLoading runs the
 * spinner. A press only fires a request signal, and the button changes when those streams report
 * back.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Backend.SignIn;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Shell;
using R3;

namespace Korvalith.Game.Profile;

/// <summary>Signs in with the platform's account, or out of it.</summary>
/// <param name="textLabel">Says which of the two a press does.</param>
/// <param name="loadingHolder">Shown while a sign-in runs.</param>
/// <param name="loadingImage">Turns meanwhile.</param>
public sealed class LoginButtonView(LocalizationText textLabel, Node loadingHolder, Node loadingImage) : AbstractButtonCommand
{
    private SignalBus _signals = null!;
    private IdentificationService _identification = null!;
    private OfflineService _offline = null!;
    private Tween? _spin;

    /// <summary>
    /// The fields are set before anything is subscribed, because a stream may emit during Subscribe
    /// and Refresh reads all but the signals.
    /// </summary>
    [Inject]
    public void Construct(SignalBus signals, IdentificationService identification, OfflineService offline, AuthenticationService authentication)
    {
        (_signals, _identification, _offline) = (signals, identification, offline);
        Life.Add(authentication.AuthenticationInProcess.Subscribe(SetLoading));
        Life.Add(offline.OfflineModeStream.Merge(identification.IDProviderTypeProperty.AsUnitObservable()).Subscribe(_ => Refresh()));
        Refresh();
    }

    public override void Activate()
    {
        if (_identification.IsAuthenticatedWithSocial())
        {
            _signals.Fire<IdentificationSignals.SocialLogoutRequest>();
        }
        else
        {
            _signals.Fire<IdentificationSignals.SocialLoginRequest>();
        }
    }

    protected override void OnDestroyed()
    {
        _spin?.Kill();
        base.OnDestroyed();
    }

    private void Refresh()
    {
        var isSocial = _identification.IsAuthenticatedWithSocial();
        textLabel.Id = isSocial ? "settingsLogout" : "settingsLogin";
        // Logging out is possible even offline. Logging in needs a connection and a provider other
        // than anonymous.
        ChangeInteractability(isSocial || (_identification.IDProviderTypeProperty.CurrentValue != IDProviderType.anonymous && !_offline.IsOfflineMode));
    }

    private void SetLoading(bool isLoading)
    {
        // The old tween is killed first, so two loading reports in a row don't leave one spinning
        // that _spin no longer refers to.
        _spin?.Kill();
        loadingHolder.SetActive(isLoading);
        _spin = isLoading ? loadingImage.Spin(1) : null;
    }
}
