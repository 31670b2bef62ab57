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
        if (immediate || TweenSpeed < ShortestTween || !IsRunning || LooksAsBefore(newAmount))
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

    // A second's income doesn't show in a fortune, and counting towards it would be work for nothing in every frame.
    private bool LooksAsBefore(Currency amount) =>
        amount == _shownAmount || amount.ToAbbreviation(CurrencyType) == _shownAmount.ToAbbreviation(CurrencyType);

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
