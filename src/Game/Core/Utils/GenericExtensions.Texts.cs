using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Core.Utils;

public static partial class GenericExtensions
{
    private const int HexWithoutAlpha = 7;

    /// <summary>An amount as rich text, in the colour of its currency and after its icon.</summary>
    public static string AddIconAndColor(this string value, ViewConfig.CurrencyInfo info) =>
        $"{info.SpriteTag}<color={info.Color.GetHex()[..HexWithoutAlpha]}>{value}</color>";

    /// <inheritdoc cref="AddIconAndColor"/>
    public static string CurrencyTypeToIconAndColor(this string value, ViewConfig.CurrencyInfo info) => value.AddIconAndColor(info);

    /// <summary>Hides the number that keeps equal nicknames apart.</summary>
    public static void RemoveSharpedText(this Label label) => label.Text = label.Text.Split('#')[0];

    /// <summary>Shows the number that keeps equal nicknames apart in a quieter colour.</summary>
    public static void GreyOutSharpedText(this Label label, Color color)
    {
        if (label.Text.Split('#') is [var name, var number])
        {
            label.Text = $"{name}#<color={color.GetHex()[..HexWithoutAlpha]}>{number}</color>";
        }
    }
}
