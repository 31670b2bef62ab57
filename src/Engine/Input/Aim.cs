using System.Numerics;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Input;

/// <summary>
/// Tells a press that is meant for what it hits from one of a finger that was busy with what lay there before. Who moves on, or moves what
/// lies under the finger, takes aim anew.
/// </summary>
internal sealed class Aim
{
    private const float TimeToSee = 1.5f;
    private const float TimeToRest = 0.7f;

    private Node? _under;
    private bool _hasSlipped;
    private float _sinceSlip;
    private float _sincePress;

    /// <summary>Where the finger is busy.</summary>
    public Vector2? Place { get; private set; }

    public void Follow(Node? under, float seconds)
    {
        _sincePress += seconds;
        _sinceSlip += seconds;
        if (under != _under)
        {
            (_under, _hasSlipped, _sinceSlip) = (under, true, 0);
        }
    }

    /// <returns>Whether the press is meant for what it hits.</returns>
    public bool Press(Vector2 place, Node? under)
    {
        var isMeant = Place is null || !_hasSlipped || (_sinceSlip >= TimeToSee && _sincePress >= TimeToRest);
        (Place, _under, _hasSlipped, _sincePress) = (place, under, !isMeant, 0);
        return isMeant;
    }

    public void Forget() => Place = null;
}
