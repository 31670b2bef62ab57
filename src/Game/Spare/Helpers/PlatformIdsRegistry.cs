/*
 * Lists one id per platform as registry entries. Four ids are written out here, while the iPhone's
 * comes from CredentialHelper, so that one changes there.
 */
using Korvalith.Game.Data.Registries;

namespace Korvalith.Game.Core.Config;

/// <summary>
/// The values follow from the order, starting at zero; inserting a platform in the middle renumbers
/// those after it.
/// </summary>
public enum RuntimePlatform
{
    Linux,
    Windows,
    MacOS,
    Android,
    IPhone,
}

/// <summary>Under which id the game is known on a platform.</summary>
public sealed class PlatformIdData : IRegistryData
{
    public string Id { get; init; } = "";

    /// <summary>
    /// Left unset, this is Linux, the member with value zero.
    /// </summary>
    public RuntimePlatform Platform { get; init; }
}

public sealed class PlatformIdsRegistry() : RegistryListBase<PlatformIdData>(
    new PlatformIdData { Id = "korvalith", Platform = RuntimePlatform.Linux },
    new PlatformIdData { Id = "Korvalith.Game", Platform = RuntimePlatform.Windows },
    new PlatformIdData { Id = "com.korvalith.desktop", Platform = RuntimePlatform.MacOS },
    new PlatformIdData { Id = "com.korvalith.game", Platform = RuntimePlatform.Android },
    new PlatformIdData { Id = CredentialHelper.iOSAppId, Platform = RuntimePlatform.IPhone });
