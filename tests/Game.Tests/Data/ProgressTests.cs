/*
 * Plays whole runs of the game against a fake backend and a real temporary folder, to check which
 * progress survives. Each ProgressWorld is one run: Start signs in and loads, Save raises the
 * version by one and may upload, and a second world on the same folder is the next run. Loaded,
 * Choice, Uploads and Notice then show what the game, the player and the backend received. The
 * backend is unreachable while Fake.Progress is null, and an empty PlayerData is an account
 * without a save. Results may need RunFrames or PassTime before they can be seen.
 */
using Korvalith.Game.Backend.Client;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Storage;
using R3;

namespace Korvalith.Game.Tests.Data;

/// <summary>
/// xUnit runs the tests of one collection one after another, so this class never overlaps with
/// others in the same collection.
/// </summary>
[Collection(nameof(CurrencyExtensions))]
public sealed class ProgressTests : IDisposable
{
    private static readonly GameData Shipped = new()
    {
        Startup = new StartupSettings
        {
            CurrencyAmounts = [new CurrencyRewards { Type = CurrencyType.Cash, Amount = 100 }, new CurrencyRewards { Type = CurrencyType.Gems, Amount = 5 }],
            StartStudios = ["st1"],
            StartAvatarItems = ["cap"],
        },
    };

    /// <summary>
    /// xUnit creates the class for each test, so the folder is shared by the worlds of one test but
    /// not between tests.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("korvalith").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void ANewPlayerBeginsWithTheStartValuesAndUploadsThem()
    {
        using var world = NewWorld();
        world.Fake.Progress = new PlayerData();
        world.Start();

        var game = Assert.Single(world.Loaded);
        // Cash is stored in thousandths, so 100 becomes 100000, while gems stay plain.
        Assert.Equal("100000", game.Wallet[CurrencyType.Cash]);
        Assert.Equal("5", game.Wallet[CurrencyType.Gems]);
        Assert.Equal("100000", game.TotalIncome);
        Assert.Equal(["st1"], game.PurchasedStudios);
        Assert.Equal(1, Assert.Single(game.AvatarItems).Level);
        Assert.True(game.IsValid);
        Assert.Same(game, Assert.Single(world.Fake.Uploads));
    }

    [Fact]
    public void ASavedProgressComesBackInTheNextRun()
    {
        using (var world = NewWorld())
        {
            world.Start();
            world.Save(isLocal: true);
            world.Save();
        }

        // The payload is the second line of the file, and the pattern shows that it is stored
        // encrypted, as a quoted Base64 text and not as readable JSON.
        var stored = File.ReadAllText(Path.Combine(_folder, "PlayerData")).Split('\n')[1];
        Assert.Matches("^\"[A-Za-z0-9+/=]+\"$", stored);

        using var next = NewWorld();
        next.Start();

        Assert.Equal(2, Assert.Single(next.Loaded).Version);
        // The hash was computed before writing, so recomputing it after the load shows that no
        // hashed member changed on the way.
        Assert.Equal(next.Loaded[0].ComputeHash(), next.Loaded[0].Hash);
    }

    /// <summary>
    /// A newer remote version leads to a choice, an older or equal one doesn't. Version -1 is the
    /// exception: it is below 40 and still has to be put to the player.
    /// </summary>
    [Theory]
    [InlineData(15, 12, true)]
    [InlineData(12, 15, false)]
    [InlineData(30, 30, false)]
    [InlineData(-1, 40, true)]
    public void ThePlayerChoosesWhenTheBackendHasANewerProgress(long remote, long local, bool isChoice)
    {
        StoreProgress(local);
        using var world = NewWorld();
        world.Fake.Progress = Progress(remote);
        world.Start();

        Assert.Equal(isChoice, world.Choice is not null);
        // While the choice is open nothing is loaded or uploaded; without one, the local progress
        // runs and is uploaded at once.
        Assert.Equal(isChoice ? [] : [local], world.Loaded.Select(progress => progress.Version));
        Assert.Equal(isChoice ? 0 : 1, world.Fake.Uploads.Count);

        if (world.Choice is { } choice)
        {
            // A second start must neither drop the open choice nor decide it. The game begins when
            // the signal names one of the two copies.
            world.Start();
            Assert.Equal(choice, world.Choice);
            world.Signals.Fire(new ProgressSignals.ReplacePlayerData(choice.Remote, isLocal: true));
            world.RunFrames();
            Assert.Equal([remote], world.Loaded.Select(progress => progress.Version));
            Assert.Equal(remote, Assert.Single(world.Fake.Uploads).Version);
        }
    }

    /// <summary>A wrong clock costs nobody his career; a date that no clock can show is no save, but stays where it can be rescued.</summary>
    [Theory]
    [InlineData(-6e13, true)]
    [InlineData(2.5e14, true)]
    [InlineData(-1e15, false)]
    [InlineData(1e300, false)]
    [InlineData(double.NaN, false)]
    public void ACopyWithAnImpossibleDateIsNoProgressToChoose(double date, bool isChoice)
    {
        // The accepted dates lie inside the range of DateTimeOffset counted in milliseconds from
        // 1970, about -6.2e13 to 2.5e14, the others outside it. A rejected copy is written beside
        // the save under its version, and the local progress runs on.
        StoreProgress(12);
        using var world = NewWorld();
        world.Fake.Progress = Progress(15);
        world.Fake.Progress.Timestamp = date;
        world.Start();

        Assert.Equal(isChoice, world.Choice is not null);
        Assert.Equal(isChoice ? [] : [12L], world.Loaded.Select(progress => progress.Version));
        Assert.Equal(isChoice ? 0 : 1, Directory.GetFiles(_folder, "PlayerData.kept-15-*").Length);
    }

    [Fact]
    public void AGameBegunWithoutTheBackendNeverReplacesTheProgressThere()
    {
        using (var offline = NewWorld())
        {
            offline.Start();
            // Twenty saves give the game many occasions to upload, and it must use none, because
            // it has never learned what the account holds.
            Enumerable.Range(0, 20).ToList().ForEach(_ => offline.Save());
            Assert.Empty(offline.Fake.Uploads);
            Assert.Single(offline.Loaded);
        }

        using var online = NewWorld();
        online.Fake.Progress = Progress(7);
        online.Start();

        // The local version of 20 is higher than the remote 7, yet the player is asked: this
        // career began without knowing the other, so the numbers can't be compared.
        Assert.Equal(7, online.Choice!.Value.Remote.Version);
        Assert.Equal(20, online.Choice.Value.Local.Version);
        Assert.Empty(online.Fake.Uploads);
    }

    [Fact]
    public void AnUnreachableBackendIsAskedAgainWhilePlaying()
    {
        StoreProgress(5);
        using var world = NewWorld();
        world.Start();
        // The backend comes back in the middle of the game. Within ten saves it has to be asked
        // again and, as its version 4 is older than the stored 5, receive the running game without
        // a second load.
        world.Fake.Progress = Progress(4);
        Enumerable.Range(0, 10).ToList().ForEach(_ => world.Save());

        Assert.NotEmpty(world.Fake.Uploads);
        Assert.Equal(15, world.Fake.Uploads[^1].Version);
        Assert.Single(world.Loaded);
    }

    /// <summary>An upload may have arrived although its answer didn't.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void AfterAnOutageThePlayerIsAskedOnlyIfSomebodyElseSaved(bool hasAnotherSaved, bool isKilled)
    {
        // Without a using declaration, because the variable is given a second world when the game
        // is killed; the test disposes the last one itself.
        var world = NewWorld();
        world.Fake.Progress = new PlayerData();
        world.Start();
        SaveOften(3);
        world.Fake.IsSlow = true;
        SaveOften(1);
        // What the account really holds after the cut: either the upload whose answer is missing,
        // or the save of another machine.
        world.Fake.Progress = hasAnotherSaved ? Progress(2) : world.Fake.Uploads[^1];
        // Taken before the outage goes on, so that this one upload can be reported as failed
        // later. After a kill its answer never comes, and the next run has to manage with what is
        // on the disk.
        var answerOfLost = world.Fake.AnswerUpload;
        var account = world.Fake.Progress;
        world.Fake.Progress = null;
        if (isKilled)
        {
            world.Dispose();
            world = NewWorld();
            world.Start();
        }
        else
        {
            answerOfLost(false);
            world.Fake.IsSlow = false;
        }

        // Twenty saves pass without a backend, then seven with it, which leaves room for the next
        // attempt to reach it.
        SaveOften(20);
        world.Fake.Progress = account;
        SaveOften(7);

        Assert.Equal(hasAnotherSaved ? 2 : null, world.Choice?.Remote.Version);
        // Four saves before the outage and twenty during it make 24, so a higher version was
        // uploaded after the return.
        Assert.Equal(!hasAnotherSaved, world.Fake.Uploads.Any(upload => upload.Version > 24));
        world.Dispose();

        void SaveOften(int times) => Enumerable.Range(0, times).ToList().ForEach(_ => world.Save());
    }

    /// <summary>No request fails while a machine sleeps, and yet it was cut off.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AfterAPauseThePlayerIsAskedOnlyIfSomebodyElseSaved(bool hasAnotherSaved)
    {
        using var world = NewWorld();
        world.Fake.Progress = new PlayerData();
        world.Start();
        world.Save();
        // The other machine's save has version 1, the same as this game's own upload, so the
        // version alone can't tell them apart.
        world.Fake.Progress = hasAnotherSaved ? Progress(1) : world.Fake.Uploads[^1];
        // Nothing fails during these 100 seconds. The gap itself has to make the game look at the
        // account again before it uploads.
        world.PassTime(seconds: 100);
        world.Save();
        world.Save();

        Assert.Equal(hasAnotherSaved, world.Choice is not null);
        Assert.Equal(hasAnotherSaved ? 1 : 3, world.Fake.Uploads[^1].Version);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AChoiceHoldsAlsoIfTheBackendNeverHearsOfIt(bool isRemoteChosen)
    {
        StoreProgress(40);
        var remote = Progress(50);
        using (var world = NewWorld())
        {
            world.Fake.Progress = remote;
            // The upload after the choice is never answered, so the backend can still hold version
            // 50 in the next run. The decision therefore has to be remembered on the disk, or the
            // player would be asked the same again.
            world.Fake.IsSlow = true;
            world.Start();
            world.Signals.Fire(new ProgressSignals.ReplacePlayerData(isRemoteChosen ? world.Choice!.Value.Remote : world.Choice!.Value.Local, isLocal: true));
            world.RunFrames();
            world.Save(isLocal: true);
        }

        using var next = NewWorld();
        next.Fake.Progress = remote;
        next.Start();
        Assert.Null(next.Choice);
    }

    [Fact]
    public void AnUploadWaitsForTheOneBefore()
    {
        StoreProgress(5);
        using var world = NewWorld();
        world.Fake.Progress = Progress(5);
        world.Fake.IsSlow = true;
        world.Start();
        world.Save();
        world.Save();
        // Versions 6 and 7 are saved while the first upload is still open and aren't sent.
        Assert.Equal([5], world.Fake.Uploads.Select(progress => progress.Version));

        world.Fake.AnswerUpload(false);
        world.Save();

        // After the failure the next save goes out with version 8. The skipped versions aren't
        // made up for, since each upload holds the whole progress.
        Assert.Equal([5, 8], world.Fake.Uploads.Select(progress => progress.Version));
    }

    [Fact]
    public void AKeeperThatCannotLoadLeavesTheOldProgressAsideAndTheBackendAlone()
    {
        StoreProgress(40);
        var keeper = new FailingKeeper { FailsToLoad = true };
        using (var world = NewWorld(keeper))
        {
            world.Fake.Progress = new PlayerData();
            world.Start();
            world.Save();
            // A state that was loaded in part must not reach the account, where it could replace a
            // sound one.
            Assert.Empty(world.Fake.Uploads);
        }

        // The name consists of the version and the timestamp of the set-aside copy. Moved back
        // under the usual name, it loads again with all its values.
        File.Move(Path.Combine(_folder, "PlayerData.kept-40-5000"), Path.Combine(_folder, "PlayerData"), overwrite: true);
        using var next = NewWorld();
        next.Start();
        Assert.Equal((40, 40), (next.Loaded[0].Version, next.Loaded[0].Dice));
    }

    [Fact]
    public void TheCareerThatWasNotChosenStaysOnTheDisk()
    {
        StoreProgress(40);
        using var world = NewWorld();
        world.Fake.Progress = Progress(50);
        world.Start();
        // Choosing the remote copy overwrites the save on the disk, so the local career has to be
        // set aside before that.
        world.Signals.Fire(new ProgressSignals.ReplacePlayerData(world.Choice!.Value.Remote, isLocal: true));
        world.RunFrames();

        Assert.True(File.Exists(Path.Combine(_folder, "PlayerData.kept-40-5000")));
    }

    [Fact]
    public void AfterThreeFailedSavesThePlayerHearsOfItOnce()
    {
        using var world = NewWorld();
        world.Start();
        // A folder under the name used for writing a new save makes each save fail, without
        // touching the save already there.
        var blockade = Directory.CreateDirectory(Path.Combine(_folder, "PlayerData.new"));
        for (var save = 0; save < 5; save++)
        {
            world.Save();
        }

        // Five saves fail but one message appears. Once the folder is gone, the next save succeeds
        // without a restart.
        Assert.Equal(["not saved"], world.Notice.Told);
        blockade.Delete();
        world.Save();
        Assert.True(File.Exists(Path.Combine(_folder, "PlayerData")));
    }

    /// <summary>
    /// The disk stays at version 2 while the running game reaches 22. If the account is compared
    /// with the disk, the player is asked about his own upload or offered a local copy that is
    /// twenty saves old.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void WhileSavesFailOnlyAnotherMachinesSaveIsAskedAboutAndAgainstTheRunningGame(bool isRoomMade, bool hasAnotherSaved)
    {
        using var world = NewWorld();
        world.Fake.Progress = new PlayerData();
        world.Start();
        world.Save();
        world.Fake.Progress = hasAnotherSaved ? Progress(2) : world.Fake.Uploads[^1];
        world.Save(isLocal: true);
        var blockade = Directory.CreateDirectory(Path.Combine(_folder, "PlayerData.new"));
        Enumerable.Range(0, 20).ToList().ForEach(_ => world.Save());
        // The pause makes the game ask the backend again, at the next save or at the next start.
        world.PassTime(seconds: 100);
        if (isRoomMade)
        {
            blockade.Delete();
            world.Save();
        }
        else
        {
            // As a renewed sign-in does.
            world.Start();
        }

        // 1 + 1 + 20 saves make 22, the version in memory; the disk would give 2.
        Assert.Equal(hasAnotherSaved ? 22 : null, world.Choice?.Local.Version);
        Assert.Single(world.Loaded);
    }

    [Fact]
    public void WhileSavesFailTheCareerThatWasGivenUpDoesNotComeBack()
    {
        StoreProgress(40);
        using var world = NewWorld();
        world.Fake.Progress = Progress(-1);
        world.Start();
        Directory.CreateDirectory(Path.Combine(_folder, "PlayerData.new"));
        world.Signals.Fire(new ProgressSignals.ReplacePlayerData(world.Choice!.Value.Remote, isLocal: true));
        world.RunFrames();
        // The disk still holds version 40, because the chosen copy couldn't be written, and the
        // backend no longer answers. A new start must keep the running game instead of loading the
        // file.
        world.Fake.Progress = null;
        world.Start();
        Assert.Equal(-1, Assert.Single(world.Loaded).Version);
    }

    /// <summary>A new game here would soon replace the progress.</summary>
    [Fact]
    public void ASaveThatCannotBeOpenedIsAskedForAgain()
    {
        StoreProgress(40);
        using var world = NewWorld();
        var path = Path.Combine(_folder, "PlayerData");
        // FileShare.None makes each other attempt to open the file fail, as a program that holds
        // it would.
        using (new FileStream(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            world.Container.Resolve<DataManager>().LoadPlayerData();
            // After three seconds the game is still trying quietly; within six it tells the
            // player. It never treats the locked file as missing, so nothing is loaded meanwhile.
            world.PassTime(seconds: 3);
            Assert.Empty(world.Notice.Told);
            world.PassTime(seconds: 3);
            Assert.Equal(["locked"], world.Notice.Told);
            Assert.Empty(world.Loaded);
        }

        // The lock is gone by now, and the player's answer starts a new attempt to read.
        world.Notice.Answer();
        world.RunFrames();
        Assert.Equal(40, Assert.Single(world.Loaded).Version);
    }

    [Fact]
    public void AKeeperThatCannotSaveKeepsItsLastValuesAndHoldsUpNobody()
    {
        StoreProgress(40);
        using (var world = NewWorld(new FailingKeeper { FailsToSave = true }))
        {
            world.Start();
            world.Save();
        }

        using var next = NewWorld();
        next.Start();
        // The version comes from the game and has grown to 41, while Dice comes from the keeper
        // that threw and keeps its value from the last load.
        Assert.Equal((41, 40), (next.Loaded[0].Version, next.Loaded[0].Dice));
    }

    [Fact]
    public void NothingIsSavedBeforeAProgressRuns()
    {
        StoreProgress(5);
        using var world = NewWorld();
        // Before a start the game holds no progress. Writing that empty state would replace
        // version 5, and the second save would push out the copy kept before it too.
        world.Save(isLocal: true);
        world.Save(isLocal: true);
        world.Start();

        Assert.Equal(5, Assert.Single(world.Loaded).Version);
    }

    [Fact]
    public async Task AnUnreadableSaveIsKeptAsideAndThePreviousOneServes()
    {
        StoreProgress(5);
        // A write keeps the save before it as a second copy, so after the next write version 6 is
        // the one to fall back on.
        StoreProgress(6);
        using (var documents = new Engine.Settings.FileDocuments(_folder))
        {
            // The text is quoted Base64 like a real payload, so its form alone doesn't give it
            // away; it fails when it is opened.
            await documents.Write("PlayerData", () => "\"bm90IGEgc2F2ZSwgYnV0IGxvbmcgZW5vdWdoIHRvIGxvb2sgbGlrZSBvbmU=\"");
        }

        using var world = NewWorld();
        world.Start();
        world.Save();

        Assert.Equal(6, Assert.Single(world.Loaded).Version);
        Assert.Single(Directory.GetFiles(_folder, "PlayerData.unreadable-*"));
    }

    [Fact]
    public async Task WhenNoCopyCanBeReadAGameBeginsAndBothAreKeptAside()
    {
        // Two writes leave an unreadable save and an unreadable copy before it. The direct write
        // then damages the current file beneath the document format itself.
        using (var documents = new Engine.Settings.FileDocuments(_folder))
        {
            await documents.Write("PlayerData", () => "a save of another program");
            await documents.Write("PlayerData", () => "cut off");
        }

        File.WriteAllText(Path.Combine(_folder, "PlayerData"), "half a file");
        // This run ends before the player answers, so it must not use up the message: the next run
        // has to tell it again.
        using (var closedUnread = NewWorld())
        {
            closedUnread.Start();
            Assert.Single(closedUnread.Notice.Told);
        }

        using var world = NewWorld();
        world.Start();

        Assert.Empty(world.Loaded);
        // The message holds the path of the set-aside file, whose content is unchanged, so it can
        // still be rescued.
        Assert.Equal("half a file", File.ReadAllText(Assert.Single(world.Notice.Told)));
        world.Notice.Answer();
        Assert.Single(world.Loaded);
        Assert.Equal(2, Directory.GetFiles(_folder, "PlayerData.unreadable-*").Length);
        world.Save();
        using var next = NewWorld();
        next.Start();
        // With a sound save written, the files set aside earlier cause no further message.
        Assert.Empty(next.Notice.Told);
    }

    [Fact]
    public async Task ASaveWithoutAUsableTimeIsKeptAsideAndTold()
    {
        using (var documents = new Engine.Settings.FileDocuments(_folder))
        {
            // This text can be read, but its timestamp is not a date. It is handled like an
            // unreadable save: set aside, reported, and no game begins before the answer.
            await documents.Write("PlayerData", () => """{"Version":40,"Timestamp":"NaN","Dice":40}""");
        }

        using var world = NewWorld();
        world.Start();
        Assert.Empty(world.Loaded);
        Assert.Contains("NaN", File.ReadAllText(Assert.Single(world.Notice.Told)), StringComparison.Ordinal);
    }

    [Fact]
    public void OfTwoSavesInAFrameTheSecondIsStored()
    {
        using var world = NewWorld();
        var isFirstDone = false;
        // Both saves are requested before a frame runs. The second replaces the first, whose
        // subscriber never gets a value, so a caller must not wait for it without an end.
        world.Storage.Save(Progress(1)).Subscribe(_ => isFirstDone = true);
        world.Storage.Save(Progress(2)).Subscribe(_ => { });
        world.RunFrames();
        var read = new PlayerData();
        world.Storage.Load(read).Subscribe(_ => { });
        world.RunFrames();

        Assert.False(isFirstDone);
        Assert.Equal(2, read.Version);
    }

    [Fact]
    public void OnlyASignInThatHasNotExpiredIsReused()
    {
        using var world = NewWorld();
        var manager = world.Container.Resolve<DataManager>();
        Assert.False(manager.TryGetValidLoginToken(out _));

        manager.SaveLoginToken(Token(DateTimeOffset.UtcNow.AddHours(1)));
        Assert.True(manager.TryGetValidLoginToken(out var token));
        Assert.Equal("7", token.AccountId);

        manager.SaveLoginToken(Token(DateTimeOffset.UtcNow.AddHours(-1)));
        Assert.False(manager.TryGetValidLoginToken(out token));
        // An expired token isn't handed out at all: the out value has an empty text, so ignoring
        // the result gives no usable sign-in.
        Assert.Equal("", token.JwtToken);

        static LoginToken Token(DateTimeOffset end)
        {
            // The claims are the middle one of the token's three parts; "exp" counts seconds since
            // 1970 and "nameid" becomes the account id.
            var claims = Convert.ToBase64String(System.Text.Encoding.UTF8.GetBytes($$"""{"nameid":"7","exp":{{end.ToUnixTimeSeconds()}}}"""));
            return new LoginToken("", $"a.{claims}.b");
        }
    }

    [Fact]
    public void BalanceDataIsFetchedOncePerVersionAndAgainWhenItGotLost()
    {
        var remote = new GameDataVersion("0.124");
        using (var world = NewWorld())
        {
            var service = world.Container.Resolve<GameDataService>();
            Assert.Equal(new GameConfig().DefaultGameDataVersion, service.CurrentGameDataVersion.ToString());

            service.LoadGameData(remote, data => Assert.Null(data));
            // The fetch failed, so the version must not move to 0.124; otherwise the tables would
            // count as present and never be fetched.
            Assert.Equal("0.123", service.CurrentGameDataVersion.ToString());

            world.Fake.Balance = new GameData { Studios = [new StudioSettings { Id = "new" }] };
            service.LoadGameData(remote, data => Assert.Single(data!.Studios!));
            service.LoadGameData(remote, data => Assert.Single(data!.Studios!));
            service.LoadGameData(new GameDataVersion("x"), data => Assert.Single(data!.Studios!));
            // One failed request and one that succeeded. The repeated version and the unreadable
            // version "x" are both served from the stored tables.
            Assert.Equal(2, world.Fake.BalanceRequests);
            // The version was known before, but without the tables it is worth nothing, so the
            // next run has to fetch them again.
            world.Storage.DeleteLocalGameData();
        }

        using var next = NewWorld();
        next.Container.Resolve<GameDataService>().LoadGameData(remote, _ => { });
        Assert.Equal(1, next.Fake.BalanceRequests);
    }

    [Fact]
    public void OldStoredTablesGiveWayToAnUpdatedGame()
    {
        using (var world = NewWorld())
        {
            world.Fake.Balance = new GameData { Studios = [new StudioSettings { Id = "old" }] };
            world.Container.Resolve<GameDataService>().LoadGameData(new GameDataVersion("0.122"), _ => { });
        }

        using var next = NewWorld();
        // The stored tables have version 0.122, older than the 0.123 the game itself reports. They
        // are passed over, and null tells the caller that there are none to use.
        next.Container.Resolve<GameDataService>().LoadGameData(null, Assert.Null);
    }

    /// <summary>
    /// Dice repeats the version, so a test can see that the content belongs to the version it
    /// reports. The fixed timestamp makes the names of set-aside files predictable.
    /// </summary>
    private static PlayerData Progress(long version) => new() { Version = version, Timestamp = 5000, Dice = (int)version };

    private ProgressWorld NewWorld(FailingKeeper? keeper = null) =>
        new(_folder, Shipped, composer => composer.InstanceAs<IPlayerStateInitializer>(keeper ?? new FailingKeeper()));

    /// <summary>
    /// Writes through the storage without starting a game, so neither the backend nor the version
    /// counter takes part. RunFrames has to come before the world is disposed, because the save
    /// completes there.
    /// </summary>
    private void StoreProgress(long version)
    {
        using var world = NewWorld();
        world.Storage.Save(Progress(version)).Subscribe(_ => { });
        world.RunFrames();
    }

    /// <summary>
    /// A part of the game that carries Dice from load to save. With both flags off it works
    /// normally, so each world has one; a flag makes the matching step throw before anything is
    /// assigned.
    /// </summary>
    private sealed class FailingKeeper : IPlayerStateInitializer
    {
        private int _dice;

        public bool FailsToLoad { get; init; }

        public bool FailsToSave { get; init; }

        public void LoadFromPlayerState(PlayerData playerData) =>
            _dice = FailsToLoad ? throw new InvalidOperationException("no load") : playerData.Dice;

        public void SaveToPlayerState(PlayerData playerData) =>
            playerData.Dice = FailsToSave ? throw new InvalidOperationException("no save") : _dice;
    }
}
