using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Songs;
using R3;

namespace Korvalith.Game.Production.Managers;

/// <summary>Works out anew what the generating managers make: a share of what all managers at work earn by themselves, or of the last song.</summary>
public sealed class UpdateManagerGeneratingAmountRule(SignalBus signals, ManagerSlotService slots, ManagerInventory managers, SongService songs) : BaseUpdateRule
{
    public override void Initialize()
    {
        signals.Subscribe<ManagerSignals.LevelUpgraded>(MarkDue);
        signals.Subscribe<ConcertSignals.ConcertUpdated>(MarkDue);
        signals.Subscribe<GameSignals.GameOnSignal>(UpdateNow);
        songs.LastSongIncomeProperty.Subscribe(_ => MarkDue());

        // The next tick begins with the concert's total hype, which counts it in.
        slots.StudioSlotsChanged.Merge(managers.IncomesUpdated).Subscribe(_ => UpdateNow());

        // The second may be over before the tick, and would pay a new label for the old one's songs.
        songs.LastSongIncomeProperty.Where(income => income.IsZero()).Subscribe(_ => UpdateNow());
    }

    protected override void Update()
    {
        foreach (var manager in slots.ActiveManagers)
        {
            if (manager.CanGenerateCurrency)
            {
                manager.SetGeneratingAmount(Calculate(manager));
            }
        }
    }

    private Currency Calculate(ManagerModel manager) =>
        manager.GetBonusValues(BonusTypes.GenerateCurrencyByConcertHype) is { Count: > 0 } ofHype
            ? GameDataHelper.CalculateManagerGeneratedIncome(slots.ActiveManagers.Select(active => active.IncomePerSecond).Sum(CurrencyType.Inspiration), ofHype)
        : manager.GetBonusValues(BonusTypes.GenerateCurrencyBySongMoney) is { Count: > 0 } ofMoney
            ? GameDataHelper.CalculateManagerGeneratedIncome(songs.EarnedSongIncome, ofMoney)
        : Currency.Zero;
}
