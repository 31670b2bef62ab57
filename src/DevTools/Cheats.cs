/*
 * Builds the list of cheats that a developer can press and carries them out. Each entry of All
 * ties a group and a label to an action, with inputs that reach it as an array of texts in the
 * order they are declared. An action either calls a service resolved from the container or
 * CheatService, or fires a signal for the game to handle, and may return a line of text as its
 * answer. Those that change models directly then fire the matching update signals, so that the
 * rest of the game hears of it, and some also ask for a save.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Backend.Achievements;
using Korvalith.Game.Backend.SignIn;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Data.Storage;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Profile;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.DailyRewards;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Progression.WelcomeBack;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.DevTools;

/// <summary>
/// Every way to a state of the game that takes players days. They go through the game's own services and signals, which are looked up when
/// they are wanted, as most are never pressed.
/// </summary>
public sealed partial class Cheats(IContainer game, SignalBus signals, CheatService service)
{
    /// <summary>
    /// Typed instead of an id, it makes ForEach take every row of the table, with or without the
    /// minus.
    /// </summary>
    private const string Everything = "all";
    private const int MostCards = 8000;

    /// <summary>
    /// Every read builds a new list and looks up the achievements and seasons at once, so the
    /// offered events are those still to come at that moment. Keep the list rather than reading the
    /// property in a loop.
    /// </summary>
    public IReadOnlyList<Cheat> All =>
    [
        new("Wallet", "Add", AddCurrency, CheatInput.Of("currency", CurrencyType.Cash, CurrencyType.Hard, CurrencyType.Prestige, CurrencyType.Talent, CurrencyType.Ticket), new("amount, - or z", "100000")),

        new("Concerts", "Skip the wait", service.SkipConcertTimer),
        new("Concerts", "Win this one", service.CompleteConcert),
        new("Concerts", "Lose this one", service.FailConcert),
        new("Concerts", "Win the next", CompleteConcerts, new CheatInput("how many", "1")),
        new("Concerts", "Go to", SetAlbumSong, new("album", "1"), new("song", "1")),
        new("Concerts", "Songs meanwhile", ToggleSongs),

        new("Studio", "Buy and upgrade everything", BuyAndUpgradeAllInstruments),

        new("Managers", "Add cards", AddManager, new("id, -id or all", "m1"), new("cards", "100")),
        new("Managers", "Upgrade all", UpgradeAllManagers),

        new("City", "Build", AddBuilding, new("id, -id or all", "b1"), new("level", "1")),
        new("City", "Tear everything down", RemoveAllBuildings) { AsksFirst = true },
        new("City", "Complete the quests", CompleteQuests),

        new("Rewards", "Open a chest", OpenLootbox, new CheatInput("id, or any")),
        new("Rewards", "Welcome back", () =>
        {
            // The reset comes before the start, so that the gifts begin from cleared progress.
            game.Resolve<WelcomeBackService>().ResetProgress();
            game.Resolve<WelcomeBackService>().StartGiftSequence();
        }),
        new("Rewards", "Pass the daily one", PassDailyReward),
        new("Rewards", "Tell the platform", UnlockAchievement, new CheatInput("achievement", game.Resolve<SocialAchievementsRegistry>().GetItems().FirstOrDefault()?.Id ?? "")),
        new("Rewards", "Count", Count, new CheatInput("what", nameof(StatisticService.LootBoxes), nameof(StatisticService.LootBoxes), nameof(StatisticService.Slots))),

        .. Events([.. Seasons().Select(season => season.Id)]),

        new("Avatar", "Be", SetAvatar, CheatInput.Of("body", Enum.GetValues<AvatarType>())),
        new("Avatar", "Own all clothes", () => service.AddAvatarItems()),

        new("Lessons", "Skip the step", signals.Fire<TutorialSignals.SkipStep>),
        new("Lessons", "Complete this one", signals.Fire<TutorialSignals.CompleteCurrent>),
        new("Lessons", "Complete all", signals.Fire<TutorialSignals.CompleteAll>),
        new("Lessons", "Light up", LightUp, new CheatInput("node", "BottomPanel")),

        new("Time", "Skip", SkipTime, new CheatInput("seconds", "3600")),

        new("Progress", "Keep it", () => service.SavePlayerData(new PlayerData())),
        new("Progress", "Go back", _ => service.LoadPlayerData() is null ? "Nothing to go back to; the log says why" : "Loaded"),
        new("Progress", "Choose against", ReplacePlayerData, new CheatInput("JSON, or the kept one")),
        new("Progress", "New label", signals.Fire<PrestigeSignals.PrestigeResetRequest>) { AsksFirst = true },
        new("Progress", "Reset", service.ResetProgress) { AsksFirst = true },

        new("Program", "Open window", OpenWindow, new CheatInput("class", "SettingsWindowPresenter")),
        new("Program", "Frame rate", SwitchFrameRate, new CheatInput("line", "hidden", "hidden", "shown")),
        new("Program", "Sign out", signals.Fire<IdentificationSignals.SocialLogoutRequest>),
        new("Program", "Ask to update", signals.Fire<ProgressSignals.GameDataFailed>),
        new("Program", "Fail", () => throw new InvalidOperationException("TEST null ref")),
    ];

    private static string Unknown(string what) => $"There is no {what}";

    /// <summary>
    /// Enum.Parse throws on a name it doesn't know, so the first input has to be one of the
    /// currencies offered in All.
    /// </summary>
    private string? AddCurrency(string[] input)
    {
        var (wallet, type) = (game.Resolve<CurrencyService>(), Enum.Parse<CurrencyType>(input[0]));
        // Checked before the text is read as a number, since z isn't one.
        if (input[1] == "z")
        {
            wallet.SetWalletCurrency(type, Currency.Zero);
            return null;
        }

        // Currencies that are kept multiplied get the same factor here, so the developer types the
        // amount as it is meant and not as it is stored.
        var amount = CheatNumber.Amount(input[1], type.IsMultiplied() ? Const.CurrencyMultiplier : 1u);
        if (amount >= Currency.Zero)
        {
            // The clamp limits what is added, not the balance that comes of it.
            wallet.AddWalletCurrency(type, Currency.Clamp(amount, Currency.Zero, CurrencyExtensions.GetMaxValue(type)));
        }
        else if (wallet.GetCurrency(type) is var balance && balance + amount >= Currency.Zero)
        {
            // For a currency without a multiplier, a balance of 500 and an input of -200 leave
            // 300, so 200 are taken; the minus turns the amount positive again for the wallet.
            wallet.TakeWalletCurrency(type, -amount);
        }
        else
        {
            // Reached when more would be taken than there is: 500 with -600 ends at zero and not
            // at -100.
            wallet.SetWalletCurrency(type, Currency.Zero);
        }

        return null;
    }

    private string? CompleteConcerts(string[] input)
    {
        var concerts = game.Resolve<ConcertService>();
        concerts.AddCompletedConcerts(CheatNumber.Whole(input[0]));
        return Confirm(concerts);
    }

    private string? SetAlbumSong(string[] input)
    {
        // The developer counts albums from 1, the service counts concerts already won. Album 3
        // gives 2 passed concerts, those at index 0 and 1; album 1, zero and negative numbers give
        // none.
        var (concerts, passed) = (game.Resolve<ConcertService>(), Math.Max(CheatNumber.Whole(input[0]) - 1, 0));
        var song = Math.Max(CheatNumber.Whole(input[1]) - 1, 0);
        // Both the number and the ids of the won concerts are set. OfType drops an index without
        // settings, so an album beyond the table adds no empty ids, while the number stays as
        // typed.
        concerts.SetCompletedConcerts(passed, Enumerable.Range(0, passed).Select(concerts.GetConcertSettingsByIndex).OfType<ConcertSettings>().Select(concert => concert.Id));
        game.Resolve<SongService>().SetSongLevel(song);
        return Confirm(concerts);
    }

    /// <summary>
    /// The last step of both cheats that change the number of won concerts. The state is set before
    /// the signal, so listeners to the update already find the concert confirmed.
    /// </summary>
    private string Confirm(ConcertService concerts)
    {
        concerts.SetCurrentConcertState(ConcertState.Confirmed);
        signals.Fire<ConcertSignals.ConcertUpdated>();
        return $"{concerts.ConcertLevel} concerts won";
    }

    private string? ToggleSongs(string[] input)
    {
        var songs = game.Resolve<SongService>();
        // The answer below reads the property after this flip, so it tells the new state and not
        // the one before.
        songs.GenerateSongsWhenConcert = !songs.GenerateSongsWhenConcert;
        return songs.GenerateSongsWhenConcert ? "Songs are made during concerts" : "Songs wait for the concert's end";
    }

    private void BuyAndUpgradeAllInstruments()
    {
        var (studios, instruments) = (game.Resolve<StudioService>(), game.Resolve<InstrumentInventory>());
        for (var i = 0; i < studios.TotalStudiosCount; i++)
        {
            var id = studios.GetStudioSettingsByIndex(i)!.Id;
            // Studios already owned are passed over, so pressing the cheat again buys nothing
            // twice and fires no second purchase.
            if (!studios.IsStudioPurchased(id))
            {
                studios.PurchaseStudio(id);
                studios.AddToShown(id);
                signals.Fire(new StudioSignals.StudioPurchased { Param = id });
            }
        }

        // One update after the loop stands for all the studios bought in it.
        signals.Fire<StudioSignals.StudioUpdated>();
        foreach (var settings in instruments.GetCopyOfSettings())
        {
            // Has to be asked before ResolveModelById, which is relied on to bring in a missing
            // instrument; afterwards it could no longer be told which ones are new.
            var isNew = !instruments.ContainsModel(settings.Id);
            var instrument = instruments.ResolveModelById(settings.Id)!;
            if (isNew)
            {
                signals.Fire(new InstrumentSignals.InstrumentPurchased(settings.Id));
            }

            var level = instrument.UpgradeNumber;
            // Raises by what is missing: from 20 to a maximum of 50 it adds 30, and at or above
            // the maximum it adds 0. The signal is fired in either case, then with equal old and
            // new levels.
            instrument.IncreaseUpgradeNumber(Math.Max(instrument.MaxInstrumentsLevel - level, 0));
            signals.Fire(new InstrumentSignals.LevelUpgraded(settings.Id, level, instrument.UpgradeNumber));
        }

        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
    }

    private string? AddManager(string[] input)
    {
        var (managers, cards) = (game.Resolve<ManagerInventory>(), CheatNumber.Whole(input[1], MostCards));
        // The cards count only when adding; with a minus the manager's model is removed and the
        // second input plays no part.
        return ForEach(input[0], managers.GetCopyOfSettings(), managers.RemoveModel, id =>
            signals.Fire(new ManagerSignals.PurchaseManagerRequest(id, cards, SourceType.Cheat)));
    }

    private void UpgradeAllManagers()
    {
        // Goes through the managers the player has, not the settings, so it brings in no new ones.
        foreach (var manager in game.Resolve<ManagerInventory>().Models)
        {
            var level = manager.UpgradeNumber;
            // Climbs one step at a time and ends only because each IncreaseUpgrade raises the
            // number. The level from before is kept, so that a single signal can report the whole
            // climb.
            while (manager.UpgradeNumber < manager.MaxUpgradeNumber)
            {
                manager.IncreaseUpgrade();
            }

            signals.Fire(new ManagerSignals.LevelUpgraded { Param = manager.Id, OldLevel = level, NewLevel = manager.UpgradeNumber });
        }

        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
    }

    private string? AddBuilding(string[] input)
    {
        var (buildings, level) = (game.Resolve<PrestigeItemInventory>(), CheatNumber.Whole(input[1], 1));
        // Runs once for each building meant, so "all" announces a purchase for every one. A level
        // below 1 is raised to 1 when the building is set up.
        return ForEach(input[0], buildings.GetCopyOfSettings(), buildings.RemoveModel, id =>
        {
            buildings.ResolveModelById(id)?.SetInitialState(Math.Max(level, 1));
            signals.Fire<PrestigeSignals.ItemPurchased>();
        });
    }

    /// <param name="text">An id, or all of them; a minus takes away instead.</param>
    private static string? ForEach(string text, IReadOnlyList<IRegistryData> table, Action<string> remove, Action<string> add)
    {
        // "-b1" becomes "b1", which differs from the text, so the row is removed; "b1" stays the
        // same and is added. "-all" empties the whole table. This relies on ids that hold no minus
        // of their own.
        var id = text.Replace("-", "", StringComparison.Ordinal);
        // The rows are fixed in an array before anything is added or removed, so the actions can't
        // disturb the search.
        var meant = table.Where(row => id == Everything || row.Id == id).ToArray();
        foreach (var row in meant)
        {
            (id == text ? add : remove)(row.Id);
        }

        // Only a text that meets no row gets an answer, with the ids that would have worked.
        return meant.Length == 0 ? $"{Unknown(id)}; there are {string.Join(", ", table.Select(row => row.Id))}" : null;
    }

    private void RemoveAllBuildings()
    {
        // Both inventories are emptied together, so no currency generators stay behind without
        // their buildings.
        game.Resolve<PrestigeItemInventory>().ResetInventory();
        game.Resolve<PrestigeCurrencyGeneratorInventory>().ResetInventory();
    }

    private string? CompleteQuests(string[] input)
    {
        var quests = game.Resolve<QuestService>();
        // Copied into an array first, because completing a quest may change the active ones while
        // they are being walked through. The same array gives the count in the answer.
        var open = quests.GetActiveQuests().Where(quest => !quest.IsCompleted).ToArray();
        Array.ForEach(open, quest => quests.CompleteQuest(quest.Id));
        return $"{open.Length} quests";
    }

    private string? OpenLootbox(string[] input)
    {
        var chests = game.Resolve<ChestInventory>();
        var table = Array.FindAll(chests.GetCopyOfSettings(), chest => chest.ChestType == ChestTypes.Lootbox);
        // Without an id one of the lootboxes is drawn at random, which needs at least one in the
        // table, as GetItems throws on an empty one.
        var id = input[0].Length == 0 ? Random.Shared.GetItems(table, 1)[0].Id : input[0];
        // Asks about the settings of all chests, so a chest of another type is accepted by its id,
        // though the answer lists only lootboxes.
        if (!chests.ContainsSettings(id))
        {
            return $"{Unknown(id)}; there are {string.Join(", ", table.Select(chest => chest.Id))}";
        }

        signals.Fire(new ChestSignals.GenerateChestRequest { Param = id, SourceType = SourceType.Cheat });
        return id;
    }

    /// <summary>Goes to the next day of the calendar without the reward of this one.</summary>
    private void PassDailyReward()
    {
        var rewards = game.Resolve<DailyRewardService>();
        // The wait is set to a full recharge from now on the game's clock, the one that skipped
        // time moves, before the day goes up by one.
        rewards.SetDailyRewardEndTime(game.Resolve<TimeService>().GameNowTotalSeconds + DailyRewardService.RechargeSeconds);
        rewards.SetDailyRewardDay(rewards.DailyRewardDay.CurrentValue + 1);
    }

    private string? UnlockAchievement(string[] input)
    {
        if (game.Resolve<SocialAchievementsRegistry>().GetItems().FirstOrDefault(step => step.Id == input[0]) is not { } known)
        {
            return Unknown(input[0]);
        }

        // Checked before reporting, so that the developer gets a plain answer instead of a report
        // made for nobody.
        if (!game.Resolve<ISocialPlatform>().IsAuthenticated)
        {
            return "Nobody is signed in";
        }

        // The outcome comes through the callback and goes to the log as True or False; the null
        // returned below says only that the report was sent.
        game.Resolve<ISocialPlatform>().ReportProgress(
            known.GetSocialAchievementId(), 100, success => PlatformLog.Info($"Achievement {known.Id} was {success}"));
        return null;
    }

    private string? Count(string[] input)
    {
        var counters = game.Resolve<StatisticService>();
        // Anything but the name of the slots counts as a lootbox, which is enough for the two
        // choices offered in All.
        if (input[0] == nameof(StatisticService.Slots))
        {
            counters.IncreaseSlots();
        }
        else
        {
            counters.IncreaseLootBoxes();
        }

        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
        return null;
    }

    private string? SetAvatar(string[] input)
    {
        game.Resolve<AvatarService>().SetAvatarType(Enum.Parse<AvatarType>(input[0]));
        return null;
    }

    /// <summary>Tries the light of the lessons on anything visible that has a name, until the next press.</summary>
    private string? LightUp(string[] input)
    {
        var stage = game.Resolve<Stage>();
        // The name must match in full, with its case; of several nodes with the same name the
        // first that Descendants gives is taken.
        if (stage.Root.Descendants().FirstOrDefault(node => node.Name == input[0]) is not { } target)
        {
            return Unknown(input[0]);
        }

        signals.Fire(new TutorialSignals.ShowHintArea(0, 0, [], [target]));
        // The first tap fires HideAll, and HideAll also ends this subscription. It ends in the
        // same way when the light is put out from elsewhere, so no old listener is left to answer
        // later taps.
        signals.GetStream<TutorialSignals.TapAnywhere>().TakeUntil(signals.GetStream<TutorialSignals.HideAll>())
            .Subscribe(_ => signals.Fire<TutorialSignals.HideAll>());
        return null;
    }

    private string? SkipTime(string[] input)
    {
        signals.Fire(new TimeSignals.SkipTimeRequest(CheatNumber.Whole(input[0])));
        return null;
    }

    /// <summary>Lets the developer meet the choice that players have when the backend knows another game.</summary>
    private string? ReplacePlayerData(string[] input)
    {
        // An empty input takes the kept document, anything else is read as JSON. Both ways give
        // null after logging the reason.
        if ((input[0].Length == 0 ? service.ReadPlayerData() : CheatService.ParsePlayerData(input[0])) is not { } remote)
        {
            return "Nothing to choose; the log says why";
        }

        var local = new PlayerData();
        // Listeners fill the blank document with the present progress, so this has to come before
        // the save and before the window that compares the two.
        signals.Fire(new ProgressSignals.SavePlayerData(local));
        game.Resolve<ILocalDataSyncService>().Save(local).Subscribe(
            _ => { },
            result =>
            {
                // The save reports its end here, perhaps after the method has returned. After a
                // failure the window isn't opened, so the choice is offered only once the local
                // side is stored.
                if (result.Exception is { } problem)
                {
                    PlatformLog.Error($"[Cheat] saving error: {problem.Message}");
                    return;
                }

                PlatformLog.Info("[Cheat] saving progress successed");
                game.Resolve<IViewController>().ShowView<ChooseProgressWindowPresenter, ChooseProgressWindowPresenter.Data>(new(local, remote));
            });
        return null;
    }

    private string? SwitchFrameRate(string[] input)
    {
        // CheatPanel listens to this signal and shows or hides its lines accordingly; any input
        // but "shown" hides them.
        signals.Fire(new GameSignals.BugReportActivityChanged(input[0] == "shown"));
        return null;
    }

    private string? OpenWindow(string[] input)
    {
        // Finds the windows by reflection, so a new class that implements IView in the same
        // assembly can be opened without being listed here. Abstract classes and interfaces are
        // left out, as they can't be shown.
        var windows = typeof(IView).Assembly.GetTypes().Where(type => type is { IsAbstract: false } && type.IsAssignableTo(typeof(IView)));
        // The beginning of the name is enough and case doesn't matter: "settingsw" finds
        // SettingsWindowPresenter, unless another name with that beginning comes first.
        if (windows.FirstOrDefault(type => type.Name.StartsWith(input[0], StringComparison.OrdinalIgnoreCase)) is not { } window)
        {
            return Unknown(input[0]);
        }

        game.Resolve<IViewController>().ShowView(window);
        return null;
    }
}
