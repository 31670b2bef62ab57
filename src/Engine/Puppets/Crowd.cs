using System.Numerics;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Puppets;

/// <summary>Rows of figures seen from behind, the nearer the larger, who move to one beat without being copies of each other.</summary>
public sealed class Crowd : Component
{
    private const float RowStep = 170;
    private const float Growth = 1.2f;

    private readonly List<Puppet> _fans = [];

    public required PuppetData Data { get; init; }

    /// <summary>How many stand in each row, the farthest first.</summary>
    public IReadOnlyList<int> Rows { get; init; } = [9, 7, 5];

    public float Width { get; init; } = 1125;

    /// <summary>The light from the stage on their edges.</summary>
    public Color Light { get; init; } = Color.White;

    public float TimeScale
    {
        get;
        set
        {
            field = value;
            _fans.ForEach(fan => fan.TimeScale = value);
        }
    } = 1;

    public void Play(string animation)
    {
        for (var i = 0; i < _fans.Count; i++)
        {
            if (_fans[i].Play(animation, loops: true) is { } entry)
            {
                // Every other one starts half way, so that the raised hands are spread; the rest is how late each feels the beat.
                entry.Time = (i % 2 * entry.Duration / 2) + Vary(i, 0.12f);
            }
        }
    }

    protected override void OnCreated()
    {
        var skins = Data.Skins.Keys.ToList();
        var scale = 0.52f;
        for (var row = 0; row < Rows.Count; row++, scale *= Growth)
        {
            for (var place = 0; place < Rows[row]; place++)
            {
                Add(skins[((row * 5) + (place * 3)) % skins.Count], row, place, scale);
            }
        }

        Play("Idle Dance");
    }

    private static float Vary(int number, float most) => number * 0.618f % 1 * most;

    private void Add(string skin, int row, int place, float scale)
    {
        var fan = new Puppet { Data = Data, Color = Light, Raycast = false, TimeScale = TimeScale };
        var x = ((place + 0.5f) / Rows[row] * Width) - (Width / 2) + Vary(_fans.Count, 40);
        var y = -(row * RowStep) - Vary(_fans.Count, 50);
        Node.Children.Add(new Node(skin) { LocalPosition = new Vector3(x, y, 0), LocalScale = new Vector3(scale), Components = { fan } });
        fan.SetSkin(skin);
        _fans.Add(fan);
    }
}
