/*
 * Ties a pop-up to four signals: a start stores the event's id and has the subclass prepare the
 * content, a show signal brings the pop-up up, a hide signal removes it at once, and an end signal
 * fades it out. Show and Hide share one flag, so repeated signals of the same kind change nothing,
 * and both go through ClearView before they set their own state. A subclass must pass its node
 * through Hold before the first show, as that makes the canvas group which both of them change.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui;
using R3;

namespace Korvalith.Game.Events.Marketing;

/// <summary>Pops up when its event is first shown and goes with it. Between the two it only switches, as the player comes and leaves.</summary>
public abstract class BaseMarketingEventView<TStartedSignal, TEndedSignal, TShowSignal, THideSignal> : Component
    where TStartedSignal : MarketingEventSignalClassParam
    where TEndedSignal : MarketingEventSignalClassParam
    where TShowSignal : MarketingEventSignalClassParam
    where THideSignal : MarketingEventSignalClassParam
{
    private const float AnimationDuration = 0.3f;
    private const float HideScale = 0.5f;
    private const float Overshoot = 2;

    private CanvasGroup _holder = null!;
    private Tween? _activity;
    private bool _isDisplaying;
    /// <summary>
    /// True from a start until the first show signal or the end, so only the first appearance is
    /// animated and later returns are instant.
    /// </summary>
    private bool _isNew;

    protected SignalBus SignalBus { get; private set; } = null!;

    protected string? EventId { get; private set; }

    [Inject]
    public void Construct(SignalBus signals)
    {
        SignalBus = signals;
        Life.Add(signals.GetStream<TStartedSignal>().Where(started => !string.IsNullOrEmpty(started.MarketingEventId)).Subscribe(started =>
        {
            EventId = started.MarketingEventId;
            OnEventStarted(EventId!);
            _isNew = true;
        }));
        Life.Add(signals.GetStream<TEndedSignal>().Subscribe(_ =>
        {
            // Cleared before the fade, so a tap that still gets through finds no id and does
            // nothing.
            EventId = null;
            _isNew = false;
            Hide(animate: true);
        }));
        Life.Add(signals.GetStream<TShowSignal>().Subscribe(_ => Appear()));
        Life.Add(signals.GetStream<THideSignal>().Subscribe(_ => Hide(animate: false)));
    }

    /// <summary>Prepares what will be seen, which may be a while later.</summary>
    protected abstract void OnEventStarted(string eventId);

    protected abstract void OnButtonClick(string eventId);

    /// <summary>What else happens when the pop-up comes up for the first time.</summary>
    protected virtual void AddToShow(Sequence show)
    {
    }

    protected virtual void ClearView()
    {
        // A tween left running would go on writing scale and alpha over the values set next. Alpha
        // is left alone here, so a fade out begins from what is visible now.
        _activity?.Kill();
        _holder.Node.LocalScale = Vector3.One;
        _holder.BlocksInput = false;
    }

    /// <summary>Makes a node what fades, and what the player taps.</summary>
    protected Node Hold(Node holder)
    {
        var button = new Button();
        button.Click.Add(() =>
        {
            if (EventId is { } id)
            {
                OnButtonClick(id);
            }
        });
        return holder.With(_holder = new CanvasGroup { Alpha = 0, BlocksInput = false }, new TouchArea(), button);
    }

    // An event may have to wait for the player after its start.
    private void Appear()
    {
        Show(animate: _isNew);
        _isNew = false;
    }

    private void Show(bool animate)
    {
        if (_isDisplaying)
        {
            return;
        }

        _isDisplaying = true;
        ClearView();
        _holder.BlocksInput = true;
        // Set outright, because a fade out that was cut short may have left any value between 0
        // and 1.
        _holder.Alpha = animate ? 0 : 1;
        if (animate)
        {
            _holder.Node.LocalScale = new Vector3(HideScale);
            var show = Tweens.Sequence().Append(_holder.FadeTo(1, AnimationDuration)).Join(_holder.Node.ScaleTo(1, AnimationDuration).SetEase(Ease.OutBack));
            // Subclass steps join the same sequence, so killing _activity stops them too.
            AddToShow(show);
            _activity = show;
        }
    }

    private void Hide(bool animate)
    {
        if (!_isDisplaying)
        {
            return;
        }

        _isDisplaying = false;
        ClearView();
        if (animate)
        {
            _activity = Tweens.Sequence()
                .Append(_holder.Node.ScaleTo(HideScale, AnimationDuration).SetEase(Ease.InBack, Overshoot))
                .Join(_holder.FadeTo(0, AnimationDuration));
        }
        else
        {
            _holder.Alpha = 0;
        }
    }
}
