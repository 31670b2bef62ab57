using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Ui.Buttons;

namespace Korvalith.Game.Ui;

public static partial class Kit
{
    private const float CaptionRim = 36;
    private const float IconRoom = 88;

    /// <summary>A thick slab that sinks and pops back. The command put beside it does its work.</summary>
    public static Node Button(ButtonLook look, string textKey, string? icon = null) => icon is null
        ? Button(look, Text(TextLook.Button, textKey).Fill(CaptionRim, 26, CaptionRim, 14))
        : Button(look, Icon(icon, 84).Left(26, 5), Text(TextLook.Button, textKey).Fill(CaptionRim + IconRoom, 26, CaptionRim, 14));

    /// <summary>Shows or hides the icon of a button, whose captions take the room that it leaves.</summary>
    public static void ShowIcon(Node icon, bool isShown)
    {
        if (icon.ActiveSelf == isShown)
        {
            return;
        }

        icon.SetActive(isShown);
        var room = new Vector2(isShown ? IconRoom : -IconRoom, 0);
        foreach (var caption in icon.Parent!.Children.Where(part => part != icon))
        {
            caption.SizeDelta -= room;
            caption.AnchoredPosition += room / 2;
        }
    }

    /// <summary>A slab with a face of its own.</summary>
    public static Node Button(ButtonLook look, params ReadOnlySpan<Node> face) => Slab($"ui/button_{NameOf(look)}", face).Sized(400, 132);

    public static Node RoundButton(ButtonLook look, string icon, float size = 120) =>
        Slab($"ui/round_{NameOf(look)}", Icon(icon, size * 0.58f).Center(0, size * 0.03f)).Sized(size, size * 1.04f);

    /// <summary>How long the matter of a round button still lasts.</summary>
    public static Node TimeTag(TimerView timer) =>
        Picture("ui/rounded", Palette.Ink).Sized(138, 46).Bottom(-18).Holding(Value(TextLook.SmallNumber.Sized(30)).Fill(8, 2, 8, 2).With(timer));

    private static Node Slab(string picture, params ReadOnlySpan<Node> face)
    {
        var slab = Picture(picture).Named("Slab").Fill().Holding(face);
        return new Node("Button")
        {
            Children = { slab },
            Components = { new TouchArea(), new CustomButton { Slab = slab } },
        };
    }

    private static string NameOf(ButtonLook look) => look.ToString().ToLowerInvariant();
}
