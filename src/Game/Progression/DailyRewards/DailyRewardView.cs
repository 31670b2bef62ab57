/*
 * Shows one day of the calendar as collected, ready, counting down or still locked.
 * DailyRewardPanel calls Initialize again on the same view whenever the calendar changes, so each
 * call sets every part anew and leaves nothing of the former day. The amount is the one live part:
 * it follows the income of the last song until another reward replaces it.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using R3;

namespace Korvalith.Game.Progression.DailyRewards;

/// <summary>A day of the calendar.</summary>
public sealed partial class DailyRewardView : BasePoolable
{
    /// <summary>
    /// Holds the subscription for the amount; a new one disposes of the former, which would
    /// otherwise go on writing an old reward's amount.
    /// </summary>
    private readonly SerialDisposable _income = new();
    private DailyRewardService _dailyRewards = null!;
    private SongService _songs = null!;
    private SpriteResourcesService _sprites = null!;
    private ManagerSlotService _managers = null!;
    private AvatarService _avatar = null!;
    private ViewConfig _viewConfig = null!;

    private LocalizationText _day = null!;
    private Image _icon = null!;
    private Label _amount = null!;
    private Node _selected = null!;
    private Node _collected = null!;
    private Node _locked = null!;
    private Node _countdown = null!;
    private TimerView _timer = null!;
    private CollectDailyRewardButtonCommand _receive = null!;
    private TextHintButtonCommand _hint = null!;

    [Inject]
    public void Construct(
        DailyRewardService dailyRewards, SongService songs, SpriteResourcesService sprites, ManagerSlotService managers, AvatarService avatar, ViewConfig viewConfig)
    {
        (_dailyRewards, _songs, _sprites, _managers, _avatar, _viewConfig) = (dailyRewards, songs, sprites, managers, avatar, viewConfig);
        Life.Add(_income);
    }

    /// <param name="day">Counted from the very first reward.</param>
    public void Initialize(int day)
    {
        var reward = _dailyRewards.GetReward(day);
        var present = _dailyRewards.DailyRewardDay.CurrentValue;
        // Only the present day can be ready; if its timer still runs, it gets the countdown
        // instead.
        var isReady = day == present && _dailyRewards.CanCollectReward;
        // The day counts on without end, but the label starts over with the table: with 28 rows,
        // day 30 reads 3.
        _day.SetFormat("day", (day % _dailyRewards.DaysSettingsTotal) + 1);
        _icon.Sprite = _sprites.GetRewardSprite(reward.RewardType, reward.ItemId);
        // Sets full opacity as well, since the view may have shown a collected day before.
        _icon.Color = _icon.Color.WithAlpha(day < present ? 0.35f : 1);
        // A currency needs the larger inset to leave room for its amount.
        _icon.Node.Fill(20, reward.RewardType == RewardTypes.Currency ? 116 : 50, 20, 64);
        // The service compares this id with the reward that waits, so a button bound to another
        // reward collects nothing.
        _receive.Bind(reward.Id);
        _receive.Node.SetActive(isReady);
        _selected.SetActive(isReady);
        _collected.SetActive(day < present);
        _locked.SetActive(day > present);
        _countdown.SetActive(day == present && !isReady);
        if (day == present)
        {
            _timer.Initialize(_dailyRewards.RemainTimeToCollect);
        }

        ShowAmount(reward, day >= present);
        Explain(reward);
    }

    private void ShowAmount(DailyRewardSettings reward, bool isToCome)
    {
        var isCurrency = reward.RewardType == RewardTypes.Currency;
        _amount.Node.SetActive(isCurrency && isToCome);
        // Subscribing writes the amount at once, as the property hands out its present value.
        // Other kinds of reward get null, which ends the former subscription.
        _income.Disposable = isCurrency ? _songs.LastSongIncomeProperty.Subscribe(_ => WriteAmount(reward)) : null;
    }

    private void WriteAmount(DailyRewardSettings reward)
    {
        var currency = reward.ItemId.ToEnum(CurrencyType.Nope);
        // Cash changes with the song's income, while other currencies come out the same each time.
        _amount.Text = CollectDailyRewardRule.GetAmount(reward, _songs.LastSongIncome).ToAbbreviation(currency);
        _amount.Color = _viewConfig.GetCurrencyColor(currency);
    }

    /// <summary>
    /// Chooses the hint by what the reward is: the rarity for managers and avatar items, the
    /// currency itself for money. An avatar item without a known rarity gets None, like the other
    /// kinds.
    /// </summary>
    private void Explain(DailyRewardSettings reward)
    {
        var subject = reward.RewardType switch
        {
            RewardTypes.Manager => _managers.GetRarityType(reward.ItemId).ToManagerTextHintType(),
            RewardTypes.AvatarItem => _avatar.GetRarityType(reward.ItemId)?.ToAvatarItemTextHintType() ?? TextHintType.None,
            RewardTypes.Currency => reward.ItemId.ToEnum(CurrencyType.Nope).ToTextHintType(),
            _ => TextHintType.None,
        };
        _hint.Initialize(subject);
    }
}
