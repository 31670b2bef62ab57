/*
 * Draws evenly spread floats: Between(2, 6) gives 3 when 0.25 is drawn.
 */
namespace Korvalith.Game.Ui.Effects;

internal static class Chance
{
    public static float Between(float least, float most) => least + ((most - least) * Random.Shared.NextSingle());

    public static float Around(float middle, float range) => Between(middle - range, middle + range);
}
