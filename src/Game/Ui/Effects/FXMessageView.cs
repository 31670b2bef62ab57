/*
 * Shows a line of text that pops up after a delay, rises and fades out. One Initialize takes a
 * world position; the other works one out from a share of the screen's height and passes it on.
 * The text is measured and shrunk to fit the canvas first, then placed, then animated. It is the
 * child node with the label that moves, not the effect's own node.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Effects;

/// <summary>A text that pops up, rises and fades.</summary>
public sealed class FXMessageView(Label textComponent) : BaseEffect
{
    private const float DyStart = 100;
    private const float DyFinish = 130;
    private const float DyFinishRange = 10;
    private const float DxRange = 10;
    private const float PositionTweenDuration = 0.75f;
    private const float ScaleTweenDuration = 0.35f;
    private const float ScaleAtFirst = 0.5f;
    private const float ScaleOvershoot = 2;
    private const float ColorTweenDuration = 0.25f;
    /// <summary>
    /// Fading from 0.495 for 0.25 ends at 0.745, just before the rise does. An answer starts to
    /// fade at 1.7, so it stands still from 0.75 on.
    /// </summary>
    private const float ColorDelay = 0.495f;
    private const float AnswerColorDelay = 1.7f;
    private const float ZRotation = 2;
    private const float Rim = 40;

    /// <summary>
    /// The stroke is a share of the font size, so it shrinks along with the letters: 60 * 0.17
    /// gives 10.2. A font type without an entry makes Write throw.
    /// </summary>
    private static readonly Dictionary<FontType, (float Stroke, Color Color)> Lettering = new()
    {
        [FontType.WhiteBlackOutlineGlow] = (0.17f, Palette.Ink),
        [FontType.WhiteOutline] = (0.12f, Palette.Coral),
        [FontType.BlueShadowGlow] = (0.17f, Color.Hex("2450B8")),
    };

    /// <summary>
    /// Holds until MeasureCanvas finds a scaler, and stays in use if it finds none.
    /// </summary>
    private float _canvasWidth = 1125;

    private Node Text => textComponent.Node;

    /// <summary>
    /// The width left between the rims: 1125 - 80 = 1045.
    /// </summary>
    private float Room => _canvasWidth - (2 * Rim);

    public override FXType Type => FXType.FXMessage;

    public void Initialize(FontType fontType, string text, RotationType rotationType, Vector3 startPosition, Color color, float fontSize, float delay, bool isAnswer)
    {
        Text.SetActive(false);
        // The order matters: Write needs the canvas width to fit the text, and KeepOnCanvas needs
        // the size that Write measures.
        MeasureCanvas();
        Write(fontType, text, color, fontSize);
        Text.WorldPosition = startPosition;
        Flatten(Text);
        // Starts about 100 above the given place and a little to one side by chance, so texts from
        // the same spot don't cover each other exactly.
        Text.AnchoredPosition = KeepOnCanvas(Text.AnchoredPosition + new Vector2(Chance.Around(0, DxRange), DyStart));
        Text.LocalEuler = new Vector3(0, 0, rotationType switch { RotationType.Positive => ZRotation, RotationType.Negative => -ZRotation, _ => 0 });
        Text.LocalScale = new Vector3(ScaleAtFirst);
        Animate()
            .Wait(delay)
            .Call(() => Text.SetActive(true))
            .Append(Text.ScaleTo(1, ScaleTweenDuration).SetEase(Ease.OutBack, ScaleOvershoot))
            .Join(Text.MoveAnchoredTo(Text.AnchoredPosition + new Vector2(0, Chance.Around(DyFinish, DyFinishRange)), PositionTweenDuration).SetEase(Ease.InSine))
            .Join(textComponent.FadeTo(0, ColorTweenDuration).SetEase(Ease.InQuad).SetDelay(isAnswer ? AnswerColorDelay : ColorDelay));
    }

    /// <param name="fontType">The lettering.</param>
    /// <param name="heightMult">Where on the screen it starts, as a share of the height.</param>
    /// <param name="text">What it says.</param>
    /// <param name="color">Of the letters.</param>
    /// <param name="fontSize">In canvas units.</param>
    /// <param name="delay">How long it stays unseen.</param>
    /// <param name="rotationType">How it leans.</param>
    /// <param name="isAnswer">Whether it stays long enough for a sentence.</param>
    public void Initialize(FontType fontType, float heightMult, string text, Color color, float fontSize, float delay, RotationType rotationType, bool isAnswer) =>
        Initialize(fontType, text, rotationType, GetStartPosition(heightMult), color, fontSize, delay, isAnswer);

    private Vector3 GetStartPosition(float heightMult)
    {
        var screen = Stage.Screen;
        // The middle of the screen across, with 0.5 as half its height.
        return screen.ToWorld(new Vector2(screen.Width / 2f, screen.Height * heightMult));
    }

    private void Write(FontType fontType, string text, Color color, float fontSize)
    {
        var (stroke, strokeColor) = Lettering[fontType];
        textComponent.Style = new TextStyle(fontSize, StrokeWidth: fontSize * stroke, StrokeColor: strokeColor);
        textComponent.Text = text;
        textComponent.Color = color;
        Text.Size = textComponent.Measure();
        // A text of 2090 at size 60 in a room of 1045 is tried again at 60 * 0.99 * 0.5 = 29.7.
        // The 0.99 leaves a small margin, and the call repeats until the text fits.
        if (Text.Size.X > Room)
        {
            // Letters don't scale quite evenly, so the next size is measured too.
            Write(fontType, text, color, fontSize * 0.99f * Room / Text.Size.X);
        }
    }

    private void MeasureCanvas()
    {
        if (Node.GetInParents<CanvasScaler>() is { } scaler)
        {
            _canvasWidth = scaler.Node.Size.X;
        }
        else
        {
            new Log().VFX("Cant find CanvasScaler on the scene!").PrintError();
        }
    }

    private Vector2 KeepOnCanvas(Vector2 place)
    {
        // A text of 645 in a room of 1045 may sit up to 200 from the middle. Math.Max keeps the
        // limit from going below zero, for which Math.Clamp would throw.
        var room = Math.Max(0, (Room - Text.Size.X) / 2);
        return place with { X = Math.Clamp(place.X, -room, room) };
    }

    [Template(EffectsPool.Folder)]
    private static Node Template()
    {
        var label = new Label { Raycast = false };
        return new Node("Message").Holding(new Node("Text").With(label)).With(new FXMessageView(label));
    }
}
