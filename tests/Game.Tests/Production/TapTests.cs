/*
 * Sends tap and reward requests into a GameHarness and checks the signals, currencies and saves
 * that come out. A test subscribes to the answering signal first, lets game time pass with Play,
 * and then fires its requests. Taps are answered while Fire runs, so their results are read at
 * once, whereas the reward test plays a moment longer before it looks. Tests that need their own
 * tutorial state or bonus source build a second harness with it installed; the others use the one
 * in the field.
 */
using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Taps;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Tests.Ui;
using Korvalith.Game.Tutorial;
using R3;

namespace Korvalith.Game.Tests.Production;

public sealed class TapTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for a test or theory row, so wallet and cooldown
    /// start fresh.
    /// </summary>
    private readonly GameHarness _game = new GameHarness().Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void TapsEarnCashNoFasterThanTheCooldownWhereverTheyFall()
    {
        var heard = new List<string>();
        _game.Signals.Subscribe<StudioSignals.ScreenTapDone>(tap => heard.Add($"studio {tap.Value}"));
        _game.Signals.Subscribe<ConcertSignals.ScreenTapDone>(_ => heard.Add("concert"));
        _game.Play(1);
        Tap();
        Tap();
        // Studio and concert share one cooldown: this request is dropped because of the studio tap
        // just before it, and after 0.2 seconds the concert tap in turn blocks the last studio
        // tap.
        _game.Signals.Fire(new ConcertSignals.ScreenTapRequest());
        _game.Play(0.2);
        _game.Signals.Fire(new ConcertSignals.ScreenTapRequest());
        Tap();
        Assert.Equal(["studio 1000", "concert"], heard);
        // One studio tap adds its 1000 to the 25,000 that the player starts with; the concert tap
        // adds no cash.
        Assert.Equal(26_000, _game.Get<CurrencyService>().GetCurrency(CurrencyType.Cash).ToInteger());
    }

    [Fact]
    public void TenTapsASecondAllCount()
    {
        var taps = 0;
        _game.Signals.Subscribe<StudioSignals.ScreenTapDone>(_ => taps++);
        for (var i = 0; i < 10; i++)
        {
            // Steps of 0.1 seconds set the upper limit for the cooldown: were it any longer, some
            // of the ten taps would be lost.
            _game.Play(0.1);
            Tap();
        }

        Assert.Equal(10, taps);
    }

    [Theory]
    [InlineData("TutorialStartGame1", 1)]
    [InlineData("TutorialStartConcert1", 1)]
    [InlineData("TutorialQuests", 0)]
    public void OnlyLessonsAboutTappingLetThePlayerTap(string lesson, int taps)
    {
        var lessons = new Lessons { ActiveTutorialId = TutorialIds.Of(lesson) };
        using var game = new GameHarness(install: composer => composer.InstanceAs<ITutorials>(lessons)).Start();
        var done = 0;
        game.Signals.Subscribe<StudioSignals.ScreenTapDone>(_ => done++);
        game.Play(1);
        // The lesson starts running only after the game has played a second, so the lesson alone
        // decides whether the tap is answered.
        lessons.Running.Value = true;
        game.Signals.Fire(new StudioSignals.ScreenTapRequest());
        Assert.Equal(taps, done);
    }

    [Fact]
    public void AnAbilityStrengthensTheHitsThatAreCritical()
    {
        using var game = new GameHarness(install: composer => composer.InstanceAs<IBonusSource>(new Sticks())).Start();
        var hits = new List<ConcertSignals.ScreenTapDone>();
        game.Signals.Subscribe<ConcertSignals.ScreenTapDone>(hits.Add);
        game.Play(1);
        game.Signals.Fire(new ConcertSignals.ScreenTapRequest());
        // Single also fails the test if the one request is answered twice or not at all.
        Assert.Equal((true, game.Get<TapPower>().ConcertHype * 1.5), (hits.Single().Critical, hits.Single().Value));
    }

    [Fact]
    public void RewardsReachTheirPlaceWithOneSave()
    {
        var saves = 0;
        _game.Signals.Subscribe<ProgressSignals.ForceSaveStateRequest>(() => saves++);
        // The four rewards travel in one request, which is why one save is expected. Ids are
        // matched by case: "hard" with its 100 pays nothing, as a Hard balance of 15 shows.
        // Prestige points go to PrestigeService, kept under the source of the reward.
        Reward([
            new RewardItem("Hard", RewardTypes.Currency, new Currency(5)),
            new RewardItem("Prestige", RewardTypes.Currency, new Currency(3)),
            new RewardItem("hard", RewardTypes.Currency, new Currency(100)),
            new RewardItem("hat", RewardTypes.Clothes)]);
        _game.Play(0.1);
        Assert.Equal(1, saves);
        Assert.Equal(15, _game.Get<CurrencyService>().GetCurrency(CurrencyType.Hard).ToInteger());
        Assert.Equal(new Currency(3), _game.Get<PrestigeService>().GetKeptPrestigePoints(SourceType.Quests));
    }

    /// <summary>Every hit is critical and half as strong again.</summary>
    private sealed class Sticks : IBonusSource
    {
        public BonusOrigin Origin => BonusOrigin.Managers;

        public Observable<Unit> BonusesChanged => Observable.Return(Unit.Default);

        /// <summary>
        /// A CriticalHit of 1 makes a critical hit certain, and the modifier of 0.5 comes on top of
        /// the normal strength, so a hit is worth 1 + 0.5 = 1.5 times ConcertHype.
        /// </summary>
        public IEnumerable<(UpgradeCategories Category, BonusSettings Bonus)> GetBonuses() =>
        [
            (UpgradeCategories.ConcertAndStudio, new BonusSettings { BonusType = BonusTypes.CriticalHit, BonusValue = 1 }),
            (UpgradeCategories.ConcertAndStudio, new BonusSettings { BonusType = BonusTypes.CriticalHitModifier, BonusValue = 0.5 }),
        ];
    }

    private void Tap() => _game.Signals.Fire(new StudioSignals.ScreenTapRequest());

    private void Reward(RewardItem[] rewards) => _game.Signals.Fire(new RewardSignals.ApplyRewardRequest(rewards, SourceType.Quests));
}
