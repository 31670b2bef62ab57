using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;

namespace Korvalith.Game.Tests.Production;

public sealed class SongTests : IDisposable
{
    private readonly GameHarness _game = new GameHarness(balance =>
    {
        balance.Song!.SongMaxSeconds = 60;
        balance.Song.SongIncomeModifier = 0.5;
        balance.Instruments![0].BaseIncomeOverPeriod = 10;
        balance.BonusEvents!.First(boost => boost!.Id == "newLabelBoost")!.Bonus.BonusValue = 0.5;
        Array.ForEach(balance.Concerts!, concert => concert!.TimeToStartConcert = 100_000);
        balance.GeneralConcert!.SkipAlbumsPriceCurrency = CurrencyType.Cash;
        balance.GeneralConcert.SkipAlbumsSettingses = [new() { AlbumsCount = 1, Price = 50 }, new() { AlbumsCount = 3, Price = 120 }];
    }).Start();

    public void Dispose() => _game.Dispose();

    private SongService Songs => _game.Get<SongService>();

    private ConcertService Concerts => _game.Get<ConcertService>();

    private Currency Cash => _game.Get<CurrencyService>().GetCurrency(CurrencyType.Cash);

    [Fact]
    public void SongsPayForTheirFullLengthAndMoreOnHigherConcerts()
    {
        _game.Play(61);
        Assert.Equal(0, Songs.SongsCreated.CurrentValue);

        Concerts.AddCompletedConcerts(2);
        Play();
        _game.Play(0.1);
        Assert.Equal(new Currency(1_200_000), Songs.SongIncome);
        Assert.Equal(Songs.SongIncome, Songs.LastSongIncome);

        var before = Cash;
        _game.Play(60.1);
        Assert.Equal(before + new Currency(1_200_000), Cash);
        Assert.Equal((1, 1), (Songs.SongLevel, Songs.SongsCreated.CurrentValue));
        Assert.InRange(Songs.RemainSecondsToEndSong.CurrentValue, 59, 60);
    }

    [Fact]
    public void ABoostShortensTheRunningSongInProportion()
    {
        Play();
        _game.Play(0.1);
        Songs.SetRemainSecondsToEndSong(45);
        _game.Signals.Fire(new TemporaryEffectSignals.AddTemporaryEffect { Param = "newLabelBoost" });
        _game.Play(0.05);
        Assert.Equal((30.0, 22.5), (Songs.SongDuration, Math.Round(Songs.RemainSecondsToEndSong.CurrentValue, 1)));
    }

    [Fact]
    public void SongsWaitForTheConcertAndOnlyPayAfterAFailure()
    {
        Play();
        _game.Play(1);
        Concerts.SetCurrentConcertState(ConcertState.Pending);
        var left = Songs.RemainSecondsToEndSong.CurrentValue;
        _game.Play(100);
        Assert.Equal(left, Songs.RemainSecondsToEndSong.CurrentValue);

        Concerts.SetCurrentConcertState(ConcertState.Failed);
        Concerts.IncrementFailsCount();
        _game.Play(60);
        Assert.Equal((0, 1), (Songs.SongLevel, Songs.SongsCreated.CurrentValue));
    }

    [Fact]
    public void EachRequestOfTheTutorialPutsTheEndOfTheSongOff()
    {
        _game.Signals.Fire(new StudioSignals.CreateSongRequest(1.2f));
        _game.Play(1);
        _game.Signals.Fire(new StudioSignals.CreateSongRequest(1.2f));
        _game.Play(1);
        Assert.Equal(0, Songs.SongsCreated.CurrentValue);
        _game.Play(0.3);
        Assert.Equal(1, Songs.SongsCreated.CurrentValue);
    }

    [Fact]
    public void SkippingAlbumsCostsWhatIsShownAndNothingWhenNoneIsLeft()
    {
        Concerts.AddCompletedConcerts(2);
        Concerts.PrestigeReset();
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Cash, new Currency(200_000));
        Assert.Equal(new Currency(120_000), _game.Get<SkipPrices>().Albums.Amount);
        Skip();
        Skip();
        Assert.Equal((2, new Currency(80_000)), (Concerts.ConcertLevel, Cash));
    }

    private void Skip() => _game.Signals.Fire(new ConcertSignals.SkipAlbumsRequest());

    private void Play()
    {
        _game.Get<InstrumentInventory>().CreateModelById("ins1st1")!.SetInitialState(1);
    }
}
