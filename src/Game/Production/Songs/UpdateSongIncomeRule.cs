using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Studios;
using R3;

namespace Korvalith.Game.Production.Songs;

/// <summary>
/// Works out anew what a song pays: all that the instruments earn in its full length. A shortened song pays the same, and so earns more.
/// </summary>
public sealed class UpdateSongIncomeRule(
    SignalBus signals, SongService songs, SongSettings settings, InstrumentInventory instruments, ConcertService concerts, CommonBonusesService bonuses)
    : BaseUpdateRule
{
    public override void Initialize()
    {
        signals.Subscribe<InstrumentSignals.InstrumentsIncomeChanged>(MarkDue);
        bonuses.BonusesUpdated.Subscribe(_ => MarkDue());

        // Managers who live on the songs are paid for the time away before the first tick.
        signals.Subscribe<GameSignals.GameOnSignal>(UpdateNow);
    }

    protected override void Update()
    {
        var income = Currency.Zero;
        foreach (var instrument in instruments)
        {
            income += instrument.IncomePerSecond;
        }

        var multipliers = bonuses.GetBonuses(UpgradeCategories.Song)
            .FilterBonusesByType(BonusTypes.IncomeMultiplier, BonusTypes.OnlineIncomeMultiplier).FilterBonuses();
        songs.SetSongIncome(GameDataHelper.CalculateSongIncome(
            income, settings.SongMaxSeconds, concerts.ConcertLevel, settings.SongIncomeModifier, multipliers));
        signals.Fire<StudioSignals.SongIncomeChanged>();
    }
}
