using Korvalith.Engine.Drawing;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Core.Utils;

public static partial class GenericExtensions
{
    /// <summary>An amount as rich text, in the colour of its currency and after its icon.</summary>
    public static string AddIconAndColor(this string value, ViewConfig.CurrencyInfo info) =>
        $"{info.SpriteTag}<color=#{info.Color.ToHex()}>{value}</color>";

    /// <summary>Hides the number that keeps equal nicknames apart.</summary>
    public static void RemoveSharpedText(this Label label) => label.Text = label.Text.Split('#')[0];
}
