using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Hints;

/// <summary>What somebody on the screen says.</summary>
public sealed class SpeechHintView : BaseHintViewWithInput<SpeechHintView.Data>
{
    private static readonly Vector3 NormalScale = Vector3.One;
    private static readonly Vector3 MirrorXScale = new(-1, 1, 1);

    private LocalizationText _title = null!;
    private Vector3 _originalPosition;

    protected override bool CatchesTaps => false;

    public override void Show(Data data)
    {
        Node.WorldPosition = data.Position;
        _title.Id = data.TextId;

        // The text is mirrored twice and so stays readable.
        _title.Node.LocalScale = Bubble.LocalScale = data.IsLeft ? MirrorXScale : NormalScale;
        Bubble.LocalPosition = _originalPosition with { X = data.IsLeft ? -_originalPosition.X : _originalPosition.X };
        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _originalPosition = Bubble.LocalPosition;
    }

    [Template]
    private static Node Template()
    {
        var holder = Kit.Picture("ui/bubble").Named("Holder").Sized(520, 190)
            .With(new ColumnLayout { Padding = new Borders(40, 76, 40, 34), Stretch = true }, new FitContent { Height = true })
            .Holding(Kit.Paragraph(TextLook.Body).Out(out LocalizationText title));
        (holder.Pivot, holder.AnchoredPosition) = (new Vector2(0.5f, 0), new Vector2(194, 0));
        return new Node("Speech") { SizeDelta = Vector2.Zero, Children = { holder }, Components = { new CanvasGroup { BlocksInput = false } } }
            .With(new SpeechHintView { Bubble = holder, _title = title });
    }

    /// <param name="Position">Of the speaker's mouth, in the world.</param>
    /// <param name="TextId">The key of what is said.</param>
    /// <param name="IsLeft">The bubble stands to the left of the speaker.</param>
    public sealed record Data(Vector3 Position, string TextId, bool IsLeft);
}
