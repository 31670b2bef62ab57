using System.Globalization;

namespace Korvalith.Game.DevTools;

/// <summary>
/// The developers' switchboard. It is bound only when its master switch is on, so whoever asks for it takes it as optional
/// and counts every switch as off without it.
/// </summary>
public sealed class DebugSettings
{
    public enum TutorialOperationMode
    {
        Normal,
        SkipAll,
        RestartAll,
    }

    public bool IsDebugSettingsEnabled { get; init; }
    public bool IsShowBug { get; init; } = true;
    public string? Language { private get; init; }
    public TutorialOperationMode TutorialMode { private get; init; }
    public string? AutoStartTutorialId { private get; init; }
    public int OpenCheatsCircleNumbers { private get; init; } = 1;
    public bool ForceSecondChance { private get; init; }
    public bool OfflineGameData { private get; init; }
    public bool ServerVerboseLogsOff { private get; init; }
    public bool AllowSendEventsForTestUsers { private get; init; }
    public bool CrashLogin { private get; init; }
    public bool OfflineInternetMode { private get; init; }
    public bool OfflineServerMode { private get; init; }
    public bool SavingDisabled { private get; init; }
    public bool ForceNoAdsStatus { private get; init; }

    /// <summary>The picture that marks a game with the switches on; see <c>content/sprites</c>.</summary>
    public string? DebugSprite { get; init; }

    /// <summary>What a developer has written into this file beside the content. A released game has no such switches, whatever lies there.</summary>
    public static DebugSettings? Read(string contentFolder)
    {
#if DEBUG
        // Named in full: to a release build, a using for this branch alone looks unused.
        var file = Path.Combine(contentFolder, $"{nameof(DebugSettings)}.json");
        return File.Exists(file) ? Korvalith.Game.Data.Json.GameJson.Read<DebugSettings>(File.ReadAllText(file)) : null;
#else
        return null;
#endif
    }

    /// <summary>The language that wins over the device's and the player's own.</summary>
    public CultureInfo? GetLanguageOverride() => Checked(Language) is { } code ? CultureInfo.GetCultureInfo(code) : null;

    public bool GetSkipAllTutorials() => Checked(TutorialMode) == TutorialOperationMode.SkipAll;

    public bool GetRestartAllTutorials() => Checked(TutorialMode) == TutorialOperationMode.RestartAll;

    public string? GetAutoStartTutorialId() => Checked(AutoStartTutorialId);

    public int GetOpenCheatsCircleNumbers() => Checked(OpenCheatsCircleNumbers);

    public bool GetForceSecondChance() => Checked(ForceSecondChance);

    public bool GetOfflineGameDataEnabled() => Checked(OfflineGameData);

    public bool GetServerVerboseLogsOff() => Checked(ServerVerboseLogsOff);

    public bool GetAllowSendEventsForTestUsers() => Checked(AllowSendEventsForTestUsers);

    public bool GetCrashLogin() => Checked(CrashLogin);

    public bool GetInternetOfflineMode() => Checked(OfflineInternetMode);

    public bool GetServerOfflineMode() => Checked(OfflineServerMode);

    public bool GetForceNoAdsStatus() => Checked(ForceNoAdsStatus);

    public bool IsSavingDisabled() => Checked(SavingDisabled);

    private T Checked<T>(T value) => IsDebugSettingsEnabled ? value : throw new InvalidOperationException("IsDebugSettingsEnabled = false");
}
