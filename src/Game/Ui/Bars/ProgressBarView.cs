/*
 * Turns a bound value and its maximum into a share from 0 to 1 and animates an image's fill
 * towards it. Each Initialize overload binds the optional text and then subscribes through Follow,
 * which feeds UpdateProgress. New shares go into a queue; Update advances the current fill and
 * takes the next entry when it ends. Rising shares are animated, while falling ones are applied at
 * once. SetProgress bypasses all this and empties the queue.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Game.Ui.Bars;

/// <summary>Fills towards a bound value. Values that come meanwhile hurry it; only the latest one and full or empty bars wait their turn.</summary>
public sealed class ProgressBarView(Image filledImage, ProgressTextView? progressTextView = null) : Component, IUpdated, IDisposable
{
    private const float Tolerance = 0.0001f;
    private const float Hurry = 2;

    /// <summary>
    /// Shares still to be shown, oldest first; the one being filled has already been taken out.
    /// </summary>
    private readonly List<float> _progressList = [];
    private IDisposable? _updateStream;
    private bool _isFilling;
    private bool _fullProgressAnimation;
    /// <summary>
    /// The last share fully reached; it does not move during a fill.
    /// </summary>
    private float _previousProgress;
    private float _fillStart;
    private float _fillTarget;
    /// <summary>
    /// Seconds into the current fill, already multiplied by the haste, so speeding up does not make
    /// the bar jump.
    /// </summary>
    private float _fillTime;
    private float _haste;

    /// <summary>Bars a second.</summary>
    public float TweenSpeed { get; init; } = 1;

    public bool ForceProgressOnInitialization { get; init; }

    /// <summary>Comes up empty unless something is bound.</summary>
    public bool ResetOnAwake { get; init; } = true;

    /// <summary>Fills up before it starts anew from nothing.</summary>
    public bool CheckFullProgress { get; init; }

    // Where the bar will stand once it has caught up.
    private float Destination => _progressList.Count > 0 ? _progressList[^1] : _isFilling ? _fillTarget : _previousProgress;

    public void Initialize(ReadOnlyReactiveProperty<Currency> current, ReadOnlyReactiveProperty<Currency> maximum, CurrencyType currencyType)
    {
        progressTextView?.Initialize(current, maximum, currencyType);
        // The maximum is read anew whenever the current value comes.
        Follow(current, value => Share(value, maximum.CurrentValue), force: false);
    }

    public void Initialize(ReadOnlyReactiveProperty<Currency> current, Currency maximum, CurrencyType currencyType)
    {
        progressTextView?.Initialize(current, maximum, currencyType);
        Follow(current, value => Share(value, maximum), ForceProgressOnInitialization);
    }

    public void Initialize(ReadOnlyReactiveProperty<int> current, int maximum)
    {
        progressTextView?.Initialize(current, maximum);
        Follow(current, value => Share(value, maximum), ForceProgressOnInitialization);
    }

    public void Initialize(ReadOnlyReactiveProperty<int> current, ReadOnlyReactiveProperty<int> maximum)
    {
        progressTextView?.Initialize(current, maximum);
        Follow(current, value => Share(value, maximum.CurrentValue), ForceProgressOnInitialization);
    }

    public void Initialize(ReadOnlyReactiveProperty<float> current, float maximum)
    {
        progressTextView?.Initialize(current, maximum);
        Follow(current, value => Share(value, maximum), ForceProgressOnInitialization);
    }

    public void Initialize(ReadOnlyReactiveProperty<double> current, double maximum)
    {
        progressTextView?.Initialize(current, maximum);
        Follow(current, value => Share(value, maximum), ForceProgressOnInitialization);
    }

    public void UpdateProgress(float progress, bool force = false)
    {
        // Even forced values are dropped here, not kept for later.
        if (_fullProgressAnimation)
        {
            return;
        }

        if (force)
        {
            SetProgress(progress);
        }
        else if (MathF.Abs(progress - Destination) >= Tolerance)
        {
            // Compared with the destination rather than the visible fill, so a repeated value is
            // not queued twice while the bar is still moving.
            Enqueue(progress);
        }
    }

    /// <summary>Shows the value at once and forgets what was still to come.</summary>
    public void SetProgress(float progress)
    {
        _progressList.Clear();
        _isFilling = false;
        _previousProgress = progress;
        filledImage.Fill = progress;
    }

    /// <summary>Keeps the bar full whatever the value does.</summary>
    public void SetFullProgressAnimation(bool active)
    {
        _fullProgressAnimation = active;
        if (active)
        {
            SetProgress(1);
        }
    }

    public void SetFilledImageSprite(Sprite? sprite) => filledImage.Sprite = sprite;

    /// <summary>Lets go of the value and stands still.</summary>
    public void Clear(float progress)
    {
        progressTextView?.Dispose();
        _updateStream?.Dispose();
        _updateStream = null;
        SetProgress(progress);
        // Has to follow SetProgress, which stores the shown share here; the next value is then
        // measured against zero.
        _previousProgress = 0;
    }

    public void Dispose() => Clear(0);

    public void Update(float seconds)
    {
        if (!_isFilling)
        {
            return;
        }

        _fillTime += seconds * _haste;
        // From 0.25 to 0.75 at speed 1 takes 0.5 seconds, or 0.25 if hurried from the start.
        var duration = (_fillTarget - _fillStart) / TweenSpeed;
        if (_fillTime < duration)
        {
            filledImage.Fill = _fillStart + ((_fillTarget - _fillStart) * Easing.At(Ease.OutSine, _fillTime / duration));
        }
        else
        {
            // Sets the exact target, since the last step seldom lands on it.
            Reach(_fillTarget);
            FillNext();
        }
    }

    protected override void OnEnabled()
    {
        // A bound bar keeps its fill when enabled again.
        if (ResetOnAwake && _updateStream is null)
        {
            filledImage.Fill = 0;
        }
    }

    protected override void OnDestroyed() => _updateStream?.Dispose();

    /// <summary>
    /// A maximum of zero or less gives an empty bar instead of a division by zero; 150 of 100 is
    /// capped at 1.
    /// </summary>
    private static float Share(double current, double maximum) => maximum > 0 ? (float)Math.Clamp(current / maximum, 0, 1) : 0;

    private static float Share(Currency current, Currency maximum) =>
        maximum > Currency.Zero ? (float)Math.Clamp(current / maximum, 0, 1) : 0;

    private void Follow<T>(ReadOnlyReactiveProperty<T> current, Func<T, float> share, bool force)
    {
        _updateStream?.Dispose();
        if (force)
        {
            UpdateProgress(share(current.CurrentValue), force);
        }

        // Subscribing delivers the current value at once. After a forced start it equals the
        // destination and is ignored; otherwise the bar animates towards it.
        _updateStream = current.Subscribe(value => UpdateProgress(share(value)));
    }

    private void Enqueue(float progress)
    {
        // Worked out before the queue is thinned, because Destination reads its last entry. At 0.7
        // a new share of 0 queues 1 and then 0: the bar fills up, then empties at once.
        var startsAnew = CheckFullProgress && progress < Tolerance && Destination is > 0 and < 1;
        // Drops partial shares that are now outdated but keeps full and empty ones. If 0.2 arrives
        // while 0 waits behind a fill to 1, the queue becomes 0, 0.2 and the bar still restarts
        // from nothing.
        _progressList.RemoveAll(waiting => waiting is > 0 and < 1);
        if (startsAnew)
        {
            _progressList.Add(1);
        }

        _progressList.Add(progress);
        if (_isFilling)
        {
            // Lasts until the current fill ends; the next one starts at normal speed.
            _haste = Hurry;
        }
        else
        {
            FillNext();
        }
    }

    private void FillNext()
    {
        _isFilling = false;
        // Goes on past shares that need no animation, so a drop to 0 and the start of the
        // following fill happen in one call.
        while (_progressList.Count > 0 && !_isFilling)
        {
            var next = _progressList[0];
            _progressList.RemoveAt(0);
            if (next <= _previousProgress)
            {
                Reach(next);
            }
            else
            {
                (_isFilling, _fillStart, _fillTarget, _fillTime, _haste) = (true, filledImage.Fill, next, 0, 1);
            }
        }
    }

    private void Reach(float progress)
    {
        _previousProgress = progress;
        filledImage.Fill = progress;
    }
}
