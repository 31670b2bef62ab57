/*
 * Fills the challenge window from the event service for as long as it is shown. Show opens the
 * first tab and subscribes to the service; each group of subscriptions redraws one part: the
 * header, the time left, or the player's place and progress. They sit together in one serial
 * disposable, which Hide empties, so a hidden window no longer redraws. The redraw methods take no
 * arguments and read the service's current values, so they may run in whatever order the signals
 * come.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Toggles;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Events.ShortTerm;

/// <summary>The challenge: what counts, what there is to win, and who leads.</summary>
public sealed partial class STEventWindowPresenter : AnimatedPopUpView
{
    /// <summary>
    /// Holds one set of subscriptions at a time: putting in a new one disposes the old, so a second
    /// Show without a Hide does not double the redraws.
    /// </summary>
    private readonly SerialDisposable _watches = new();
    private STEventService _service = null!;
    private IViewController _views = null!;
    private ToggleGroupHandler _tabs = null!;
    private LocalizationText _title = null!;
    private LocalizationText _rules = null!;
    private LocalizationText _endsIn = null!;
    private Image _scene = null!;
    private Label _discs = null!;
    private Label _place = null!;
    private Node _loading = null!;
    private Node _noPlace = null!;
    private Node _chestsNotification = null!;
    private Node _progressNotification = null!;

    [Inject]
    public void Construct(STEventService service, IViewController views)
    {
        (_service, _views) = (service, views);
        Life.Add(_watches);
    }

    public override void Show()
    {
        base.Show();
        _tabs.SelectIndex(0);
        // The first online value is skipped, so only a change that comes while the window is open
        // can close it.
        _watches.Disposable = Disposable.Combine(
            Observable.Merge(
                _service.EventChangedUnitObservable,
                _service.IsEventActivePhaseObservable.AsUnitObservable(),
                _service.AwaitForCollectionRankingReward.AsUnitObservable()).Subscribe(_ => UpdateHeader()),
            _service.RewardPhaseTimeLeft.Subscribe(_ => UpdateTime()),
            Observable.Merge(_service.EventChangedUnitObservable, _service.IsLeaderboardUpdating.AsUnitObservable(), _service.ProgressUpdatedUnitObservable)
                .Subscribe(_ => UpdatePlayerInfo()),
            _service.AwaitForCollectionRankingReward.Subscribe(awaits => _chestsNotification.SetActive(awaits)),
            _service.AwaitForCollectionMilestoneReward.Subscribe(awaits => _progressNotification.SetActive(awaits)),
            _service.IsEventOnlineObservable.Skip(1).Where(isOnline => !isOnline).Subscribe(_ => _views.HideView(this)));
    }

    public override void Hide()
    {
        _watches.Disposable = null;
        base.Hide();
    }

    /// <summary>
    /// The panels stay until the closing animation is over; hiding them in Hide would take them
    /// away while the window is still in view.
    /// </summary>
    protected override void OnEndAnimatingHide()
    {
        _tabs.HideAllPanels();
        base.OnEndAnimatingHide();
    }

    private void UpdateHeader()
    {
        // Without a current event the header keeps its last texts and picture.
        if (_service.CurrentEvent is null)
        {
            return;
        }

        var challenge = $"{LabelsContainer.SHORT_TERM_EVENT_PREFIX}{_service.ActiveChallengeType}";
        _title.Id = challenge + LabelsContainer.TITLE_KEY;
        // After the active phase the rules no longer depend on the challenge: one text while a
        // ranking reward waits to be collected, another when none does.
        _rules.Id = _service.IsEventActivePhase ? challenge + LabelsContainer.RULES_KEY
            : _service.AwaitForCollectionRankingReward.CurrentValue ? "STEDowntimeRules"
            : "STEDowntimeOver";
        _scene.Sprite = Art.Find($"Events/ShortTerm/{_service.ActiveChallengeType}");
        UpdateTime();
    }

    private void UpdateTime()
    {
        var (key, left) = _service.IsEventActivePhase
            ? (LocalizationConstants.STEvent.ACTIVE_PAHSE, _service.ActivePhaseTimeLeft)
            : (LocalizationConstants.STEvent.DOWNTIME_PAHSE, _service.RewardPhaseTimeLeft);
        _endsIn.SetCustom(texts => string.Format(
            CultureInfo.InvariantCulture, texts.GetText(key), TimeSpan.FromSeconds(left.CurrentValue).ToShortFormat(texts.GetText(LabelsContainer.TIME_FORMAT_KEY))));
    }

    private void UpdatePlayerInfo()
    {
        // UserRanking counts from zero and is negative for a player without a place: 0 shows as 1,
        // and -1 would give 0, but its label is off. Loading shows only while the list is still
        // empty, so a refresh keeps the old place in view.
        var (isLoading, place) = (_service.IsLeaderboardUpdating.CurrentValue && _service.TopUsers.Count == 0, _service.UserRanking);
        _loading.SetActive(isLoading);
        _noPlace.SetActive(!isLoading && place < 0);
        _place.Node.SetActive(!isLoading && place >= 0);
        _place.Text = (place + 1).ToString(CultureInfo.InvariantCulture);
        _discs.Text = _service.CurrentDiscsProgress.ToDouble().ToString("0", CultureInfo.InvariantCulture);
    }
}
