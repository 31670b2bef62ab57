/*
 * Plays the opening of a chest, shows its rewards one by one, then all of them together, and hands
 * them out on closing. Show resets the window and starts the opening, whose callback unlocks the
 * button and makes the first OnTap itself. From then on each tap moves the current card to the
 * summary and shows the next, until Finish reveals the summary and, one tap later, hides the
 * window. The number of cards in _items is the only record of how far this has come. With two
 * rewards, the second card comes on the first tap, the summary on the second, and the third closes
 * the window.
 */
using System.Globalization;
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Chests;

/// <summary>Opens a chest and hands out what is in it, one card for each tap. The player owns it all once the window closes.</summary>
[AttributeViewType(ViewType.Window)]
public sealed partial class LootboxWindowPresenter : BaseAnimatedViewWithInput<LootboxWindowPresenter.Data, FastFadeViewAnimation>
{
    private const int MaxChildrenInRow = 3;
    /// <summary>
    /// From 7 rewards on, all cards go to the grid. Fewer fill the first row up to MaxChildrenInRow
    /// and then the second: 5 make 3 and 2, and 6 make two full rows.
    /// </summary>
    private const int ChildrenMultipleCountFrom = 7;
    private const float TensionTime = 1.3f;
    private const float FinishPause = 0.08f;

    /// <summary>
    /// The cards shown so far, in the order of Rewards, so _items[i] belongs to Rewards[i].
    /// </summary>
    private readonly List<RewardInfoView> _items = [];
    private readonly List<RewardInfoView> _hidingViews = [];
    private SignalBus _signals = null!;
    private GeneralPool _pool = null!;
    private IViewController _views = null!;
    private Data? _data;
    private Tween? _sequence;
    private Tween? _tension;

    private LootboxAnimation _chest = null!;
    private Particles _burst = null!;
    private Particles _reveal = null!;
    private Button _nextItem = null!;
    private Node _startPoint = null!;
    private Node _viewPoint = null!;
    private Node _rewardPanel = null!;
    private Node _firstRow = null!;
    private Node _secondRow = null!;
    private Node _manyRewards = null!;
    private Node _hint = null!;
    private Node _left = null!;
    private Label _leftCount = null!;
    private Graphic _glow = null!;

    public override ViewLayer ViewLayer => ViewLayer.Global;

    private IReadOnlyList<RewardItem> Rewards => _data?.RewardItems ?? [];

    /// <summary>
    /// One row is enough to ask, as ShowSummary switches all three containers together.
    /// </summary>
    private bool IsSummaryShown => _firstRow.ActiveSelf;

    [Inject]
    public void Construct(SignalBus signals, GeneralPool pool, IViewController views)
    {
        (_signals, _pool, _views) = (signals, pool, views);
        _nextItem.Click.Add(OnTap);
    }

    public override void Show(Data data)
    {
        // Comes first, so that cards and tweens of an earlier showing are gone before the new
        // opening starts.
        Clear();
        _data = data;
        base.Show(data);
        GatherTension();
        // The button stays locked until this callback, so a tap can't bring out a card while the
        // chest is still closed.
        _chest.PlayOpening(data.Id, () =>
        {
            _nextItem.Interactable = true;
            _burst.Play();
            OnTap();
        });
    }

    public override void Hide()
    {
        if (_data is { } data)
        {
            // Cleared before the signals go out, so a second Hide hands out nothing. The rewards
            // come from the data and not from the cards, so closing early still gives all of them.
            _data = null;
            // Has to run before Clear, which gives back the cards whose positions are the starting
            // points of the effects.
            LetCurrenciesFly(data);
            _signals.Fire(new ChestSignals.Collected { Param = data.Id, RewardItems = data.RewardItems, SourceType = data.SourceType });
            _signals.Fire(new RewardSignals.ApplyRewardRequest([.. data.RewardItems], data.SourceType));
            _signals.Fire(new ChestSignals.CollectChestRequest { Param = data.Id });
        }

        Clear();
        base.Hide();
    }

    protected override void InitializeAnimation() => Animation = new FastFadeViewAnimation(Node.Need<CanvasGroup>());

    /// <summary>
    /// Brings the window to its idle state, both before a showing and after it. _items has to be
    /// empty afterwards, because its count is the index of the next reward.
    /// </summary>
    private void Clear()
    {
        _sequence?.Kill();
        _tension?.Kill();
        _chest.Stop();
        _reveal.Stop();
        _burst.Stop();
        _pool.DespawnAll(_items);
        _hidingViews.Clear();
        _nextItem.Interactable = false;
        ShowSummary(false);
        _hint.SetActive(false);
        _left.SetActive(false);
    }

    private void GatherTension()
    {
        _glow.Color = _glow.Color.WithAlpha(0);
        _glow.Node.LocalScale = new Vector3(0.3f);
        _tension = Tweens.Sequence()
            .Append(_glow.FadeTo(1, TensionTime).SetEase(Ease.InCubic))
            .Join(_glow.Node.ScaleTo(1, TensionTime).SetEase(Ease.InCubic));
    }

    private void OnTap()
    {
        if (_items.Count > 0)
        {
            var last = _items[^1];
            // A tap may come before the card has finished its entrance, and MoveToSummary kills
            // the sequence that would have called CountIn. This shows the amount regardless.
            last.ShowRewardAmount();
            if (_items.Count == Rewards.Count)
            {
                Finish(last);
                return;
            }

            if (!_hidingViews.Contains(last))
            {
                MoveToSummary(last);
            }
        }

        ShowNextReward();
    }

    /// <summary>
    /// Runs twice: the first call sends off the last card and shows the summary, the second finds
    /// the summary shown and closes the window.
    /// </summary>
    private void Finish(RewardInfoView last)
    {
        if (IsSummaryShown)
        {
            _views.HideView(this);
            return;
        }

        MoveToSummary(last);
        ShowSummary(true);
        for (var i = 0; i < _items.Count; i++)
        {
            // Starts the cards one after the other: the first at once, the fifth after 4 × 0.08 =
            // 0.32 seconds.
            _items[i].ShowFinishAnimation(i * FinishPause);
        }
    }

    private void MoveToSummary(RewardInfoView card)
    {
        _sequence?.Kill();
        _hidingViews.Add(card);
        card.OnCompleteAnimation(
            Rewards.Count >= ChildrenMultipleCountFrom ? _manyRewards
            : _firstRow.Children.Count < MaxChildrenInRow ? _firstRow
            : _secondRow);
    }

    private void ShowNextReward()
    {
        if (_items.Count >= Rewards.Count)
        {
            return;
        }

        var reward = Rewards[_items.Count];
        // Adds up what earlier cards gave of the same reward, so that this card can start from
        // there. If 100 and 50 of one currency came before, it is 150; other rewards don't count.
        var before = Rewards.Take(_items.Count)
            .Where(earlier => (earlier.RewardType, earlier.RewardId) == (reward.RewardType, reward.RewardId))
            .Aggregate(Currency.Zero, (sum, earlier) => sum + earlier.RewardGain);
        var card = _pool.Spawn<RewardInfoView>(_rewardPanel);
        _items.Add(card);
        card.InitializeStartPosition(_startPoint.WorldPosition, _viewPoint);
        card.InitializeRewardInfo(reward, before);
        _reveal.Play();
        _sequence = card.ShowAnimation(_viewPoint.WorldPosition).Call(() => card.CountIn(reward));
        // Counted after the new card was added, so it is what is still in the chest. At the last
        // card it is 0 and the badge disappears.
        var left = Rewards.Count - _items.Count;
        _left.SetActive(left > 0);
        _leftCount.Text = left.ToString(CultureInfo.InvariantCulture);
        _hint.SetActive(true);
    }

    private void ShowSummary(bool isShown)
    {
        _firstRow.SetActive(isShown);
        _secondRow.SetActive(isShown);
        _manyRewards.SetActive(isShown);
    }

    /// <summary>
    /// Zip stops at the shorter list, so only rewards whose cards were shown get the effect.
    /// </summary>
    private void LetCurrenciesFly(Data data)
    {
        foreach (var (card, reward) in _items.Zip(data.RewardItems))
        {
            _signals.RunEffectWonCurrency(reward, card.Node.WorldPosition, FXLayer.PopUp);
        }
    }
}
