using System.Text.Encodings.Web;
using System.Text.Json;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;

namespace Korvalith.Game.Backend.SignIn;

/// <summary>Answers with a signed proof of who the platform says the player is. The proof never reaches the log.</summary>
public sealed class GameCenterAuthBridge(SignalBus signals, ISocialPlatform platform) : IInitializable
{
    private static readonly JsonSerializerOptions Plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public void Initialize() => signals.Subscribe<IdentificationSignals.GenerateVerificationData>(request =>
    {
        if (request.Callback is { } callback)
        {
            platform.GenerateIdentityVerification((proof, failure) => Answer(callback, proof, failure));
        }
    });

    private static void Answer(Action<bool, string> callback, IdentityVerification? proof, string failure)
    {
        PlatformLog.Info(proof is null ? "-------------> OnFailed " + failure : $"-------------> OnSucceeded {proof.PlayerId} {proof.BundleId}");
        callback(proof is not null, proof is null ? failure : JsonSerializer.Serialize(proof with { Name = Unescaped(proof.Name) }, Plain));
    }

    // Whoever checks the proof reads it without escapes, and the name is the only part that players choose.
    private static string Unescaped(string name) => string.Concat(name.Where(letter => letter is not ('\\' or '"') && !char.IsControl(letter)));
}

/// <param name="PlayerId">The player's id with the games service.</param>
/// <param name="BundleId">The game for which the proof holds.</param>
/// <param name="Name">What the player is called there.</param>
/// <param name="PublicKeyUrl">Where the key is that checks the signature.</param>
/// <param name="Sign">Signs the other members.</param>
/// <param name="Salt">Makes every proof another one.</param>
/// <param name="Timestamp">Unix time in milliseconds.</param>
public sealed record IdentityVerification(
    string PlayerId, string BundleId, string Name, string PublicKeyUrl, string Sign, string Salt, ulong Timestamp);
