using System.Numerics;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Progression.Rewards;

/// <summary>A card that whirls in, slides aside and tells what the player won.</summary>
public sealed partial class RewardInfoView : BasePoolable
{
    private const int Turns = 4;
    private const float TurnsDuration = 1.35f;
    private const float StartScale = 0.25f;
    private const float AnimationDuration = 1;
    private const float FadeDuration = 0.5f;
    private const float CompletedScale = 1;
    private const float StartFinishScale = 0.85f;
    private const float FinishDuration = 0.4f;
    private const float DeltaX = -175;

    private Sequence? _sequence;

    public override void OnSpawn(Node? parent)
    {
        (_infoHolder.Alpha, _viewHolder.Alpha) = (0, 1);
        Node.LocalScale = Vector3.One;
        base.OnSpawn(parent);
    }

    /// <param name="start">Where the card comes from, in the world.</param>
    /// <param name="viewPoint">Whose size it takes.</param>
    public void InitializeStartPosition(Vector3 start, Node viewPoint)
    {
        Node.LocalScale = new Vector3(0, 1, 1);
        Node.Size = viewPoint.Size;
        Node.WorldPosition = start;
        _infoHolder.Node.SetActive(false);
    }

    /// <summary>The way to a place, after which the card speaks. The caller may add to it.</summary>
    public Sequence ShowAnimation(Vector3 position)
    {
        Stop();
        Node.LocalScale = new Vector3(0, StartScale, StartScale);
        _sequence = Tweens.Sequence()
            .Append(_card.TurnTo(new Vector3(0, 180, 0), TurnsDuration / Turns).SetEase(Ease.Linear).SetLoops(Turns, LoopKind.Yoyo))
            .Join(Node.ScaleTo(1, AnimationDuration).SetEase(Ease.OutBack, 5))
            .Join(Node.MoveWorldTo(position, AnimationDuration).SetEase(Ease.InOutSine))
            .Insert(AnimationDuration, Tweens.Float(Node, () => Node.LocalPosition.X, x => Node.LocalPosition = Node.LocalPosition with { X = x }, DeltaX, FadeDuration).SetEase(Ease.OutSine))
            .Call(ShowRewardAmountWithAnimation)
            .Call(() => _infoHolder.Node.SetActive(true))
            .Append(_infoHolder.FadeTo(1, FadeDuration));
        _sequence.SetEase(Ease.OutCubic).For(this);
        return _sequence;
    }

    public void ShowRewardAmount() => _amount.Node.SetActive(true);

    public void HideRewardAmount() => _amount.Node.SetActive(false);

    /// <summary>Puts the card into a row of results.</summary>
    public void OnCompleteAnimation(Node parent)
    {
        Stop();
        Node.SetParent(parent);
        (_viewHolder.Alpha, Node.LocalScale) = (1, new Vector3(CompletedScale));
        _infoHolder.Node.SetActive(false);
    }

    /// <summary>Pops up among the results, which have no room for more than the cards.</summary>
    /// <param name="delay">Lets the cards follow one another.</param>
    public void ShowFinishAnimation(float delay = 0)
    {
        Stop();
        Node.LocalScale = new Vector3(delay > 0 ? 0 : StartFinishScale);
        _sequence = Tweens.Sequence().Wait(delay).Append(Node.ScaleTo(1, FinishDuration).SetEase(Ease.OutBack, 2));
        _sequence.For(this);
    }

    private void ShowRewardAmountWithAnimation()
    {
        ShowRewardAmount();
        _amount.Node.ShakeScale(0.5f, 0.05f, vibrato: 1);
    }

    private void Stop()
    {
        _sequence?.Kill();
        _card.LocalEuler = Vector3.Zero;
    }
}
