using Korvalith.Engine;

namespace Korvalith.Game.Events.Wheel;

/// <summary>
/// Where things are on the wheel: eight sectors, clockwise from the top, each with three bulbs. Turned against the clock by an angle,
/// the wheel shows the sector at that angle under the pointer.
/// </summary>
internal static class WheelFace
{
    public const int Sectors = 8;
    public const int BulbsPerSector = 3;
    public const int Bulbs = Sectors * BulbsPerSector;
    public const float SectorAngle = 360f / Sectors;

    public static readonly int[] GreenBulbs = [9, 10, 11];

    public static int KindOf(int sector) => GameDataHelper.CalculateTypeMediaReward(sector % Sectors, GreenBulbs);

    /// <summary>By how much a sector multiplies the income.</summary>
    public static int ValueOf(int sector) => 2 + KindOf(sector);

    public static int SectorAt(float angle) => (int)MathF.Floor((Wrapped(angle) + (SectorAngle / 2)) / SectorAngle) % Sectors;

    /// <summary>One of the angles at which the wheel shows a boost of that value; 0 for a boost that isn't on it.</summary>
    public static float DrawLandingAngle(int bonusValue)
    {
        int[] sectors = [.. Enumerable.Range(0, Sectors).Where(sector => ValueOf(sector) == bonusValue)];
        return sectors.Length == 0 ? 0 : sectors[SharedRandom.Range(0, sectors.Length)] * SectorAngle;
    }

    public static float Wrapped(float angle) => angle - (360 * MathF.Floor(angle / 360));
}
