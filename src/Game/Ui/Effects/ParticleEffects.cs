/*
 * Defines the effects that consist of particles alone. Each class names its FXType, and its
 * Template pairs a new view with looks from ParticleLooks, mostly through Show. Where a Duration
 * is given, it covers the longest life among the looks used, so the two have to be changed
 * together.
 */
using Korvalith.Engine.Effects;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Effects;

public sealed class FXConfettiView : BaseParticleEffect
{
    public override FXType Type => FXType.FXConfetti;

    /// <summary>
    /// The 2.6 seconds match the longest life in Confetti; Streaks are gone after 0.5.
    /// </summary>
    [Template(EffectsPool.Folder)]
    private static Node Template() => Show(new FXConfettiView { Duration = 2.6f }, ParticleLooks.Streaks, ParticleLooks.Confetti);
}

/// <summary>A prize of the wheel of fortune.</summary>
public sealed class FXSpinWinView : BaseParticleEffect
{
    public override FXType Type => FXType.FXSpinWin;

    /// <summary>
    /// Coins live longest here, up to 1.1 seconds, which leaves 0.3 to spare.
    /// </summary>
    [Template(EffectsPool.Folder)]
    private static Node Template() =>
        Show(new FXSpinWinView { Duration = 1.4f }, ParticleLooks.Glow, ParticleLooks.Streaks, ParticleLooks.Coins, ParticleLooks.Stars);
}

public sealed class FXWhiteFlashView : BaseParticleEffect
{
    public override FXType Type => FXType.FXWhiteFlash;

    /// <summary>
    /// The flash itself lives 0.45 seconds, just under this Duration.
    /// </summary>
    [Template(EffectsPool.Folder)]
    private static Node Template() => Show(new FXWhiteFlashView { Duration = 0.5f }, ParticleLooks.Flash);
}

/// <summary>Stars that leap off a button.</summary>
public sealed class FXStarsButtonView : BaseParticleEffect
{
    public override FXType Type => FXType.FXStarsButton;

    /// <summary>
    /// Sets no Duration and so keeps the one it inherits; the stars live up to a second.
    /// </summary>
    [Template(EffectsPool.Folder)]
    private static Node Template() => Show(new FXStarsButtonView(), ParticleLooks.Glow, ParticleLooks.Stars, ParticleLooks.Sparkles);
}

/// <summary>Every tap on a song or a concert.</summary>
public sealed class FXConcertTapView : BaseParticleEffect
{
    public override FXType Type => FXType.FXConcertTap;

    /// <summary>
    /// Sparkles live longest, up to 0.9 seconds, and set the Duration. Their burst is cut from 14
    /// to 5, since taps can follow each other quickly and their particles add up.
    /// </summary>
    [Template(EffectsPool.Folder)]
    private static Node Template() =>
        Show(new FXConcertTapView { Duration = 0.9f }, ParticleLooks.Ring, ParticleLooks.Notes, ParticleLooks.Sparkles with { Burst = 5 });
}

/// <summary>The dust of a building that lands.</summary>
public sealed class FXCloudView : BaseParticleEffect
{
    public override FXType Type => FXType.FXCloud;

    [Template(EffectsPool.Folder)]
    private static Node Template() => Show(new FXCloudView(), ParticleLooks.Smoke, ParticleLooks.Sparkles);
}

public sealed class FXAbilitiBlueStarView : BaseParticleEffect
{
    public override FXType Type => FXType.FXAbilitiBlueStar;

    [Template(EffectsPool.Folder)]
    private static Node Template() => Show(new FXAbilitiBlueStarView(), ParticleLooks.BlueStars);
}

public sealed class FXAbilitiSomeMoneyView : BaseParticleEffect
{
    public override FXType Type => FXType.FXAbilitiSomeMoney;

    /// <summary>
    /// Leaves a tenth of a second after the longest life of a banknote, 1.1.
    /// </summary>
    [Template(EffectsPool.Folder)]
    private static Node Template() => Show(new FXAbilitiSomeMoneyView { Duration = 1.2f }, ParticleLooks.Banknotes);
}

public sealed class FXAbilitiCircleView : BaseParticleEffect
{
    public override FXType Type => FXType.FXAbilitiCircle;

    /// <summary>
    /// Rings go on appearing for 0.3 seconds and live 0.6, so the last is gone at about 0.9.
    /// </summary>
    [Template(EffectsPool.Folder)]
    private static Node Template() => Show(new FXAbilitiCircleView(), ParticleLooks.LilacRings, ParticleLooks.LilacSparkles);
}

/// <summary>Money falls over the whole screen.</summary>
public sealed class FXCashRainView : BaseParticleEffect
{
    public override FXType Type => FXType.FXCashRain;

    /// <summary>
    /// Built by hand because the emitter needs its own node at the top edge of a screen-wide one,
    /// where Show is given only looks. Money appears for 1.6 seconds and lives 2.2, which makes the
    /// 3.8 of the Duration.
    /// </summary>
    [Template(EffectsPool.Folder)]
    private static Node Template() => new Node("Rain").Fill()
        .Holding(new Node("Sky").Sized(0, 0).Top(-160).With(new Particles(ParticleLooks.CashRain)))
        .With(new FXCashRainView { Duration = 3.8f });
}

public sealed class FXPrestigeIconView : BaseParticleEffect
{
    public override FXType Type => FXType.FXPrestigeIcon;

    /// <summary>
    /// The sparkles are cut from 14 to 6 so that they don't drown the three crowns.
    /// </summary>
    [Template(EffectsPool.Folder)]
    private static Node Template() => Show(new FXPrestigeIconView(), ParticleLooks.Crowns, ParticleLooks.Sparkles with { Burst = 6 });
}
