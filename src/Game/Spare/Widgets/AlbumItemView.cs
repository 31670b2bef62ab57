/*
 * Shows an album's number, check mark and emphasis, or hides the disk altogether. SetEnabledState
 * sets each of these on every call, so one view can be reused for another album.
 */
using System.Globalization;
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Production.Songs.Widgets;

/// <summary>One disk in a row of albums.</summary>
public sealed class AlbumItemView(Image check, Image disk, Label level) : Component
{
    private const float InactiveItemTransparencyValue = 0.8f;

    private static readonly Vector3 InactiveItemScaleValue = new(0.8f);

    public void SetEnabledState(int number, bool isCurrent, bool isChecked)
    {
        Node.SetActive(true);
        check.Enabled = isChecked;
        level.Text = number.ToString(CultureInfo.InvariantCulture);
        foreach (var part in (Graphic[])[check, disk, level])
        {
            // Only the alpha changes, so each part keeps its own colour.
            part.Color = part.Color.WithAlpha(isCurrent ? 1 : InactiveItemTransparencyValue);
        }

        // Full size is restored explicitly, or a disk that was shrunk earlier would stay small
        // once current.
        Node.LocalScale = isCurrent ? Vector3.One : InactiveItemScaleValue;
    }

    public void SetDisabled() => Node.SetActive(false);
}
