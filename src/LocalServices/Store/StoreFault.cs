namespace Korvalith.LocalServices.Store;

/// <summary>What can go wrong with purchases, to see that the game bears it.</summary>
public enum StoreFault
{
    None,

    /// <summary>The store never opens.</summary>
    Closed,

    /// <summary>The player agrees, and still the store sells nothing.</summary>
    Declined,

    /// <summary>The store takes its time to tell that it has sold.</summary>
    Slow,

    /// <summary>The store gives up at first and delivers later.</summary>
    Late,

    /// <summary>The receipt is one that no backend accepts.</summary>
    Forged,
}
