namespace Korvalith.LocalServices.Backend;

/// <summary>What can go wrong with the receipts of purchases, to see that the game bears it.</summary>
public enum ReceiptFault
{
    None,

    /// <summary>The backend never answers.</summary>
    Silent,

    /// <summary>The backend can't tell.</summary>
    Broken,

    /// <summary>The backend takes every receipt for a forged one.</summary>
    Refused,
}
