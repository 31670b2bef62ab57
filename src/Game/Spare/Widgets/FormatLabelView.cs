/*
 * Sets the text of the label on its own node, first from a given initial value and then from each
 * value the stream emits, with Format applied in the invariant culture.
 */
using System.Globalization;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Commands;
using R3;

namespace Korvalith.Game.Ui.Texts;

/// <summary>Writes whatever comes down a stream on the label beside it.</summary>
public sealed class FormatLabelView : Component
{
    private IDisposable? _stream;

    public string Format { get; init; } = "{0}";

    public void BindToStream<T>(Observable<T> stream, T initial)
    {
        if (Node.Get<Label>() is not { } label)
        {
            PlatformLog.Warning("[FormatLabelView] can't find target label");
            return;
        }

        // Written before subscribing, so the label has text even while the stream is still silent.
        label.Text = Text(initial);
        _stream = this.Replace(_stream, stream.Subscribe(value => label.Text = Text(value)));
    }

    public void Unbind() => _stream?.Dispose();

    private string Text<T>(T value) => string.Format(CultureInfo.InvariantCulture, Format, value);
}
