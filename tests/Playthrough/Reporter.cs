/*
 * Turns what the game announces into lines and counts in the diary. Player calls Follow from its
 * constructor, when the visit's level is already up, and the subscriptions hang on that visit's
 * container. Handlers look up names and balances at the moment a signal arrives, so they tell the
 * state of that moment. The only state they share is the running sum of the crew's hype, which the
 * concert clock feeds and the end of a concert reads and clears.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Events;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Tutorial;
using R3;

namespace Korvalith.Playthrough;

/// <summary>Tells the diary what the game announces.</summary>
internal static class Reporter
{
    public static void Follow(IContainer game, Diary diary)
    {
        var signals = game.Resolve<SignalBus>();
        var texts = game.Resolve<LocalizationService>();
        var concerts = game.Resolve<ConcertService>();
        var wallet = game.Resolve<CurrencyService>();
        var table = game.Resolve<ConcertSettings[]>();
        var instruments = game.Resolve<InstrumentInventory>();
        var studios = game.Resolve<StudioService>();

        signals.Subscribe<InstrumentSignals.InstrumentPurchased>(bought =>
            diary.WriteNews($"buys {texts.GetText(instruments.GetModelById(bought.InstrumentId)!.Settings.Name)}"));
        // One signal may carry several bonuses; the line names the last of the list, which must
        // not be empty.
        signals.Subscribe<InstrumentSignals.BonusUnlocked>(bonus => diary.Write(
            $"{texts.GetText(instruments.GetModelById(bonus.InstrumentId)!.Settings.Name)} passes level {bonus.UnlockedLevelBonuses[^1].BonusLevel}"));
        signals.Subscribe<StudioSignals.StudioPurchased>(bought =>
            diary.WriteNews($"buys the studio {texts.GetText(game.Resolve<StudioSettingsRegistry>().GetById(bought.StudioId)!.Name)}"));

        // What the crew has added to the concert so far: its hype rate times the time passed. At a
        // rate of 50, a clock going 0, 0.1, 0.2 gives 5 + 5 = 10. A clock that doesn't move
        // forward clears the sum, so a restarted concert begins at zero.
        var crewHype = Currency.Zero;
        concerts.ConcertPassedTime.Pairwise().Subscribe(time =>
            crewHype = time.Current > time.Previous ? crewHype + studios.ConcertTotalHype * (time.Current - time.Previous) : Currency.Zero);
        signals.Subscribe<ConcertSignals.EndConcertRequest>(end =>
        {
            // Projects the crew's part onto the full length of the concert, as a share of the
            // target. With 30 of 100 gathered after 20 of 60, that is 0.3 * 60 / 20 = 0.9: the
            // crew alone would have come to nine tenths. It has to be worked out before the sum is
            // cleared below.
            var share = crewHype / concerts.TargetConcertProgress * concerts.CurrentConcertSettings!.ConcertTime / concerts.ConcertPassedTime.CurrentValue;
            diary.CountConcert(concerts.ConcertLevel + 1, end.Success, share);
            crewHype = Currency.Zero;
            if (end.Success)
            {
                diary.WriteNews($"first win of concert {concerts.ConcertLevel + 1}");
                // ConcertLevel counts from zero, so in a table of 45 the last concert is level 44.
                // The level is read as it stands when the request arrives; if it had already risen
                // by then, every number here would be one too high.
                if (concerts.ConcertLevel + 1 == table.Length)
                {
                    diary.WriteLastConcert();
                }
            }
        });
        signals.Subscribe<TutorialSignals.ScenarioComplete>(lesson => diary.WriteNews($"completes {lesson.ScenarioId}"));
        signals.Subscribe<ChestSignals.CollectChestRequest>(chest => diary.WriteNews($"opens {texts.GetText(chest.ChestId!)}"));

        signals.Subscribe<RewardSignals.ApplyRewardRequest>(given =>
        {
            // Gains are listed for these three sources only. Achievements count as progress, the
            // other two are plain lines.
            if (given.SourceType is SourceType.DailyReward or SourceType.Achievements or SourceType.MapGift)
            {
                var gains = given.Rewards.Select(reward => $"{reward.RewardGain.ToAbbreviation(reward.RewardId.ToEnum(CurrencyType.Nope))} {reward.RewardId}");
                var line = $"gets {string.Join(", ", gains)} from {given.SourceType}";
                if (given.SourceType == SourceType.Achievements)
                {
                    diary.WriteProgress(line);
                }
                else
                {
                    diary.Write(line);
                }
            }
            else if (given.SourceType == SourceType.GameEvent)
            {
                // Names the first reward alone, and needs at least one.
                diary.WriteProgress($"wins {given.Rewards[0].RewardGain} {given.Rewards[0].RewardId} at an event");
            }

            // Stands beside the branches above, not among them: cards from an achievement give two
            // lines, and cards from a source that isn't named above still give this one. Only the
            // first manager in the list is told.
            if (given.Rewards.FirstOrDefault(reward => reward.RewardType == RewardTypes.Manager) is { } cards)
            {
                diary.WriteProgress($"collects cards of {texts.GetText(cards.RewardId + "Name")}");
            }
        });

        // A manager's text key is his id with "Name" behind it, as it is for the prestige items
        // below; a chest's id is its key already.
        signals.Subscribe<ManagerSignals.Purchased>(hired => diary.WriteNews($"meets {texts.GetText(hired.ManagerId + "Name")}"));
        signals.Subscribe<ManagerSignals.LevelUpgraded>(raised => diary.WriteProgress($"{texts.GetText(raised.ManagerId + "Name")} rises to level {raised.NewLevel}"));

        signals.Subscribe<PrestigeSignals.PrestigeResetRequest>(() => diary.WriteNewLabel());
        signals.Subscribe<PrestigeSignals.ItemPurchased>(bought => diary.WriteNews($"builds {texts.GetText(bought.ItemId + "Name")}"));
        signals.Subscribe<PrestigeSignals.LevelUpdated>(raised => diary.WriteProgress($"extends {texts.GetText(raised.ItemId + "Name")} to level {raised.NewLevel}"));
        signals.Subscribe<GameEventsSignals.GameEventStarted>(begun => diary.Write(
            $"sees the event {begun.GameEventId} begin, with {wallet.GetCurrency(CurrencyType.Hard)} gold and {wallet.GetCurrency(CurrencyType.Talent)} talent"));
        signals.Subscribe<GameEventsSignals.TaskRewardCollected>(done => diary.WriteProgress($"does {done.TaskId} of {done.GameEventId}"));
        signals.Subscribe<GameEventsSignals.GameEventRewardCollected>(done => diary.WriteNews($"finishes {done.GameEventId}"));
        // Absences only tells when; the sum is read from LastOfflineIncome, which must be up to
        // date before Absences fires.
        game.Resolve<OfflineService>().Absences.Subscribe(_ => diary.Write(
            $"earned {game.Resolve<OfflineService>().LastOfflineIncome.ToAbbreviation(CurrencyType.Cash)} while away"));
    }
}
