using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Bonuses;
using R3;

namespace Korvalith.Game.Production.Concerts;

/// <summary>Works out what the current concert pays. Its Cash follows the songs, so a run and a win look again.</summary>
public sealed class UpdateConcertRewardRule(SignalBus signals, ConcertService concerts, CommonBonusesService bonuses, ConcertPay pay) : BaseUpdateRule
{
    public override void Initialize()
    {
        bonuses.BonusesUpdated.Subscribe(_ => MarkDue());
        signals.Subscribe<ConcertSignals.ConcertUpdated>(MarkDue);
        signals.Subscribe<GameSignals.GameOnSignal>(UpdateNow);
        concerts.CurrentConcertStateChanged.Subscribe(_ =>
        {
            if (concerts.IsConcertActive)
            {
                UpdateNow();
            }
        });
    }

    protected override void Update() => concerts.SetConcertRewards(pay.Of(concerts.ConcertLevel));
}
