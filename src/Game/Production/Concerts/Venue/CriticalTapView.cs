using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Game.Production.Concerts.Venue;

/// <summary>A tap right on the beat: the lights glow and the whole stage feels it.</summary>
public sealed class CriticalTapView(Image flare, Particles stars) : Component
{
    // Fast fingers strike several times a second, and no eye should meet a strobe: the light only breathes, the stars and the stage do the rest.
    private const float Brightness = 0.12f;

    private Tween? _glow;
    private Tween? _blow;

    [Inject]
    public void Construct(SignalBus signals) =>
        Life.Add(signals.GetStream<ConcertSignals.ScreenTapDone>().Where(tap => tap.Critical).Subscribe(_ => Strike()));

    private void Strike()
    {
        stars.Play();
        _glow?.Kill();
        _glow = Tweens.Sequence().Append(flare.FadeTo(Brightness, 0.1f)).Append(flare.FadeTo(0, 0.5f)).For(Node);
        _blow?.Complete();
        _blow = Node.PunchScale(new Vector3(0.035f, 0.035f, 0), 0.3f, vibrato: 3);
    }
}
