/*
 * Recomputes the song duration from the song bonuses, once at the start and again after they
 * change.
 */
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Bonuses;
using R3;

namespace Korvalith.Game.Production.Songs;

/// <summary>Lets bonuses shorten the songs, the present one in proportion to what is left of it.</summary>
public sealed class UpdateSongDurationRule(SongService songs, SongSettings settings, CommonBonusesService bonuses, GameConfig config) : BaseUpdateRule
{
    public override void Initialize()
    {
        bonuses.BonusesUpdated.Subscribe(_ => MarkDue());
        UpdateNow();
    }

    protected override void Update()
    {
        var multiplier = MathHelper.Multiply(bonuses.GetBonuses(UpgradeCategories.Song).FilterBonuses(BonusTypes.ChangeDuration), defaultValue: 1);
        var duration = Math.Max(Math.Min(multiplier * settings.SongMaxSeconds, settings.SongMaxSeconds), config.TickTime);
        // Has to be taken before the duration is replaced. With 5 of 10 seconds left and a new
        // duration of 8, half remains, so 4 seconds are set. A duration of 0 means none was set
        // yet, and the whole song is left.
        var left = songs.SongDuration > 0 ? songs.RemainSecondsToEndSong.CurrentValue / songs.SongDuration : 1;
        songs.SetSongDuration(duration);
        songs.SetRemainSecondsToEndSong(duration * left);
    }
}
