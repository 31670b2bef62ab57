using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Game.Production.Concerts.Venue;

/// <summary>A tap right on the beat: the lights flare and the whole stage feels it.</summary>
public sealed class CriticalTapView(Image flare, Particles stars) : Component
{
    private const float Brightness = 0.45f;

    private Tween? _blow;

    [Inject]
    public void Construct(SignalBus signals) =>
        Life.Add(signals.GetStream<ConcertSignals.ScreenTapDone>().Where(tap => tap.Critical).Subscribe(_ => Strike()));

    private void Strike()
    {
        _blow?.Complete();
        stars.Play();
        flare.Color = flare.Color.WithAlpha(Brightness);
        _blow = Tweens.Sequence()
            .Append(flare.FadeTo(0, 0.35f))
            .Join(Node.PunchScale(new Vector3(0.035f, 0.035f, 0), 0.3f, vibrato: 3))
            .For(Node);
    }
}
