using System.Numerics;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Drawing;

/// <summary>
/// Makes its node cover the screen in units of a reference screen. A match of 0 keeps the reference's width, 1 its height,
/// and what lies between weighs the two.
/// </summary>
public class CanvasScaler : Component
{
    public static readonly Vector2 UsualReference = new(1125, 2436);

    private Vector2 _reference = UsualReference;
    private float _match;

    public Vector2 Reference
    {
        get => _reference;
        set
        {
            _reference = value;
            Fit();
        }
    }

    public float Match
    {
        get => _match;
        set
        {
            _match = value;
            Fit();
        }
    }

    /// <summary>Screen pixels for each canvas unit.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Screen pixels for each unit of a canvas that covers the screen.</summary>
    public static float ScaleOf(Vector2 screen, Vector2 reference, float match)
    {
        var ratio = screen / reference;
        return MathF.Pow(ratio.X, 1 - match) * MathF.Pow(ratio.Y, match);
    }

    protected override void OnCreated()
    {
        var stage = Stage;
        stage.Resized += Fit;
        Life.Add(R3.Disposable.Create(() => stage.Resized -= Fit));
        Fit();
    }

    private void Fit()
    {
        if (Node?.Stage is not { } stage)
        {
            return;
        }

        Scale = ScaleOf(stage.CanvasSize, _reference, _match);
        Node.AnchorMin = Node.AnchorMax = new Vector2(0.5f);
        Node.SizeDelta = stage.CanvasSize / Scale;
        Node.LocalScale = new Vector3(Scale);
    }
}
