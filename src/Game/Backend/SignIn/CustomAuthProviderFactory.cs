/*
 * Maps each type to an injected provider, the same instance every time, which lets
 * IdentificationService compare providers by reference; apple is served by the device provider.
 */
namespace Korvalith.Game.Backend.SignIn;

/// <summary>Finds the provider of a type.</summary>
public sealed class CustomAuthProviderFactory(GoogleIDProvider google, DeviceIDProvider device, DummyIDProvider dummy, AnonymousIDProvider anonymous)
{
    public IIDProvider Create(IDProviderType type) => type switch
    {
        IDProviderType.google => google,
        IDProviderType.apple or IDProviderType.device => device,
        IDProviderType.dummy => dummy,
        _ => anonymous,
    };
}
