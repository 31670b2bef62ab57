using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Engine.Puppets;

/// <summary>A jointed figure that plays animations and changes its clothes.</summary>
public sealed class Puppet : Graphic, IUpdated
{
    private readonly Subject<string> _events = new();
    private readonly Queue<TrackEntry> _queue = new();
    private readonly Dictionary<string, (AttachmentData Data, Sprite? Sprite)> _shown = [];
    private Bone[] _bones = [];
    private float[] _opacity = [];
    private TrackEntry? _current;
    private TrackEntry? _last;
    private float _mixed;
    private Skin _skin = new("default");

    public required PuppetData Data
    {
        get;
        set
        {
            field = value;
            Rebuild();
        }
    }

    public float TimeScale { get; set; } = 1;

    /// <summary>How long a new animation takes to replace the one before.</summary>
    public float MixTime { get; set; } = 0.15f;

    public TrackEntry? Current => _current;

    /// <summary>The names of the events that animations pass.</summary>
    public Observable<string> Events => _events;

    /// <summary>What went wrong with a name that the puppet doesn't know; it plays on.</summary>
    public Action<string> Warn { get; set; } = _ => { };

    /// <summary>Seconds of an animation, 0 for an unknown one.</summary>
    public float DurationOf(string animation) => Data.Animations.GetValueOrDefault(animation)?.Duration ?? 0;

    public TrackEntry? Play(string animation, bool loops)
    {
        _queue.Clear();
        if (Entry(animation, loops) is { } entry)
        {
            Switch(entry);
        }

        return _current;
    }

    /// <summary>Follows when the running animation has ended.</summary>
    public TrackEntry? Enqueue(string animation, bool loops)
    {
        if (_current is null)
        {
            return Play(animation, loops);
        }

        var entry = Entry(animation, loops);
        if (entry is not null)
        {
            _queue.Enqueue(entry);
        }

        return entry;
    }

    /// <summary>Back to the rest pose.</summary>
    public void Stop()
    {
        _queue.Clear();
        _current = _last = null;
        Pose();
    }

    /// <summary>Wears the named skins, later ones over earlier ones.</summary>
    public void SetSkin(params ReadOnlySpan<string> names)
    {
        var skin = new Skin(string.Join('+', names!));
        foreach (var name in names)
        {
            if (Data.Skins.TryGetValue(name, out var attachments))
            {
                skin.Add(attachments);
            }
            else
            {
                Warn($"Puppet {Node?.Name} has no skin \"{name}\"");
            }
        }

        Wear(skin);
    }

    public void Wear(Skin skin)
    {
        _skin = skin;
        _shown.Clear();
    }

    public Bone? FindBone(string name) => Array.Find(_bones, bone => bone.Name == name);

    public void Update(float seconds)
    {
        if (_current is null)
        {
            return;
        }

        var step = seconds * TimeScale;
        _mixed += step;
        if (_last is not null)
        {
            _last.Time += step * _last.TimeScale;
        }

        var before = _current.Time;
        _current.Time += step * _current.TimeScale;
        Report(_current, before);
        if (_current.IsComplete && _queue.TryDequeue(out var next))
        {
            Switch(next);
        }

        Pose();
    }

    public override void Paint(IPainter painter, float opacity)
    {
        for (var i = 0; i < Data.Slots.Count; i++)
        {
            var slot = Data.Slots[i];
            if (Shown(slot.Name) is not { Sprite: { } sprite, Data: { } attachment })
            {
                continue;
            }

            var size = attachment.Width > 0 ? new Vector2(attachment.Width, attachment.Height) : sprite.Size;
            var place = Matrix3x2.CreateRotation(attachment.Angle * MathF.PI / 180);
            place.Translation = new Vector2(attachment.X, attachment.Y);
            var toWorld = new Matrix4x4(place * BoneOf(slot).ToPuppet) * Node.ToWorldMatrix;
            painter.Quad(sprite, new Rect(-size / 2, size), new Rect(0, 0, 1, 1), toWorld, Color.WithAlpha(Color.A * opacity * _opacity[i]), Look);
        }
    }

    protected override void OnDestroyed() => _events.Dispose();

    private void Rebuild()
    {
        _bones = new Bone[Data.Bones.Count];
        for (var i = 0; i < _bones.Length; i++)
        {
            _bones[i] = new Bone(Data.Bones[i], Data.Bones[i].Parent is { } parent ? Array.Find(_bones, bone => bone?.Name == parent) : null);
        }

        _opacity = new float[Data.Slots.Count];
        _current = _last = null;
        if (Data.Skins.TryGetValue("default", out var attachments))
        {
            var skin = new Skin("default");
            skin.Add(attachments);
            Wear(skin);
        }

        Pose();
    }

    private TrackEntry? Entry(string animation, bool loops)
    {
        if (Data.Animations.TryGetValue(animation, out var data))
        {
            return new TrackEntry(animation, data, loops);
        }

        Warn($"Puppet {Node?.Name} has no animation \"{animation}\"");
        return null;
    }

    private void Switch(TrackEntry next)
    {
        _last = _current;
        _current = next;
        _mixed = 0;
        Pose();
    }

    private void Report(TrackEntry entry, float before)
    {
        foreach (var passed in entry.Data.Events)
        {
            var loop = entry.Loops && entry.Duration > 0 ? MathF.Floor((entry.Time - passed.Time) / entry.Duration) : 0;
            var moment = passed.Time + (Math.Max(0, loop) * entry.Duration);
            if (moment <= entry.Time && (moment > before || (moment == 0 && before == 0)))
            {
                _events.OnNext(passed.Name);
            }
        }
    }

    private void Pose()
    {
        var share = _last is null || MixTime <= 0 ? 1 : Math.Min(1, _mixed / MixTime);
        foreach (var bone in _bones)
        {
            var (turn, move, scale) = Read(_current, bone.Name);
            if (share < 1)
            {
                var old = Read(_last, bone.Name);
                (turn, move, scale) = (old.Turn + ((turn - old.Turn) * share), Vector2.Lerp(old.Move, move, share), Vector2.Lerp(old.Scale, scale, share));
            }

            bone.Pose(turn, move, scale);
        }

        for (var i = 0; i < _opacity.Length; i++)
        {
            _opacity[i] = _current is not null && _current.Data.Opacity.TryGetValue(Data.Slots[i].Name, out var keys) ? Keys.At(keys, _current.Moment, Vector2.One).X : 1;
        }
    }

    private static (float Turn, Vector2 Move, Vector2 Scale) Read(TrackEntry? entry, string bone)
    {
        if (entry is null || !entry.Data.Bones.TryGetValue(bone, out var track))
        {
            return (0, Vector2.Zero, Vector2.One);
        }

        var moment = entry.Moment;
        return (Keys.At(track.Turn, moment, Vector2.Zero).X, Keys.At(track.Move, moment, Vector2.Zero), Keys.At(track.Scale, moment, Vector2.One));
    }

    private Bone BoneOf(SlotData slot) => Array.Find(_bones, bone => bone.Name == slot.Bone)!;

    private (AttachmentData? Data, Sprite? Sprite) Shown(string slot)
    {
        if (!_shown.TryGetValue(slot, out var shown))
        {
            var data = _skin.Find(slot);
            shown = (data!, data is null ? null : Stage.Sprites.Find(data.Sprite));
            _shown[slot] = shown;
        }

        return shown;
    }
}
