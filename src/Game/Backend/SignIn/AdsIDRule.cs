/*
 * Puts the advertising id into AdsIDService, where AuthenticationRule reads it when it signs in.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Logging;

namespace Korvalith.Game.Backend.SignIn;

/// <summary>Asks for the advertising id once, at the start.</summary>
public sealed class AdsIDRule(AdsIDService service, IAdvertisingDataService advertising) : IGameRule, IInitializable
{
    public void Initialize() => advertising.GetAdvertisingId((succeeded, message) =>
    {
        new Log().Custom(succeeded ? "loaded advertising id" : $"no advertising id: {message}").PrintLog();
        // On failure the message is an error text, so the constant is stored instead and the error
        // never travels as an id.
        service.AdsIDProperty.Value = succeeded ? message : Const.AdsIdForNotSupportedPlatforms;
    });
}
