/*
 * Plays animations on a tree of bones and paints the pictures that hang on them. Setting `Data`
 * builds the bones, limbs and slots; `Play` and `Enqueue` choose the running entry, and `Update`
 * moves its time on and reports events. The costly work waits: `Update` and the skin methods only
 * clear `_isPosed` and `_isDressed`, and `Paint` or `FindBone` catches up. Arrays for slots and
 * bones share the index of their place in `Data`, as does `Motion`.
 */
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
    private Bone[] _bones = [];
    /// <summary>
    /// Stands at the index of the lower bone, null for bones that end no limb.
    /// </summary>
    private Limb?[] _limbs = [];
    private Bone[] _slotBones = [];
    private Dressed?[] _shown = [];
    private int[] _order = [];
    private float[] _opacity = [];
    private TrackEntry? _current;
    /// <summary>
    /// The animation being replaced; it keeps running so that it moves while it fades.
    /// </summary>
    private TrackEntry? _last;
    /// <summary>
    /// Time since the last switch, scaled by the puppet's `TimeScale` but not by the entry's.
    /// </summary>
    private float _mixed;
    private Skin _skin = new("default");
    private bool _isDressed;
    private bool _isPosed;

    public required PuppetData Data
    {
        get;
        set
        {
            field = value;
            Rebuild();
        }
    }

    public override Rect Bounds => Data.Area;

    public float TimeScale { get; set; } = 1;

    /// <summary>How long a new animation takes to replace the one before.</summary>
    public float MixTime { get; set; } = 0.15f;

    public TrackEntry? Current => _current;

    /// <summary>The names of all that it wears, joined by a plus.</summary>
    public string SkinName => _skin.Name;

    /// <summary>The names of the events that animations pass.</summary>
    public Observable<string> Events => _events;

    /// <summary>What went wrong with a name that the puppet doesn't know; it plays on.</summary>
    public Action<string> Warn { get; set; } = _ => { };

    /// <summary>Seconds of an animation, 0 for an unknown one.</summary>
    public float DurationOf(string animation) => Data.Animations.GetValueOrDefault(animation)?.Duration ?? 0;

    /// <summary>
    /// Drops what was queued. An unknown name leaves the running animation alone, and that entry is
    /// what comes back.
    /// </summary>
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
        // With nothing running, no end would ever come to start a queued entry.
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
        // Needed here, since `Update` returns early without a current entry and wouldn't ask for a
        // new pose.
        _isPosed = false;
    }

    /// <summary>Wears the named skins, later ones over earlier ones.</summary>
    public void SetSkin(params ReadOnlySpan<string> names)
    {
        // Starts empty, so slots that none of the names cover show nothing; "default" must be
        // named to be kept. An unknown name still shows up in `SkinName`.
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

    /// <summary>
    /// Pictures are looked up at the next paint and then kept, so a skin that is altered later has
    /// to be worn again.
    /// </summary>
    public void Wear(Skin skin)
    {
        _skin = skin;
        _isDressed = false;
    }

    /// <summary>The bone as it is posed now. Ask again after the next frame.</summary>
    public Bone? FindBone(string name)
    {
        Pose();
        return Array.Find(_bones, bone => bone.Name == name);
    }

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

        // Must come before the old time is taken: `Report` compares the two times, and a cut
        // between them would look like a step back.
        _current.ForgetLoops();
        var before = _current.Time;
        _current.Time += step * _current.TimeScale;
        Report(_current, before);
        // Events come first, so those at the very end are still reported. A looping entry never
        // completes, and what is queued behind it waits.
        if (_current.IsComplete && _queue.TryDequeue(out var next))
        {
            Switch(next);
        }

        _isPosed = false;
    }

    public override void Paint(IPainter painter, float opacity)
    {
        Dress();
        Pose();
        foreach (var slot in _current?.Motion.Order ?? _order)
        {
            if (_shown[slot] is not { } shown || _opacity[slot] <= 0)
            {
                continue;
            }

            // Read from left to right: picture to bone, bone to puppet, puppet to world.
            var toWorld = new Matrix4x4(shown.Place * _slotBones[slot].ToPuppet) * Node.ToWorldMatrix;
            painter.Quad(shown.Sprite, shown.Target, new Rect(0, 0, 1, 1), toWorld, Faded(opacity * _opacity[slot]), Look);
        }
    }

    protected override void OnDestroyed() => _events.Dispose();

    private void Rebuild()
    {
        _bones = new Bone[Data.Bones.Count];
        for (var i = 0; i < _bones.Length; i++)
        {
            // Searches the bones built so far, the rest being null, so a parent has to stand
            // before its children.
            _bones[i] = new Bone(Data.Bones[i], Data.Bones[i].Parent is { } parent ? Array.Find(_bones, bone => bone?.Name == parent) : null);
        }

        // `BoneOf` searches `_bones`, so limbs and slot bones can only follow once that array is
        // full.
        _limbs = [.. Data.Bones.Select(bone => Data.Limbs.Find(limb => limb.Lower == bone.Name) is { } limb ? new Limb(limb, BoneOf(limb.Upper), BoneOf(limb.Lower), BoneOf(limb.Target)) : null)];
        _slotBones = [.. Data.Slots.Select(slot => BoneOf(slot.Bone))];
        _order = [.. Enumerable.Range(0, Data.Slots.Count)];
        _opacity = new float[Data.Slots.Count];
        _shown = new Dressed?[Data.Slots.Count];
        _isDressed = false;
        _current = _last = null;
        // Without a "default" skin in the new data, the skin worn before stays on.
        if (Data.Skins.TryGetValue("default", out var attachments))
        {
            var skin = new Skin("default");
            skin.Add(attachments);
            Wear(skin);
        }

        _isPosed = false;
    }

    private TrackEntry? Entry(string animation, bool loops)
    {
        if (Data.FindMotion(animation) is { } motion)
        {
            return new TrackEntry(animation, motion, loops);
        }

        Warn($"Puppet {Node?.Name} has no animation \"{animation}\"");
        return null;
    }

    private void Switch(TrackEntry next)
    {
        // From nothing, `_last` is null, and the first animation shows at once without a mix.
        _last = _current;
        _current = next;
        _mixed = 0;
        _isPosed = false;
    }

    private void Report(TrackEntry entry, float before)
    {
        foreach (var passed in entry.Motion.Data.Events)
        {
            // Finds the latest round in which the event lies at or before the new time. With a
            // duration of 2 and an event at 0.5, a step from 2.4 to 2.6 gives round 1 and moment
            // 2.5, which is reported.
            var loop = entry.Loops && entry.Duration > 0 ? MathF.Floor((entry.Time - passed.Time) / entry.Duration) : 0;
            var moment = passed.Time + (Math.Max(0, loop) * entry.Duration);
            // The old time is excluded and the new one included, so neighbouring frames don't
            // report an event twice. An event at 0 needs its own case, as no time lies before it.
            if (moment <= entry.Time && (moment > before || (moment == 0 && before == 0)))
            {
                _events.OnNext(passed.Name);
            }
        }
    }

    // Only when somebody looks: most puppets dance behind other screens or in small windows.
    private void Pose()
    {
        if (_isPosed)
        {
            return;
        }

        _isPosed = true;
        // The new animation's part: 0.05 into a mix of 0.15 is a third, so a turn from 0 to 30
        // stands at 10.
        var share = _last is null || MixTime <= 0 ? 1 : Math.Min(1, _mixed / MixTime);
        for (var i = 0; i < _bones.Length; i++)
        {
            var (turn, move, scale) = Read(_current, i);
            if (share < 1)
            {
                var old = Read(_last, i);
                (turn, move, scale) = (old.Turn + ((turn - old.Turn) * share), Vector2.Lerp(old.Move, move, share), Vector2.Lerp(old.Scale, scale, share));
            }

            _bones[i].Pose(turn, move, scale);
            // Replaces the pose just given to the limb's bones; the target precedes the lower bone
            // and so has its pose by now.
            _limbs[i]?.Pose();
        }

        for (var i = 0; i < _opacity.Length; i++)
        {
            // Opacity isn't mixed: it follows the current animation from its first frame.
            _opacity[i] = _current?.Motion.Opacity[i] is { } curve ? curve.At(_current.Moment).X : Data.Slots[i].Opacity;
        }
    }

    private static (float Turn, Vector2 Move, Vector2 Scale) Read(TrackEntry? entry, int bone)
    {
        // A bone without a track gets no turn, no move and a scale of one, which leaves it at
        // rest.
        if (entry?.Motion.Bones[bone] is not { } track)
        {
            return (0, Vector2.Zero, Vector2.One);
        }

        var moment = entry.Moment;
        return (track.Turn?.At(moment).X ?? 0, track.Move?.At(moment) ?? Vector2.Zero, track.Scale?.At(moment) ?? Vector2.One);
    }

    /// <summary>
    /// Relies on `PuppetData.Read` having refused names that are no bone.
    /// </summary>
    private Bone BoneOf(string name) => Array.Find(_bones, bone => bone.Name == name)!;

    private void Dress()
    {
        if (_isDressed)
        {
            return;
        }

        _isDressed = true;
        for (var i = 0; i < _shown.Length; i++)
        {
            // `Stage` throws while the node is off the stage, which is why clothes can be chosen
            // earlier but are only looked up here.
            _shown[i] = Dressed.Of(_skin.Find(Data.Slots[i].Name), Stage.Sprites);
        }
    }
}
