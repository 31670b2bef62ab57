using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Effects;

/// <summary>An icon that pops up and flies to a counter, leaving and arriving upright.</summary>
public sealed class FXCollectRewardView(Image currencyIcon) : BaseEffect
{
    private const float PopTime = 0.1f;
    private const float PopScale = 1.5f;
    private const float FlightTime = 1;
    private const int MaxPathPoints = 100;

    public override FXType Type => FXType.FXCollectRewardMove;

    /// <param name="startPosition">The middle of the screen without one.</param>
    /// <param name="endPosition">Where it lands.</param>
    /// <param name="icon">What flies.</param>
    /// <param name="size">Its size but for the pop.</param>
    /// <param name="delay">How long it stays unseen.</param>
    /// <param name="moveTime">The length of the flight; 0 for the usual one.</param>
    /// <param name="whenLanded">Whoever waits for it.</param>
    public void Initialize(Vector3? startPosition, Vector3 endPosition, Sprite? icon, Vector2 size, float delay, float moveTime = 0, Action? whenLanded = null)
    {
        Node.SetActive(false);
        currencyIcon.Sprite = icon;
        Node.Size = size;
        var start = Node.Parent.GetLocalFromGlobalPosition(startPosition ?? Vector3.Zero, zZeroize: true);
        var end = Node.Parent.GetLocalFromGlobalPosition(endPosition, zZeroize: true);
        Node.LocalPosition = start;
        var path = GenericExtensions.GetBernsteinPath(MaxPathPoints, GenericExtensions.GetKeyPointsForFX(start.ToVector2(), end.ToVector2()));
        var time = moveTime > 0 ? moveTime : FlightTime;
        Animate()
            .Wait(delay)
            .Call(() => Node.SetActive(true))
            .Append(Node.ScaleTo(PopScale, PopTime).SetEase(Ease.OutBack))
            .Append(Node.PathTo(path, time).SetEase(Ease.InOutSine))
            .Join(Node.ScaleTo(1, time).SetEase(Ease.InOutSine))
            .Call(() => whenLanded?.Invoke());
    }

    [Template(EffectsPool.Folder)]
    private static Node Template() => new Node("Icon")
        .Holding(Kit.Icon().Fill().Out(out Image icon))
        .With(new Particles(ParticleLooks.Trail) { Trails = true }, new FXCollectRewardView(icon));
}
