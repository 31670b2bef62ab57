using System.Numerics;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Icons;

/// <summary>Wiggles now and then so that it isn't overlooked.</summary>
/// <param name="delay">Seconds from one wiggle to the next.</param>
public abstract class WigglingIconView(float delay) : Component, IUpdated
{
    private const float Time = 1;
    private const float Angle = 15;

    private Tween? _move;
    private float _waited;

    public void Update(float seconds)
    {
        _waited += seconds;
        if (_waited >= delay)
        {
            _waited -= delay;
            (_move ??= Node.PunchRotation(new Vector3(0, 0, Angle), Time, vibrato: 5).Keep()).Restart();
        }
    }
}

/// <summary>The check mark of something that is done.</summary>
public sealed class IconCheckView() : WigglingIconView(2.75f);

/// <summary>The badge of something new.</summary>
public sealed class IconNotificationView() : WigglingIconView(5);
