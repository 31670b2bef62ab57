using R3;

namespace Korvalith.Game.Backend.SignIn;

/// <summary>Holds the advertising id that goes with every sign-in.</summary>
public sealed class AdsIDService
{
    public ReactiveProperty<string?> AdsIDProperty { get; } = new();
}
