/*
 * Plays the part of a games service with values derived from the user's key and a few stored
 * settings. Signing in just sets a stored flag, which the identity check asks for before it signs
 * anything. Achievements are kept as one stored dictionary that is read afresh, changed and
 * written back. Callbacks run before the method that takes them returns.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Korvalith.Engine.Settings;
using Korvalith.Game.Backend.SignIn;
using Korvalith.Game.Core.Utils;

namespace Korvalith.LocalServices.Social;

/// <summary>The account of the machine's user, in place of a phone's games service.</summary>
public sealed class LocalSocialPlatform(UserKey key, IPreferences preferences) : ISocialPlatform
{
    private const string SignedInKey = "SocialPlatformSignedIn";
    private const string AchievementsKey = "SocialPlatformAchievements";
    private const string BundleId = "com.korvalith.game";

    public bool IsAuthenticated => preferences.GetInt(SignedInKey) != 0;

    /// <summary>
    /// Derived from the key, so it stays the same as long as the key does, signed in or not. Eight
    /// bytes give 16 hex digits.
    /// </summary>
    public string UserId { get; } = Convert.ToHexStringLower(key.Derive("social user", 8));

    public string UserName => Environment.UserName;

    /// <summary>
    /// The label differs from that of the user id, so the two values are unrelated although they
    /// share a key.
    /// </summary>
    public string IdToken { get; } = Convert.ToHexStringLower(key.Derive("social sign-in", 16));

    /// <summary>
    /// Parses a new dictionary at each look, so a change to it is lost unless it is written back.
    /// </summary>
    private Dictionary<string, double> Achievements =>
        preferences.GetString(AchievementsKey) is { Length: > 0 } stored
            && JsonHelper.Deserialize<Dictionary<string, double>>(stored, nameof(LocalSocialPlatform)) is { } achievements ? achievements : [];

    public void Authenticate(Action<bool, string> callback)
    {
        preferences.SetInt(SignedInKey, 1);
        callback(true, "signed in as the user of this machine");
    }

    public void SignOut() => preferences.SetInt(SignedInKey, 0);

    public void GenerateIdentityVerification(Action<IdentityVerification?, string> callback)
    {
        if (!IsAuthenticated)
        {
            callback(null, "The player is not signed in");
            return;
        }

        // The salt makes two proofs differ even within the same millisecond.
        var (salt, time) = (Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(8)), (ulong)DateTimeOffset.UtcNow.ToUnixTimeMilliseconds());
        // The signed text is id, salt and time in milliseconds, parted by spaces. Whoever checks
        // it must rebuild exactly this text and derive the key under the same label.
        var signature = HMACSHA256.HashData(key.Derive("social identity", 32), Encoding.UTF8.GetBytes($"{UserId} {salt} {time}"));
        callback(new IdentityVerification(UserId, BundleId, UserName, "", Convert.ToHexStringLower(signature), salt, time), "");
    }

    public void LoadAchievements(Action<IReadOnlyDictionary<string, double>> callback) => callback(Achievements);

    public void ReportProgress(string achievementId, double percent, Action<bool> callback)
    {
        var achievements = Achievements;
        // Progress never falls: with 40 stored, a report of 25 keeps 40 and one of 60 stores 60.
        // An achievement not seen before counts as 0.
        achievements[achievementId] = Math.Max(percent, achievements.GetValueOrDefault(achievementId));
        preferences.SetString(AchievementsKey, JsonSerializer.Serialize(achievements));
        callback(true);
    }
}
