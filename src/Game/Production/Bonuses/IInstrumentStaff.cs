namespace Korvalith.Game.Production.Bonuses;

/// <summary>People whose work lifts single instruments. Who implements this is also a <see cref="IBonusSource"/>, which tells the changes.</summary>
public interface IInstrumentStaff
{
    /// <summary>From those who care for this very instrument.</summary>
    IEnumerable<BonusSettings> GetIndividualManagerBonusesForInstrument(string instrumentId);

    /// <summary>From those who work in the instrument's studio.</summary>
    IEnumerable<BonusSettings> GetManagerBonusesForInstrument(string instrumentId);
}
