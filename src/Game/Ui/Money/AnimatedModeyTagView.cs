using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Money;

/// <summary>Counts towards a new amount while it is seen.</summary>
public sealed class AnimatedModeyTagView : MoneyTagView
{
    private const float ShortestTween = 0.0001f;

    private Routine? _counting;
    private Currency _shownAmount;

    /// <summary>Seconds to a new amount.</summary>
    public float TweenSpeed { get; init; } = 0.5f;

    protected override void UpdateContent(Currency newAmount, bool immediate = false)
    {
        _counting?.Stop();
        if (newAmount == _shownAmount || immediate || TweenSpeed < ShortestTween || !IsRunning)
        {
            SetTargetAmount();
        }
        else
        {
            _counting = Run(Count(_shownAmount, newAmount - _shownAmount));
        }
    }

    protected override void OnDisabled()
    {
        if (_counting is { IsDone: false })
        {
            _counting.Stop();
            SetTargetAmount();
        }
    }

    private void SetTargetAmount()
    {
        _shownAmount = TargetAmount;
        SetText(_shownAmount);
    }

    private IEnumerator<Wait> Count(Currency start, Currency difference)
    {
        for (var time = 0f; time < TweenSpeed; time += Stage.FrameSeconds)
        {
            _shownAmount = start + (difference * (time / TweenSpeed));
            SetText(_shownAmount);
            yield return Wait.Frame;
        }

        SetTargetAmount();
    }
}
