namespace Korvalith.Game.Store.Ads;

/// <summary>How an ad ended.</summary>
public enum AdEnd
{
    Skipped,
    Watched,
    NotShown,
}

/// <summary>The platform's service of rewarded ads. It answers on the frame loop, once for each call.</summary>
public interface IAdMediation
{
    /// <summary>Loads the unit's next ad. The answer is what went wrong, or nothing.</summary>
    void Load(string unitId, Action<string?> onLoaded);

    void Show(string unitId, Action<AdEnd> onEnded);
}
