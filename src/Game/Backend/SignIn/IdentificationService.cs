/*
 * Chooses the provider that vouches for the player and publishes the outcome. Identify asks a
 * provider and moves on to another when it fails; Accept records the one that succeeded, clears
 * the old backend login and fires Identified. RestoreID repeats Accept with the last provider
 * without a new log-in, while the IdentifyWith methods first log out and forget it.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Logging;
using R3;

namespace Korvalith.Game.Backend.SignIn;

/// <summary>Finds out who plays: the platform's account, this device, or nobody in particular while there is no connection.</summary>
public sealed class IdentificationService(
    CustomAuthProviderFactory providers, AuthenticationService authentication, DataManager dataManager, NetworkController network, SignalBus signalBus)
{
    private readonly ReactiveProperty<IDProviderType> _type = new(IDProviderType.anonymous);
    private readonly ReactiveProperty<bool> _isInProcess = new();
    private readonly ReactiveProperty<UserID?> _user = new();
    private readonly ReactiveProperty<IIDProvider?> _provider = new();
    /// <summary>
    /// The provider in use or being asked; answers from any other one are ignored.
    /// </summary>
    private IIDProvider? _current;
    /// <summary>
    /// The last accepted provider that wasn't anonymous, kept through offline spells so that
    /// RestoreID can return to it.
    /// </summary>
    private IIDProvider? _last;

    public ReadOnlyReactiveProperty<IDProviderType> IDProviderTypeProperty => _type;

    public ReadOnlyReactiveProperty<bool> IdentificationInProcess => _isInProcess;

    public ReadOnlyReactiveProperty<UserID?> UserReactiveProperty => _user;

    /// <summary>Tells of every identification, also when the same provider vouches again.</summary>
    public ReadOnlyReactiveProperty<IIDProvider?> IDProviderProperty => _provider;

    public IDProviderType ProviderType => _current?.IDProviderType ?? IDProviderType.anonymous;

    public string GetToken() => _current?.Token ?? "";

    public bool CanIdentifyInSocial() => !IsAuthenticatedWithSocial();

    public bool IsAuthenticatedWithSocial() => _current?.IDProviderType == AuthHelper.SocialSystem;

    /// <summary>Starts with whom the player used last.</summary>
    public void RequestID()
    {
        var stored = dataManager.GetIDProvider(IDProviderType.anonymous);
        // Any stored type other than the social system, including the anonymous default, leads to
        // the device.
        Identify(stored == AuthHelper.SocialSystem ? stored : IDProviderType.device);
    }

    public void RestoreID()
    {
        if (network.IsInternetActive && _last is not null)
        {
            // Skips LogIn and so reuses the provider's present token and user.
            Accept(_last);
        }
        else
        {
            RequestID();
        }
    }

    public void IdentifyWithSocial()
    {
        ResetID();
        Identify(AuthHelper.SocialSystem);
    }

    public void IdentifyWithDevice()
    {
        ResetID();
        Identify(IDProviderType.device);
    }

    private void Identify(IDProviderType type)
    {
        // Offline, the requested type gives way to anonymous, without touching the stored choice.
        var provider = providers.Create(network.IsInternetActive ? type : IDProviderType.anonymous);
        _current = provider;
        Print($"Current Identification source is {provider.IDProviderType}");
        Print($"Start Log In by {provider.IDProviderType}");
        _isInProcess.Value = true;
        provider.LogIn(succeeded =>
        {
            // If the player switches to the device while the social window is open, _current is
            // already the device provider, and the late social answer must not replace it.
            if (provider != _current)
            {
                return;
            }

            Print($"Identification result is {(succeeded ? "SUCCESS" : "FAIL")} by {provider.IDProviderType}");
            _isInProcess.Value = false;
            if (succeeded && provider.UserID is not null)
            {
                Accept(provider);
            }
            else
            {
                // A failed google log-in leads to the device, and a failed device log-in to
                // anonymous. The network is checked again on each step.
                Identify(provider.IDProviderType == IDProviderType.device ? IDProviderType.anonymous : IDProviderType.device);
            }
        });
    }

    private void Accept(IIDProvider provider)
    {
        _current = provider;
        if (provider.IDProviderType != IDProviderType.anonymous)
        {
            _last = provider;
            dataManager.SaveIDProvider(provider.IDProviderType);
        }

        // The old login has to go before the new identity is announced, or listeners could see the
        // new player with the previous one's token.
        authentication.ResetLoginData();
        _type.Value = provider.IDProviderType;
        _user.Value = provider.UserID;
        // OnNext publishes even an unchanged provider, whereas assigning Value would skip an equal
        // one; RestoreID depends on this.
        _provider.OnNext(provider);
        signalBus.Fire<IdentificationSignals.Identified>();
    }

    private void ResetID()
    {
        Print($"LogOut from {_current?.IDProviderType}");
        _current?.LogOut();
        _current = null;
        // Forgotten as well, so that RestoreID can't return to an account that was just logged
        // out.
        _last = null;
        _type.Value = IDProviderType.anonymous;
        _user.Value = null;
    }

    private static void Print(string text) => new Log().ID(0).Custom(text).PrintLog();
}
