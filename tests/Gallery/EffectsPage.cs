/*
 * Plays twelve particle effects side by side and restarts them all every 0.7 seconds, each under
 * its own name. Build takes the signal bus from a freshly composed game, writes the captions into
 * a phone node, then lets a timer send each effect through Run. PlaceOf ties a caption to its
 * effect, as both ask it with the same index.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Effects;
using R3;

namespace Korvalith.Gallery;

/// <summary>All bursts of particles, again and again.</summary>
internal sealed class EffectsPage : IGalleryPage
{
    private static readonly FXType[] Shown =
    [
        FXType.FXConfetti, FXType.FXSpinWin, FXType.FXStarsButton, FXType.FXConcertTap, FXType.FXCloud, FXType.FXAbilitiBlueStar,
        FXType.FXAbilitiSomeMoney, FXType.FXAbilitiCircle, FXType.FXPrestigeIcon, FXType.FXAutoCollect, FXType.FXCurrencyPopup, FXType.FXFlyingBuilding,
    ];

    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.7);

    public string Name => "effects";

    public void Build(Stage stage)
    {
        var signals = KitStage.Show(stage).Resolve<SignalBus>();
        var phone = KitStage.Phone(stage);
        for (var i = 0; i < Shown.Length; i++)
        {
            var place = PlaceOf(i);
            phone.Children.Add(Kit.Value(TextLook.NoteOnDark.Sized(30), Shown[i].ToString()).Center(place.X, place.Y - 200));
        }

        // Interval alone would stay silent for the first 0.7 seconds; the prepended value starts a
        // round at once.
        Observable.Interval(Pause).Prepend(Unit.Default).Subscribe(_ =>
        {
            for (var i = 0; i < Shown.Length; i++)
            {
                Run(signals, Shown[i], phone, phone.ToWorld(PlaceOf(i)));
            }
        });
    }

    /// <summary>
    /// Three columns, four rows, by integer division: index 0 gives (-360, 800), index 11 gives
    /// (360, 800 - 3 * 560 = -880).
    /// </summary>
    private static Vector3 PlaceOf(int index) => new(((index % 3) - 1) * 360, 800 - (index / 3 * 560), 0);

    /// <summary>
    /// These two effects have signals of their own with further arguments; the rest share
    /// RunEffect.
    /// </summary>
    private static void Run(SignalBus signals, FXType type, Node root, Vector3 place)
    {
        switch (type)
        {
            case FXType.FXCurrencyPopup:
                signals.RunEffectIconCurrencyMove(place, 1);
                break;
            case FXType.FXFlyingBuilding:
                signals.RunEffectBuildingPurchased(place, root, 2.5f);
                break;
            default:
                signals.RunEffect(type, FXLayer.Screen, place);
                break;
        }
    }
}
