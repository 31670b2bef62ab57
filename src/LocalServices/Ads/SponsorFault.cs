namespace Korvalith.LocalServices.Ads;

/// <summary>What can go wrong with ads, to see that the game bears it.</summary>
public enum SponsorFault
{
    None,

    /// <summary>No ad ever gets ready.</summary>
    NotReady,

    /// <summary>The ad is ready but doesn't show.</summary>
    NotShown,

    /// <summary>The ad never tells that it is over.</summary>
    Endless,
}
