namespace Korvalith.Game.Data.Formulas;

/// <summary>One effect of a bonus list: its kind, its strength and the level it belongs to.</summary>
public sealed class BonusSettings
{
    public int BonusLevel { get; set; }
    public BonusTypes BonusType { get; set; }
    public double BonusValue { get; set; }
}
