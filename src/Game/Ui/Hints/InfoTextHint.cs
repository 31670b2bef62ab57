using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Hints;

/// <summary>One formatted line above a place.</summary>
public sealed class InfoTextHint : BaseHintViewWithInput<InfoTextHint.Data>
{
    private LocalizationText _info = null!;

    public override void Show(Data data)
    {
        Node.WorldPosition = data.Position;
        _info.Node.Need<Label>().Rich = data.IsRich;
        _info.SetFormat(data.LocalizationId, data.Params);
        Show();
        KeepOnScreen();
    }

    [Template]
    private static Node Template() => HintLayout.Bubble(HintSide.Above, 460, out var bubble, out _, Kit.Paragraph(TextLook.BodyOnDark).Out(out LocalizationText info))
        .With(new InfoTextHint { Bubble = bubble, _info = info });

    /// <param name="LocalizationId">The line.</param>
    /// <param name="Params">What it is filled with.</param>
    /// <param name="Position">What it is about.</param>
    /// <param name="IsRich">Whether markup counts: not where players chose the words.</param>
    public sealed record Data(string LocalizationId, object[] Params, Vector3 Position, bool IsRich = true);
}
