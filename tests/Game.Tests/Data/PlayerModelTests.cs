/*
 * Checks the parts of the player's state that live in PlayerModel and StatisticService. Values go
 * in through a load or a method, and are read back from the properties or from a PlayerData filled
 * by SaveToPlayerState.
 */
using Korvalith.Game.Data.Statistics;
using R3;

namespace Korvalith.Game.Tests.Data;

public class PlayerModelTests
{
    private readonly PlayerModel _player = new();

    /// <summary>
    /// A step that would reach long.MaxValue starts again at 0, so the version after a wrap is
    /// smaller than the one before. Negative versions count up like others.
    /// </summary>
    [Theory]
    [InlineData(5, 6)]
    [InlineData(-2, -1)]
    [InlineData(long.MaxValue - 1, 0)]
    public void TheVersionGrowsAndNeverReachesTheLargest(long version, long next)
    {
        _player.LoadFromPlayerState(new PlayerData { Version = version });
        _player.IncreaseVersion();
        Assert.Equal(next, _player.Version);
    }

    /// <summary>
    /// The shown name ends before the "#", but the save needs the whole text or the number would be
    /// lost at the next load.
    /// </summary>
    [Theory]
    [InlineData("Nova#12", "Nova")]
    [InlineData("Nova", "Nova")]
    [InlineData("", "")]
    [InlineData(null, null)]
    public void ANicknameIsShownWithoutItsNumberAndSavedWhole(string? nickname, string? shown)
    {
        var saved = new PlayerData();
        _player.SetNickName(nickname);
        _player.SaveToPlayerState(saved);

        Assert.Equal(shown, _player.AvatarNickname);
        Assert.Equal(nickname, saved.AvatarNickname);
    }

    [Fact]
    public void ProductsAreGrantedOneAfterAnother()
    {
        var changes = 0;
        _player.ProductsForAccuralChanged.Subscribe(_ => changes++);
        _player.LoadFromPlayerState(new PlayerData { ProductsForAccural = ["a", "b"] });
        _player.RemoveProductForAccural("a");
        // Removing an unknown product leaves the queue as it is, and an exhausted queue answers
        // with an empty string instead of null.
        _player.RemoveProductForAccural("unknown");

        Assert.Equal("b", _player.GetFirstProductForAccural());
        _player.RemoveProductForAccural("b");
        Assert.Equal("", _player.GetFirstProductForAccural());
        Assert.Equal(4, changes);
    }

    [Fact]
    public void StatisticsAreSavedWholeAndAFullResetKeepsTheDoubledGifts()
    {
        var statistics = new StatisticService();
        statistics.IncreaseConcertTap();
        statistics.IncreaseAdsWatched();
        statistics.IncreaseDoubleMapBoxTimes();
        var saved = new PlayerData();
        statistics.SaveToPlayerState(saved);
        Assert.Equal((1, 0, 1, 1), (saved.TapsOnConcert, saved.TapsOnStudio, saved.RewardedAdsWatchedCount, saved.DoubleMapGiftTimes));

        statistics.ResetProgress();
        // The reset clears taps and watched ads but leaves the count of doubled gifts at 1.
        Assert.Equal((0, 0, 1), (statistics.TapsOnConcert.Value, statistics.AdsWatched.Value, statistics.DoubleMapGiftTimes));
    }
}
