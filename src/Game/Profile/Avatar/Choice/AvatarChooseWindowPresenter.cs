/*
 * Lets the player leaf through the avatar bodies, with one dot for each body. The dots group holds
 * the choice: the arrows move it, its change makes ShowFigure swap the figure on the podium, and
 * ConfirmChoice writes the selected dot's body to AvatarService. Until then the service keeps the
 * body it had. Opening, closing and confirming are reported to analytics.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Profile.Avatar.Figure;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Toggles;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Profile.Avatar.Choice;

/// <summary>The first mirror: the player leafs through the bodies and takes one. The confirmation also closes the window.</summary>
[AttributeViewType(ViewType.Window)]
public sealed partial class AvatarChooseWindowPresenter : BaseAnimatedView<DelayHideAnimation>
{
    private const float SecondsToHide = 0.1f;

    private static readonly AvatarType[] _avatarTypesNames = [.. Enum.GetValues<AvatarType>().Where(type => type != AvatarType.None)];

    private AvatarService _avatar = null!;
    private SignalBus _signals = null!;
    private GeneralPool _pool = null!;
    private SingleSelectableButtonsGroup<AvatarTypeDotView> _dots = null!;
    private IAvatarView? _figure;

    private Button _next = null!;
    private Button _previous = null!;
    private Button _confirm = null!;
    private Node _dotsContainer = null!;
    private Node _avatarShowContainer = null!;
    private CanvasGroup _canvasGroup = null!;

    public override ViewLayer ViewLayer => ViewLayer.Window;

    [Inject]
    public void Construct(AvatarService avatar, SignalBus signals, GeneralPool pool)
    {
        (_avatar, _signals, _pool) = (avatar, signals, pool);
        var dots = Array.ConvertAll(_avatarTypesNames, MakeDot);
        // None has no dot, and IndexOf would give -1 for it; CurrentAvatarTypeOrDefaul turns None
        // into MaleBlack, so a player without a body starts at a real dot.
        _dots = new SingleSelectableButtonsGroup<AvatarTypeDotView>(dots, Array.IndexOf(_avatarTypesNames, avatar.CurrentAvatarTypeOrDefaul));
        Life.Add(_dots);
        Life.Add(_dots.CurrentSelectableAsObservable.Subscribe(ShowFigure));
        _next.Click.Add(_dots.SelectNext);
        _previous.Click.Add(_dots.SelectPrevious);
        _confirm.Click.Add(ConfirmChoice);
    }

    public override void Show()
    {
        base.Show();
        _canvasGroup.Alpha = 0;
        _canvasGroup.FadeTo(1, 0.3f);
        Report("Start");
        ShowFigure(_dots.CurrentSelected);
    }

    public override void Hide()
    {
        base.Hide();
        // Lasts as long as the DelayHideAnimation, so the fade has its full 0.1 seconds before the
        // view is gone.
        _canvasGroup.FadeTo(0, SecondsToHide);
        Report("End");
    }

    public void ConfirmChoice()
    {
        if (_dots.CurrentSelected is { } dot)
        {
            _avatar.SetAvatarType(dot.Id);
            Report("SelectionConfirmed");
        }
    }

    protected override void InitializeAnimation() => Animation = new DelayHideAnimation(SecondsToHide);

    private AvatarTypeDotView MakeDot(AvatarType type)
    {
        var dot = _pool.Spawn<AvatarTypeDotView>(_dotsContainer);
        dot.Initialize(type);
        return dot;
    }

    private void ShowFigure(AvatarTypeDotView? dot)
    {
        if (dot is null)
        {
            return;
        }

        _pool.Despawn(_figure);
        // The id also picks which kind of figure the pool hands out, hence a swap rather than a
        // new Initialize on the old one.
        _figure = _pool.Spawn<IAvatarView>(_avatarShowContainer, dot.Id);
        _figure.Initialize(dot.Id, AnimationType.Default);
        // Quick leafing may leave the last growth running, and it would go on writing the scale
        // set below.
        Tweens.KillTarget(_avatarShowContainer);
        // Starts at 1.52 wide and 1.71 tall and springs to 1.9; the container is scaled, so the
        // pooled figure's own scale stays untouched.
        _avatarShowContainer.LocalScale = new Vector3(FigureScale * 0.8f, FigureScale * 0.9f, 1);
        _avatarShowContainer.ScaleTo(FigureScale, 0.35f).SetEase(Ease.OutBack);
    }

    private void Report(string step) => _signals.Fire(new AnalyticsSignals.SendEventRequest(new AvatarSelectionEvent(step)));
}
