/*
 * Draws a tab as selected or not and animates the change. Construct stores the icon's resting
 * place and size, then sets IsSelected, whose setter runs Animate. Later a SelectScreenRequest for
 * the screen named by the SelectScreenCommand on the same node calls Select. The lock hint follows
 * availability separately.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Toggles;
using R3;

namespace Korvalith.Game.Ui.Screens;

/// <summary>A tab that widens and lifts its icon while its screen is open, whoever opened it.</summary>
public sealed class TabScreenButtonGraphicCommand : ToggleButtonCommand
{
    private const float AnimationTime = 0.3f;

    private ViewConfig _viewConfig = null!;
    private Vector2 _initialIconPosition;
    private Vector2 _initialIconSize;
    /// <summary>
    /// No resting width equals -1, so the first Animate, with width 0, isn't skipped.
    /// </summary>
    private float _prevWidth = -1;
    private Tween? _sequence;
    private bool _isSelected;

    public Node IconTransform { get; init; } = null!;

    public Image Back { get; init; } = null!;

    /// <summary>Explains why the tab is closed; shown only then.</summary>
    public Node? LockedButton { get; init; }

    public float SelectedScaleDelta { get; init; }

    public Vector2 SelectedIconDeltaPosition { get; init; }

    /// <summary>A side of 0 keeps its length.</summary>
    public Vector2 SelectedIconTargetSize { get; init; }

    public override bool IsSelected
    {
        get => _isSelected;
        set
        {
            _isSelected = value;
            Animate();
        }
    }

    [Inject]
    public void Construct(SignalBus signalBus, ViewConfig viewConfig)
    {
        _viewConfig = viewConfig;
        // Both resting values must be read before IsSelected is set below, because Animate moves
        // the icon relative to them.
        _initialIconPosition = IconTransform.AnchoredPosition;
        _initialIconSize = IconTransform.SizeDelta;
        Life.Add(AvailabilityChanged.Subscribe(_ => LockedButton?.SetActive(!IsAvailable)));
        // The subscription above reports changes, so the present state is applied by hand.
        LockedButton?.SetActive(!IsAvailable);
        IsSelected = false;
        var screen = Node.Need<SelectScreenCommand>().ScreenType;
        // Listening to the request instead of the tab's own click marks the tab when something
        // else opens its screen too.
        Life.Add(signalBus.GetStream<SignalsToView.SelectScreenRequest>().Where(request => request.ScreenType == screen).Subscribe(_ => Select()));
    }

    private void Animate()
    {
        Back.Sprite = _isSelected ? _viewConfig.ActiveTabImage : _viewConfig.InactiveTapImage;
        var width = _isSelected ? SelectedScaleDelta : 0;
        // Selecting a tab twice would restart a finished or running animation; the sprite is
        // already set by then.
        if (width == _prevWidth)
        {
            return;
        }

        _prevWidth = width;
        // The old sequence would otherwise go on pulling the same width and icon against the new
        // one.
        _sequence?.Kill();
        _sequence = Tweens.Sequence()
            .Append(Node.Need<LayoutElement>().MinSizeTo(new Vector2(width, 0), AnimationTime).SetEase(Ease.InOutCirc))
            .Join(IconTransform.MoveAnchoredTo(_initialIconPosition + (_isSelected ? SelectedIconDeltaPosition : Vector2.Zero), AnimationTime))
            .Join(IconTransform.SizeTo(_isSelected ? TargetSize() : _initialIconSize, AnimationTime));
    }

    /// <summary>
    /// With a target of (120, 0) and a resting size of (90, 80) the icon grows to (120, 80).
    /// </summary>
    private Vector2 TargetSize() => new(
        SelectedIconTargetSize.X > 0 ? SelectedIconTargetSize.X : _initialIconSize.X,
        SelectedIconTargetSize.Y > 0 ? SelectedIconTargetSize.Y : _initialIconSize.Y);
}
