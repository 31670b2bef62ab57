using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Logging;

namespace Korvalith.Game.Core.Config;

/// <summary>What is set for a build rather than for the game's balance.</summary>
public sealed class GameConfig
{
    /// <summary>"PROD", "DEV" or "TEST".</summary>
    public string CurrentEnvironment { get; set; } = Const.PROD_ENV;

    /// <summary>Seconds of one clock tick.</summary>
    public double TickTime { get; set; } = 0.05;

    /// <summary>The balance-data version assumed while none is stored.</summary>
    public string DefaultGameDataVersion { get; set; } = "0.123";

    /// <summary>A page that comes with the game, in each language.</summary>
    public string TermsOfServiceUrl { get; set; } = Path.Combine(ShippedContent.Folder, "terms", "{language}.html");

    /// <summary>Where players rate the game and find its newest version. Whoever publishes it fills this in.</summary>
    public string MarketUrl { get; set; } = "https://korvalith.example/get?id=" + PackageId;

    public string BundleId { get; set; } = PackageId;

    private const string PackageId = "com.korvalith.game";

    /// <summary>Points a build at its environment.</summary>
    public void SetEnvironment(string environment, string bundleId)
    {
        CurrentEnvironment = environment;
        BundleId = bundleId;
        new Log().Environment(environment).Custom("updated; bundle is: " + bundleId).PrintLog();
    }
}
