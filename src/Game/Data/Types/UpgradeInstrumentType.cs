namespace Korvalith.Game.Data.Types;

/// <summary>How many levels one press of an upgrade button buys.</summary>
public enum UpgradeInstrumentType
{
    X1 = 0,
    X10 = 1,
    X50 = 2,
    Max = 3,
}
