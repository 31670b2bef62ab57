/*
 * Draws one quest as a pooled row, with its reward, its progress and a button either to finish it
 * for a price or to collect it. Initialize ties the row to a quest and subscribes to its changes,
 * and OnDespawn undoes both so that the row can serve another quest. Refresh redraws progress and
 * buttons, ShowReward the reward, and UpdateLock blocks collecting while the daily mission is
 * complete. Subscriptions made in Construct outlast a single quest, so they have to cope with a
 * row that has none.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Bars;
using Korvalith.Game.Ui.Buttons;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Progression.Quests;

/// <summary>A quest in the list of its city: what to do, how far it is, what it pays.</summary>
public sealed class QuestItemView : BasePoolable
{
    /// <summary>
    /// Holds what belongs to the present quest only. It is cleared between quests and disposed with
    /// the row, since a disposed one would drop new subscriptions at once.
    /// </summary>
    private readonly CompositeDisposable _following = [];
    private readonly CollectQuestRewardButtonCommand _collect = new();
    private readonly PurchaseQuestCompletionButtonCommand _purchase = new();
    private readonly TextHintButtonCommand _hint = new();
    private QuestService _quests = null!;
    private QuestTimeoutService _timeouts = null!;
    private DailyMissionService _mission = null!;
    private SpriteResourcesService _sprites = null!;
    private SongService _songs = null!;
    private Image _rewardIcon = null!;
    private Image _rewardBack = null!;
    private Label _rewardAmount = null!;
    private LocalizationText _description = null!;
    private ProgressView _progress = null!;
    private Label _progressText = null!;
    private GamePriceButton _price = null!;
    private Node _finishHolder = null!;
    private Node _collectHolder = null!;
    private Button _locked = null!;
    /// <summary>
    /// Null while the row lies in the pool, and also when Initialize found no model.
    /// </summary>
    private QuestModel? _quest;

    public string QuestId => _quest?.Id ?? "";

    /// <summary>Where the reward lies before it flies into the chest.</summary>
    public Image RewardIcon => _rewardIcon;

    /// <summary>
    /// False for a completed quest and also for one that is no longer active; both then offer the
    /// collect button and a full bar.
    /// </summary>
    private bool QuestInProgress => _quest is { IsCompleted: false } && _quests.IsQuestActive(QuestId);

    [Inject]
    public void Construct(
        QuestService quests,
        QuestTimeoutService timeouts,
        DailyMissionService mission,
        SpriteResourcesService sprites,
        SongService songs,
        LocalizationService texts,
        SignalBus signals)
    {
        (_quests, _timeouts, _mission, _sprites, _songs) = (quests, timeouts, mission, sprites, songs);
        Life.Add(signals.GetStream<ProgressSignals.GameDataLoaded>().Subscribe(_ => Refresh()));

        // The city stays open while the player is in another tab, where he may train the last one who could use the cards.
        Life.Add(signals.GetStream<ManagerSignals.LevelUpgraded>().AsUnitObservable()
            .Merge(signals.GetStream<ManagerSignals.ExpirienceChanged>().AsUnitObservable())
            .Where(_ => _quest is not null)
            .Subscribe(_ => ShowReward()));
        _locked.Click.Add(() => signals.RunEffectAnswer(texts.GetText("dailyMissionFullMessage"), Node.WorldPosition));
    }

    /// <summary>Shows what the quest would pay now: cash follows the songs, and cards the managers.</summary>
    public void ShowReward() => ShowReward(_quests.GetQuestRewardItem(QuestId));

    public void Initialize(string questId)
    {
        // Ends the subscriptions of an earlier quest, in case the row is initialized again without
        // a despawn.
        _following.Clear();
        _quest = _quests.GetModelById(questId);
        if (_quest is null)
        {
            return;
        }

        _description.SetFormat($"{_quest.SettingId}Description", _quest.ToAbbreviation(_quest.TargetProgress));
        // Sets the bar's starting value; later changes go through UpdatePercent in Refresh.
        _progress.Init(Share());
        _following.Add(_songs.LastSongIncomeProperty.Subscribe(_ => ShowReward()));
        // Progress comes from the quest itself, other changes from the service, whose stream
        // covers all quests and is therefore filtered by id.
        _following.Add(_quest.ProgressUpdated.AsUnitObservable()
            .Merge(_quests.QuestUpdated.Where(id => id == questId).AsUnitObservable())
            .Subscribe(_ => Refresh()));
        // Emits on subscription too, so the lock is right as soon as the row is set up.
        _following.Add(_mission.RelativeProgressReactiveProperty.Subscribe(_ => UpdateLock()));
    }

    public override void OnDespawn(Node? parent)
    {
        // Goes first, so that no event of the old quest reaches a row that is already half
        // cleared.
        _following.Clear();
        _price.Unbind();
        _collect.Unbind();
        _purchase.Unbind();
        _quest = null;
        base.OnDespawn(parent);
    }

    protected override void OnDestroyed() => _following.Dispose();

    private void Refresh()
    {
        if (_quest is null)
        {
            return;
        }

        var isOpen = QuestInProgress;
        // True unless exactly the right holder is on. If both are active while the quest is open,
        // the second test catches it and the collect holder is switched off.
        if (_finishHolder.ActiveSelf != isOpen || !_collectHolder.ActiveSelf != isOpen)
        {
            _finishHolder.SetActive(isOpen);
            _collectHolder.SetActive(!isOpen);
        }

        _progressText.Text = _quest.GetProgressText();
        _progress.UpdatePercent(Share());
        BindButtons(isOpen);
        // Runs after the binding, because the lock depends on the same state and a collect button
        // just bound may have to be blocked.
        UpdateLock();
    }

    /// <summary>
    /// Keeps one of the two commands bound, so a hidden button holds no quest id.
    /// </summary>
    private void BindButtons(bool isOpen)
    {
        if (!isOpen)
        {
            _collect.Bind(QuestId);
            _purchase.Unbind();
            _price.Unbind();
        }
        else if (_timeouts.GetQuestCompletionPrice(QuestId) is { } price)
        {
            _collect.Unbind();
            _purchase.Bind(QuestId);
            _price.Bind(new PricePair(_timeouts.GetCurrencyType(), price));
        }
        else
        {
            // Without a price the earlier bindings stay as they were, and only the log tells of
            // it.
            new Log().Quest(QuestId).Custom(" couldn't get price amount").PrintError();
        }
    }

    /// <summary>
    /// Progress as a part from 0 to 1: 30 of 40 gives 0.75, and 50 of 40 is held at 1. A quest not
    /// in progress counts as full, whatever its numbers say.
    /// </summary>
    private float Share() => QuestInProgress ? (float)Math.Clamp(_quest!.CurrentProgress / _quest.TargetProgress, 0, 1) : 1;

    // A full bag takes nothing more until it is opened.
    private void UpdateLock()
    {
        var isFull = _mission.IsCompleted();
        _collect.ChangeInteractability(!isFull);
        // The overlay covers the whole row and answers clicks with a message. It stays off for a
        // quest in progress, whose finish button must remain within reach.
        _locked.Node.SetActive(isFull && !QuestInProgress);
    }

    private void ShowReward(RewardItem reward)
    {
        // Currency rewards keep this value and so get the Common background.
        var rarity = RarityTypes.Common;
        switch (reward.RewardType)
        {
            case RewardTypes.Manager:
                // The quest's reward names a rarity here, not a manager. The manager is picked
                // only when DailyMissionChest stores the reward.
                rarity = reward.RewardId.ToEnum(RarityTypes.Common);
                _rewardIcon.Sprite = _sprites.GetRarityManagerCardSprite(rarity);
                _rewardAmount.Text = $"x{reward.RewardGain}";
                _hint.Initialize(rarity.ToManagerTextHintType(), overrideDescKey: "quantityDescription");
                break;
            case RewardTypes.Currency:
                var currency = reward.RewardId.ToEnum(CurrencyType.Nope);
                _rewardIcon.Sprite = _sprites.GetCurrencySprite(currency);
                _rewardAmount.Text = reward.RewardGain.ToAbbreviation(currency);
                // Finds the hint by name, so Hard looks for CurrencyHard; None is passed for names
                // that don't match.
                _hint.Initialize($"Currency{currency}".ToEnum(TextHintType.None), overrideDescKey: "quantityDescription");
                break;
            // Any other type leaves the picture, amount and hint of the last reward in place.
            default:
                return;
        }

        // Takes the text set in the switch, so the hint and the row show the same amount.
        _hint.AddDescriptionData(_rewardAmount.Text);
        _rewardBack.Sprite = _sprites.GetRaritySmallSlotSprite(rarity);
    }

    [Template]
    private static Node Template()
    {
        var view = new QuestItemView();
        // Built ahead of the row because the reward's button needs it twice, as its slab and as
        // its child.
        var slab = new Node("Slab").Fill().Holding(
            Kit.Picture("Rarity/mark_Common").Fill().Out(out view._rewardBack),
            Kit.Icon().Fill(22, 40, 22, 14).Out(out view._rewardIcon),
            Kit.Value(TextLook.SmallNumber).AcrossBottom(48, 0, 2).Out(out view._rewardAmount));
        return Kit.ListRow(200).With(view).Holding(
            new Node("Reward") { Components = { new TouchArea(), new CustomButton { Slab = slab }, view._hint }, Children = { slab } }.Sized(150, 150).Left(28),
            Kit.Text(TextLook.Name.Left.Sized(38), wrap: true).Fill(204, 92, 356, 16).Out(out view._description),
            Kit.PercentBar("lime", out view._progress).Fill(200, 28, 360, 112).Holding(Kit.Value(TextLook.SmallNumber).Fill(16, 2, 16, 2).Out(out view._progressText)),
            new Node("FinishHolder").Sized(320, 160).Right(20).Out(out view._finishHolder)
                .Holding(Kit.PriceButton(ButtonLook.Gold, "questFinishNow", out view._price, view._purchase).Sized(312, 150).Center()),
            new Node("CollectHolder").Sized(320, 160).Right(20).Out(out view._collectHolder)
                .Holding(Kit.Button(ButtonLook.Lime, "questCollect").Named("CollectButton").Sized(312, 132).Center().With(view._collect)),
            new Node("Locked") { Components = { new TouchArea(), new Button() } }.Fill().Out(out view._locked));
    }
}
