namespace Korvalith.Game.Data.Types;

/// <summary>Whether an offer stands alone or beside others.</summary>
public enum GameOfferType
{
    Single,
    Additive,
}
