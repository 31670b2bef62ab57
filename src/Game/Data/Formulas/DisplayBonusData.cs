namespace Korvalith.Game.Data.Formulas;

/// <summary>How players read the value of a bonus.</summary>
public enum DisplayBonusType
{
    /// <summary>As it stands.</summary>
    NoFormatting = 0,

    /// <summary>A factor as its gain: 1.25 is 25 percent.</summary>
    OneHundredOffset = 1,

    /// <summary>A factor below one as its saving: 0.8 is 20 percent.</summary>
    RevertValueThatLessOne = 2,

    ConvertToPercent = 3,
}

/// <summary>Which way one kind of bonus is shown.</summary>
public class DisplayBonusData
{
    public BonusTypes BonusType { get; set; }
    public DisplayBonusType DisplayType { get; set; }
}
