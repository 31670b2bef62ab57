using System.Numerics;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;

namespace Korvalith.Engine.Input;

/// <summary>
/// Tells a press that is meant for what it hits from one of a finger that was busy with what lay there before. Who moves on, or moves what
/// lies under the finger, takes aim anew. Only within a list he may already have been on his way to another row: what has come to its
/// place there since he last touched the list has to be seen first, too.
/// </summary>
internal sealed class Aim
{
    private const double TimeToSee = 1.5;
    private const double TimeToRest = 0.7;

    private Node? _under;
    private bool _hasSlipped;
    private double _slippedAt;
    private double _pressedAt = double.NegativeInfinity;
    private ScrollView? _list;
    private double _listTouchedAt;

    /// <summary>Where the finger is busy.</summary>
    public Vector2? Place { get; private set; }

    /// <summary>For how many seconds before the latest press the finger had rested, and what it hit had been there.</summary>
    public double Rest { get; private set; }

    public void Follow(Node? under, double now)
    {
        if (under != _under)
        {
            (_under, _hasSlipped, _slippedAt) = (under, true, now);
        }
    }

    /// <returns>Whether the press is meant for what it hits.</returns>
    public bool Press(Vector2 place, Node? under, double now)
    {
        var cameAt = under?.CameAt ?? 0;
        var list = under?.GetInParents<ScrollView>();
        if (list is not null && list == _list && cameAt > _listTouchedAt)
        {
            (_hasSlipped, _slippedAt) = (true, Math.Max(_slippedAt, cameAt));
        }

        Rest = now - Math.Max(_pressedAt, cameAt);
        var isMeant = !_hasSlipped || (now - _slippedAt >= TimeToSee && now - _pressedAt >= TimeToRest);
        (Place, _under, _hasSlipped, _pressedAt) = (place, under, !isMeant, now);

        // A tap between the rows, or one that went astray, changes nothing about where the finger was going.
        if (isMeant && under is not null)
        {
            (_list, _listTouchedAt) = (list, now);
        }

        return isMeant;
    }

    public void Forget() => (Place, _hasSlipped) = (null, false);
}
