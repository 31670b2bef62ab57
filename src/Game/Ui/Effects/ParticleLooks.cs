/*
 * Holds the shared particle settings that effect templates use as they are or adjust with a with
 * expression. Static members are set from top to bottom, so the colors, Gravity and each look that
 * others copy must stay above their users; moved below, they would still be unset when read. A
 * derived look takes over whatever it doesn't override, so a change to Confetti, Sparkles,
 * Banknotes or Ring also reaches the looks built on it.
 */
using System.Numerics;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Geometry;

namespace Korvalith.Game.Ui.Effects;

/// <summary>The particles of the whole game.</summary>
public static class ParticleLooks
{
    /// <summary>
    /// Negative Y points down. Looks scale it to seem heavier or lighter: Banknotes use 1.2 and get
    /// -1800, CashRain uses 0.8 and gets -1200.
    /// </summary>
    private static readonly Vector2 Gravity = new(0, -1500);

    /// <summary>
    /// Copying with a with expression keeps the same array, so the three confetti looks share these
    /// colors.
    /// </summary>
    private static readonly Color[] Party = [Palette.Gold, Palette.Coral, Palette.Teal, Palette.Sky, Palette.Lime, Color.Hex("B45CFF"), Color.White];

    private static readonly Color Lilac = Color.Hex("CFA6FF");

    /// <summary>
    /// A full circle in degrees, for pieces that may start at any tilt.
    /// </summary>
    private static readonly (float, float) AnyAngle = (0, 360);

    /// <summary>Paper that shoots up and sails down.</summary>
    public static ParticleLook Confetti { get; } = new()
    {
        Pictures = [Art.Find("ui/confetti_1"), Art.Find("ui/confetti_2")],
        Colors = Party,
        Burst = 90,
        Life = (1.5f, 2.6f),
        Size = (24, 44),
        Speed = (700, 2900),
        Direction = (45, 135),
        Pull = Gravity,
        Drag = 2.4f,
        Sway = 18,
        Angle = AnyAngle,
        Spin = (-260, 260),
        Tumble = (0.8f, 2.4f),
        FadeOut = 0.15f,
    };

    /// <summary>Paper that sails down from above the screen.</summary>
    public static ParticleLook FallingConfetti { get; } = Confetti with
    {
        Burst = 0,
        Rate = 70,
        Duration = 2,
        Life = (2.6f, 3.4f),
        Area = new Vector2(1200, 100),
        Speed = (100, 500),
        Direction = (250, 290),
        Pull = Gravity * 1.4f,
        Sway = 40,
    };

    /// <summary>A whole screen of paper that falls with its node.</summary>
    public static ParticleLook ConfettiSheet { get; } = Confetti with
    {
        Burst = 260,
        Life = (4, 4),
        Area = new Vector2(1200, 2000),
        Speed = (0, 120),
        Pull = Vector2.Zero,
        Drag = 0,
        Sway = 50,
        SwellIn = 0.05f,
    };

    /// <summary>
    /// Equal ends in Life and Size leave nothing to chance, so each glow is alike. FXSparkView
    /// shrinks it to 220 for its smaller place.
    /// </summary>
    public static ParticleLook Glow { get; } = new()
    {
        Pictures = [Art.Find("ui/glow")],
        Burst = 1,
        Life = (0.5f, 0.5f),
        Size = (420, 420),
        SwellIn = 0.3f,
        FadeOut = 0.7f,
    };

    /// <summary>Beams that turn slowly behind a triumph.</summary>
    public static ParticleLook Rays { get; } = new()
    {
        Pictures = [Art.Find("ui/rays")],
        Burst = 1,
        Life = (4.5f, 4.5f),
        Size = (1500, 1500),
        Spin = (14, 14),
        SwellIn = 0.12f,
        FadeIn = 0.05f,
        FadeOut = 0.08f,
    };

    /// <summary>A ring that opens around a touch.</summary>
    public static ParticleLook Ring { get; } = new()
    {
        Pictures = [Art.Find("effects/ring")],
        Colors = [Palette.Gold],
        Burst = 1,
        Life = (0.4f, 0.4f),
        Size = (70, 70),
        Growth = 3.4f,
        FadeOut = 0.8f,
    };

    /// <summary>
    /// Gives out 14 at once. A copy that sets only Rate adds to this burst: FXSparkView's 9 a
    /// second over 2.2 seconds bring about 20 more. Trail therefore sets Burst to 0.
    /// </summary>
    public static ParticleLook Sparkles { get; } = new()
    {
        Pictures = [Art.Find("ui/sparkle")],
        Colors = [Color.White, Palette.Gold, Color.Hex("FFE9A8")],
        Burst = 14,
        Life = (0.4f, 0.9f),
        Size = (24, 64),
        Speed = (150, 620),
        Distance = 30,
        Drag = 3,
        Spin = (-120, 120),
        SwellIn = 0.3f,
        FadeOut = 0.5f,
    };

    /// <summary>What a flying icon leaves behind.</summary>
    public static ParticleLook Trail { get; } = Sparkles with
    {
        Burst = 0,
        Rate = 45,
        Duration = 0.95f,
        Life = (0.25f, 0.5f),
        Size = (16, 40),
        Speed = (0, 60),
        Distance = 0,
        Area = new Vector2(40),
    };

    /// <summary>
    /// FacesFlight turns each streak along its way, so Angle and Spin are left out.
    /// </summary>
    public static ParticleLook Streaks { get; } = new()
    {
        Pictures = [Art.Find("effects/streak")],
        Colors = [Palette.Gold, Color.White],
        Burst = 16,
        Life = (0.25f, 0.5f),
        Size = (50, 110),
        Speed = (500, 1100),
        Distance = 60,
        Drag = 3,
        FacesFlight = true,
        Growth = 0.4f,
    };

    /// <summary>Gold stars that hop out and drop.</summary>
    public static ParticleLook Stars { get; } = new()
    {
        Pictures = [Art.Find("ui/star_full")],
        Burst = 12,
        Life = (0.6f, 1),
        Size = (44, 84),
        Speed = (500, 1050),
        Direction = (20, 160),
        Pull = Gravity * 1.3f,
        Drag = 0.8f,
        Angle = (-20, 20),
        Spin = (-240, 240),
        SwellIn = 0.15f,
    };

    /// <summary>
    /// Directions are in degrees with 90 pointing up, so 40 to 140 is a fan of 50 to either side.
    /// Unlike Stars, these set no Pull, and Drag alone is given to slow them.
    /// </summary>
    public static ParticleLook BlueStars { get; } = new()
    {
        Pictures = [Art.Find("effects/star")],
        Colors = [Palette.Sky, Color.Hex("9AD0FF"), Color.White],
        Burst = 14,
        Life = (0.5f, 1),
        Size = (28, 66),
        Speed = (250, 700),
        Direction = (40, 140),
        Drag = 1.8f,
        Angle = AnyAngle,
        Spin = (-200, 200),
        SwellIn = 0.2f,
        FadeOut = 0.5f,
    };

    /// <summary>
    /// A small burst, as FXConcertTapView plays it for each tap. The longest life, 0.85 seconds,
    /// has to stay within that view's 0.9.
    /// </summary>
    public static ParticleLook Notes { get; } = new()
    {
        Pictures = [Art.Find("ui/note_particle")],
        Colors = [Color.White, Palette.Gold, Palette.Teal, Palette.Coral, Palette.Sky],
        Burst = 3,
        Life = (0.5f, 0.85f),
        Size = (42, 64),
        Speed = (260, 520),
        Direction = (40, 140),
        Distance = 40,
        Drag = 1.4f,
        Sway = 24,
        Angle = (-18, 18),
        SwellIn = 0.25f,
        FadeOut = 0.4f,
    };

    /// <summary>
    /// The base of Coins and CashRain. Coins keep its Life, Direction, Pull and Drag, while
    /// CashRain keeps only Angle, Spin, Tumble and FadeOut, so check both after a change here.
    /// </summary>
    public static ParticleLook Banknotes { get; } = new()
    {
        Pictures = [Art.Of(CurrencyType.Cash)],
        Burst = 4,
        Life = (0.7f, 1.1f),
        Size = (52, 76),
        Speed = (700, 1150),
        Direction = (55, 125),
        Pull = Gravity * 1.2f,
        Drag = 1.2f,
        Angle = (-40, 40),
        Spin = (-200, 200),
        Tumble = (0.3f, 0.9f),
        SwellIn = 0.12f,
        FadeOut = 0.2f,
    };

    /// <summary>
    /// The life of up to 1.1 seconds comes from Banknotes and has to fit into the 1.4 of
    /// FXSpinWinView.
    /// </summary>
    public static ParticleLook Coins { get; } = Banknotes with
    {
        Pictures = [Art.Of(CurrencyType.Hard)],
        Burst = 14,
        Size = (44, 72),
        Speed = (700, 1500),
        Tumble = (0.8f, 1.6f),
    };

    /// <summary>
    /// Cash is listed twice, so an even pick gives two notes for each coin. Burst is cleared
    /// because the money comes at a steady rate, about 54 pieces in 1.6 seconds. The directions lie
    /// within 5 degrees of 270, straight down.
    /// </summary>
    public static ParticleLook CashRain { get; } = Banknotes with
    {
        Pictures = [Art.Of(CurrencyType.Cash), Art.Of(CurrencyType.Cash), Art.Of(CurrencyType.Hard)],
        Burst = 0,
        Rate = 34,
        Duration = 1.6f,
        Life = (2.2f, 2.2f),
        Size = (64, 120),
        Area = new Vector2(1050, 260),
        Speed = (600, 1100),
        Direction = (265, 275),
        Pull = Gravity * 0.8f,
        Drag = 0.6f,
        Sway = 30,
        SwellIn = 0,
    };

    /// <summary>Puffs that roll out around something that lands.</summary>
    public static ParticleLook Smoke { get; } = new()
    {
        Pictures = [Art.Find("effects/cloud")],
        Burst = 16,
        Life = (0.5f, 0.95f),
        Size = (130, 260),
        Speed = (250, 800),
        Distance = 60,
        Drag = 3.6f,
        Pull = new Vector2(0, 160),
        Angle = (-25, 25),
        Spin = (-50, 50),
        SwellIn = 0.25f,
        Growth = 0.7f,
        FadeOut = 0.45f,
    };

    /// <summary>
    /// The crowns stay within 25 degrees of straight up, so the three rise close together rather
    /// than scatter.
    /// </summary>
    public static ParticleLook Crowns { get; } = new()
    {
        Pictures = [Art.Of(CurrencyType.Prestige)],
        Burst = 3,
        Life = (0.8f, 1),
        Size = (64, 92),
        Speed = (280, 520),
        Direction = (65, 115),
        Drag = 1,
        Sway = 14,
        Angle = (-14, 14),
        SwellIn = 0.25f,
        FadeOut = 0.35f,
    };

    /// <summary>
    /// One ring at once, then 8 a second for 0.3 seconds, which comes to about two more. They
    /// outlive a plain Ring by 0.2 seconds and open wider, 4.5 against 3.4.
    /// </summary>
    public static ParticleLook LilacRings { get; } = Ring with { Colors = [Lilac, Palette.Teal], Burst = 1, Rate = 8, Duration = 0.3f, Life = (0.6f, 0.6f), Growth = 4.5f };

    /// <summary>
    /// Only the colors and the burst differ from Sparkles; speed, life and size follow it.
    /// </summary>
    public static ParticleLook LilacSparkles { get; } = Sparkles with { Colors = [Lilac, Color.White, Palette.Teal], Burst = 12 };

    /// <summary>Blinds for a moment.</summary>
    public static ParticleLook Flash { get; } = new() { Pictures = [null], Burst = 1, Life = (0.45f, 0.45f), Size = (3200, 3200), FadeIn = 0.1f, FadeOut = 0.9f };
}
