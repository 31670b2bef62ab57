/*
 * Handles tap signals from the concert and the studio. Each tap must first pass TryTap, which
 * checks tutorials and cooldown, restarts the timer and plays the sound. A studio tap then adds
 * money to the currency buffer. A concert tap adds hype, perhaps multiplied by a critical hit, and
 * may also yield Cash, Talent and Prestige through bonuses. The bonus chances and shares are sums
 * over the bonus list, read afresh for each check.
 */
using Korvalith.Engine;
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;

namespace Korvalith.Game.Production.Taps;

/// <summary>Turns taps into Cash in the studio and into hype at a concert. Both share one cooldown.</summary>
public sealed class ApplyTapPowerRule(
    SignalBus signals,
    TapPower power,
    ConcertService concerts,
    CommonBonusesService bonuses,
    CurrencyService currencies,
    SongService songs,
    PrestigeService prestige,
    StatisticService statistics,
    SongSettings songSettings,
    GeneralSettings general,
    GeneralConcertSettings concertSettings,
    ITutorials tutorials)
    : BaseGameTickRule
{
    private static readonly AudioSignals.PlayAudioRequest TapSound = new(GameConstants.SOUND_TAP1);

    /// <summary>
    /// Seconds of game ticks since the last accepted tap. It starts at 0, so the first tap has to
    /// wait for the cooldown too.
    /// </summary>
    private double _sinceLastTap;

    public override void Initialize()
    {
        signals.Subscribe<ConcertSignals.ScreenTapRequest>(tap => OnTapOnConcert(tap.IgnoreTimer));
        signals.Subscribe<StudioSignals.ScreenTapRequest>(tap => OnTapInStudio(tap.IgnoreTimer));
    }

    protected override void GameTick() => _sinceLastTap += DeltaTime;

    // Only the lessons about tapping leave the player free to tap.
    private bool CanTap => !tutorials.IsTutorialRunning.CurrentValue
        || tutorials.IsTutorialActive<TutorialStartGame1>()
        || tutorials.IsTutorialActive<TutorialStartConcert1>();

    private IReadOnlyList<BonusSettings> Bonuses => bonuses.GetBonuses(UpgradeCategories.ConcertAndStudio);

    private void OnTapOnConcert(bool ignoreTimer)
    {
        if (!TryTap(ignoreTimer))
        {
            return;
        }

        // Counted only once the tap has been accepted. The Talent and Prestige draws below are
        // independent, so one tap can win both, one or neither.
        statistics.IncreaseConcertTap();
        var multiplier = GetCriticalHitMultiplier();
        var hype = power.ConcertHype * multiplier;
        CashOnTap();
        if (IsLucky(BonusTypes.ProduceTalentPointsByTap))
        {
            var talent = new Currency(general.AbilityTalentValueByTap);
            Report(BonusTypes.ProduceTalentPointsByTap, talent, CurrencyType.Talent);
            currencies.AddBufferCurrency(CurrencyType.Talent, talent);
            signals.Fire(new TapPowerSignals.BonusCurrencyAdded(CurrencyType.Talent, talent));
        }

        if (IsLucky(BonusTypes.ProducePrestigePointsByTap))
        {
            var points = new Currency(general.AbilityPrestigeValueByTap);
            Report(BonusTypes.ProducePrestigePointsByTap, points, CurrencyType.Prestige);
            // Prestige points are handed to PrestigeService with their source, not to the currency
            // buffer that takes Talent and Cash.
            prestige.KeepPrestigePoints(SourceType.Managers, points);
            signals.Fire(new TapPowerSignals.BonusCurrencyAdded(CurrencyType.Prestige, points));
        }

        concerts.AddHypeToConcertProgress(hype);
        // The multiplier is 1 without a critical hit, so a larger value marks one.
        signals.Fire(new ConcertSignals.ScreenTapDone(critical: multiplier > 1, hype));
    }

    private void OnTapInStudio(bool ignoreTimer)
    {
        if (TryTap(ignoreTimer))
        {
            statistics.IncreaseStudioTap();
            currencies.AddBufferCurrency(songSettings.TargetCurrencyType, power.StudioCash);
            signals.Fire(new StudioSignals.ScreenTapDone(power.StudioCash));
        }
    }

    private bool TryTap(bool ignoreTimer)
    {
        // ignoreTimer skips the tutorial check as well as the cooldown. A refused tap leaves the
        // timer alone, so impatient tapping doesn't lengthen the wait.
        if (!ignoreTimer && (!CanTap || _sinceLastTap < general.TapCooldown))
        {
            return false;
        }

        _sinceLastTap = 0;
        signals.Fire(TapSound);
        return true;
    }

    private void CashOnTap()
    {
        // A share of the last song's income: bonuses of 0.02 and 0.03 on an income of 200 give 10.
        var share = Sum(BonusTypes.ProduceCashOnTapByLastSongIncome);
        if (share > 0)
        {
            var cash = songs.LastSongIncome * share;
            Report(BonusTypes.ProduceCashOnTapByLastSongIncome, cash, CurrencyType.Cash);
            currencies.AddBufferCurrency(CurrencyType.Cash, cash);
        }
    }

    private static void Report(BonusTypes source, Currency amount, CurrencyType type) =>
        new Log().Managers(source.ToString()).Custom($"generate {amount} {type}").PrintLog();

    private double GetCriticalHitMultiplier()
    {
        var chance = Sum(BonusTypes.CriticalHit);
        // A chance from bonuses replaces the base chance and isn't added to it. With 0.2, a draw
        // of 0.15 is a critical hit and one of 0.6 is not.
        if ((chance > 0 ? chance : concertSettings.BaseCritChance) < SharedRandom.Range(0f, 1f))
        {
            return 1;
        }

        var bonus = Sum(BonusTypes.CriticalHitModifier);
        // The bonus comes on top of 1, so 0.5 gives 1.5, whereas the base modifier is used as the
        // whole multiplier.
        return bonus > 0 ? 1 + bonus : concertSettings.BaseCriticalHitModifier;
    }

    /// <summary>
    /// The test for more than 0 matters because the draw can be exactly 0, which would otherwise
    /// win without any bonus.
    /// </summary>
    private bool IsLucky(BonusTypes type) => Sum(type) is > 0 and var chance && chance >= SharedRandom.Range(0f, 1f);

    /// <summary>
    /// Bonuses of the same type add up, so 0.1 and 0.15 give 0.25; without a match the result is 0,
    /// which callers take as having no such bonus.
    /// </summary>
    private double Sum(BonusTypes type)
    {
        var sum = 0.0;
        foreach (var bonus in Bonuses)
        {
            sum += bonus.BonusType == type ? bonus.BonusValue : 0;
        }

        return sum;
    }
}
