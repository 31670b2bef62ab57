/*
 * Shows one achievement on a pooled card and keeps it current. Initialize sets the achievement,
 * and Refresh reads its current step from the service, then sets stars, background and panels.
 * ShowStep fills in goal and reward and follows the step's progress, which ShowProgress turns into
 * either a bar or a collect button. The subscription lives only while the card is enabled, and a
 * collected reward triggers another Refresh.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Ui.Bars;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Stars;
using R3;

namespace Korvalith.Game.Progression.Achievements;

/// <summary>The card of an achievement: its next goal and what that pays, or all its stars.</summary>
public sealed partial class AchievementView : BasePoolable
{
    /// <summary>
    /// Holds the one progress subscription. Assigning a new one disposes the old, so a card never
    /// follows two steps.
    /// </summary>
    private readonly SerialDisposable _following = new();
    private SignalBus _signals = null!;
    private AchievementService _achievements = null!;
    private SpriteResourcesService _sprites = null!;
    private ViewConfig _viewConfig = null!;
    /// <summary>
    /// The step the card showed at the last Refresh, or null once no step is left to collect.
    /// </summary>
    private AchievementRewardSettings? _step;

    private Image _background = null!;
    private Image _icon = null!;
    private LocalizationText _title = null!;
    private LocalizationText _goal = null!;
    private Label _progressText = null!;
    private ProgressView _progress = null!;
    private StarsView _stars = null!;
    private MoneyTagView _reward = null!;
    private MoneyTagView _collectedReward = null!;
    private CollectAchievementRewardButtonCommand _collect = null!;
    private Node _work = null!;
    private Node _reached = null!;
    private Node _complete = null!;

    public string AchievementId { get; private set; } = "";

    [Inject]
    public void Construct(SignalBus signals, AchievementService achievements, SpriteResourcesService sprites, ViewConfig viewConfig)
    {
        (_signals, _achievements, _sprites, _viewConfig) = (signals, achievements, sprites, viewConfig);
        Life.Add(_following);
        Life.Add(achievements.CollectedAchievementsSubject.Where(_ => IsFilled).Subscribe(_ =>
        {
            // This runs before Refresh, so _step is still the step that was on the card. If that
            // one is now collected, the currency flies from this card's button; cards of other
            // achievements only refresh.
            if (_step is { } step && achievements.IsAchievementRewardCollected(step.Id))
            {
                _signals.RunEffectWonCurrency(new RewardItem(step), _collect.Node.WorldPosition, FXLayer.Screen);
            }

            Refresh();
        }));
    }

    public void Initialize(string achievementId)
    {
        AchievementId = achievementId;
        _icon.Sprite = _sprites.GetSprite(SpriteResourcesService.Achievements + achievementId);
        _title.Id = achievementId;
        _stars.Initialize(_achievements.GetSteps(achievementId).Length);
        // A card that is already running when it gets its achievement is filled here; otherwise
        // IsFilled is false and the fill waits until it is enabled.
        OnEnabled();
    }

    // Some goals move with every tick, which nobody sees on a closed screen.
    protected override void OnEnabled()
    {
        if (IsFilled)
        {
            Refresh();
        }
    }

    protected override void OnDisabled() => _following.Disposable = null;

    private bool IsFilled => IsRunning && AchievementId.Length > 0;

    private void Refresh()
    {
        var steps = _achievements.GetSteps(AchievementId);
        _step = _achievements.GetCurrentStep(AchievementId);
        // The index of the current step equals the number of steps before it: with the second of
        // three steps current, the index is 1 and one star is lit. With no current step all are
        // lit.
        _stars.UpdateView(_step is null ? steps.Length : Array.IndexOf(steps, _step));
        _background.Sprite = _step is null ? _viewConfig.AchievementCollected : _viewConfig.AchievementUncollected;
        _complete.SetActive(_step is null);
        _following.Disposable = null;
        // A finished achievement goes on showing its last step's goal. One without any steps skips
        // this.
        if ((_step ?? steps.LastOrDefault()) is { } shown)
        {
            ShowStep(shown);
        }
    }

    private void ShowStep(AchievementRewardSettings step)
    {
        var target = new Currency(step.MultipliedGoalValue);
        var unit = step.GoalType.ToCurrencyType();
        _goal.SetFormat($"{AchievementId}Goal", target.ToAbbreviation(unit));
        _collect.Bind(step.Id);
        foreach (var tag in (MoneyTagView[])[_reward, _collectedReward])
        {
            tag.Init(step.RewardId.ToEnum(CurrencyType.Nope), new Currency(step.RewardValue));
        }

        // Only a current step is followed. When all are collected, no progress arrives to switch
        // the panels, so both are hidden below.
        _following.Disposable = _step is null ? null : _achievements.GetProgress(step)?.Subscribe(progress => ShowProgress(progress, target, unit));
        if (_step is null)
        {
            _work.SetActive(false);
            _reached.SetActive(false);
        }
    }

    private void ShowProgress(Currency progress, Currency target, CurrencyType unit)
    {
        var isReached = progress >= target;
        // The card moves to the front only when the button is about to appear, not on each further
        // progress value.
        if (isReached && !_reached.ActiveSelf)
        {
            Node.SetAsFirstSibling();
        }

        _reached.SetActive(isReached);
        _work.SetActive(!isReached);
        // The bar and the text both stop at the target: progress 130 of 100 fills the bar to 1 and
        // reads 100 / 100.
        _progress.UpdateProgress(isReached ? 1 : (float)(progress / target));
        _progressText.Text = $"{Currency.ClampMax(progress, target).ToAbbreviation(unit)} / {target.ToAbbreviation(unit)}";
    }
}
