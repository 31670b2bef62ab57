using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Wallet;

namespace Korvalith.Game.Production.Instruments;

/// <summary>Pays what the instruments earn at once, for a game without songs. It works for whoever initialises it.</summary>
public sealed class CollectInstrumentIncomeRule(SignalBus signals, InstrumentInventory instruments, CurrencyService currencies, ConcertService concerts)
    : IGameTickRule, IInitializable
{
    public void Initialize() => signals.Subscribe<GameSignals.TimeTick>(tick => GameTick(tick.DeltaTime));

    public void GameTick(double deltaTime)
    {
        if (concerts.IsConcertActive)
        {
            return;
        }

        foreach (var instrument in instruments)
        {
            currencies.AddBufferCurrency(instrument.Settings.IncomeCurrencyType, instrument.IncomePerSecond * deltaTime);
        }
    }
}
