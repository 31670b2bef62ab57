/*
 * Finds the first icon of a rarity; a null or unlisted rarity gives null.
 */
using Korvalith.Engine.Drawing;

namespace Korvalith.Game.Ui.Presentation;

public static class RarityIcons
{
    public static Sprite? Of(this ViewConfig.RarityIcon[] icons, RarityTypes? rarity) => Array.Find(icons, icon => icon.Rarity == rarity)?.Icon;
}
