/*
 * Checks a bone puppet from its JSON data to its moving pose, with expected numbers that follow
 * from the keys in that JSON. The constructor hangs one puppet with a two-bone arm on a stage.
 * Tests then move time either through the stage, which drives the puppet as a component, or by
 * calling its Update directly for exact steps. The curve, base and shipped-file tests read their
 * own data and leave the shared puppet alone. xUnit builds a new instance for each test case, so
 * no pose or subscription carries over.
 */
using System.Numerics;
using System.Text.Json;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Engine.Tests.Puppets;

public sealed class PuppetTests : IDisposable
{
    private const string Arm = """
        {
          "bones": [{ "name": "upper", "x": 10 }, { "name": "lower", "parent": "upper", "x": 100 }],
          "slots": [{ "name": "hand", "bone": "lower" }],
          "skins": { "default": { "hand": { "sprite": "none" } } },
          "animations": {
            "raise": { "duration": 1, "bones": { "upper": { "turn": [[0, 0], [1, 90]] } }, "events": [{ "time": 0.5, "name": "half" }] },
            "wave": { "duration": 0.5, "bones": { "lower": { "turn": [[0, 0], [0.25, 30], [0.5, 0]] } }, "events": [{ "time": 0.25, "name": "far" }] }
          }
        }
        """;

    private readonly Stage _stage = new(new Vector2(1000, 1000));
    /// <summary>
    /// The poses expected below belong to one animation alone, so mixing gets no time.
    /// </summary>
    private readonly Puppet _puppet = new() { Data = PuppetData.Read(Arm), MixTime = 0 };

    public PuppetTests() => new Node("arm") { Components = { _puppet } }.SetParent(_stage.Root);

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void ChildBonesFollowAndAQueuedAnimationComesAfter()
    {
        var events = new List<string>();
        _puppet.Events.Subscribe(events.Add);
        _puppet.Play("raise", loops: false);
        _puppet.Enqueue("wave", loops: true);
        // At 0.99 s upper has turned nearly 90 degrees, which swings lower from 100 to the right
        // of it to about 100 above; only upper's own x of 10 remains.
        _stage.Play(0.99);
        Assert.Equal(10, _puppet.FindBone("lower")!.Position.X, 2f);
        Assert.InRange(_puppet.FindBone("lower")!.Position.Y, 99, 101);
        _stage.Play(1.1);
        Assert.Equal("wave", _puppet.Current!.Name);
        // After 2.09 s in all, raise ended at 1 and wave has run for 1.09: it passed its event at
        // 0.25 and 0.75, and the next would come at 1.25.
        Assert.Equal(["half", "far", "far"], events);
    }

    [Fact]
    public void ALoopKeepsItsPaceForDaysAndBeginsOnceEachTime()
    {
        // Only wave has an event at 0.25; moved to 0, it marks the start of each round.
        _puppet.Data = PuppetData.Read(Arm.Replace("\"time\": 0.25", "\"time\": 0"));
        _puppet.Play("wave", loops: true);
        // One update of 0.25 at this scale is 1,000,000 s, over eleven days and a whole number of
        // 0.5 s rounds, so the steps below start at a round's beginning.
        _puppet.TimeScale = 4e6f;
        _puppet.Update(0.25f);
        _puppet.TimeScale = 1;
        var beginnings = 0;
        _puppet.Events.Subscribe(_ => beginnings++);
        for (var i = 0; i < 16; i++)
        {
            _puppet.Update(0.125f);
        }

        // Sixteen steps of 0.125 make 2 s, which is four rounds; a start counted twice or lost to
        // rounding would change the sum.
        Assert.Equal(4, beginnings);
        _stage.Play(0.25);
        // A quarter second into the round is wave's middle key, 30 degrees.
        Assert.Equal(30, _puppet.FindBone("lower")!.Angle, 0.1f);
    }

    [Fact]
    public void UnknownNamesWarnAndChangeNothing()
    {
        var warnings = new List<string>();
        _puppet.Warn = warnings.Add;
        _puppet.Play("wave", loops: true);
        _puppet.Play("fly", loops: false);
        _puppet.SetSkin("fur");
        Assert.Equal("wave", _puppet.Current!.Name);
        Assert.Equal(2, warnings.Count);
    }

    [Fact]
    public void ALegBendsToItsFootAndStretchesBeyondItsReach()
    {
        _puppet.Data = PuppetData.Read("""
            {
              "bones": [{ "name": "foot" }, { "name": "hips", "y": 150 }, { "name": "thigh", "parent": "hips" }, { "name": "shin", "parent": "thigh", "y": -100 }, { "name": "toes", "parent": "shin", "y": -100 }],
              "limbs": [{ "upper": "thigh", "lower": "shin", "target": "foot", "length": 100 }],
              "animations": { "jump": { "duration": 1, "bones": { "hips": { "move": [[0, 0, 0], [1, 30, 250]] } } } }
            }
            """);
        // Nothing has been updated yet, so setting Data must already bend the limb. The hips are
        // 150 above the foot and the leg is 200 long, which puts the knee about 66 to the side.
        Assert.InRange(_puppet.FindBone("toes")!.Position.Length(), 0, 0.1f);
        Assert.True(_puppet.FindBone("shin")!.Position.X > 30);
        _puppet.Play("jump", loops: false);
        _stage.Play(1.1);
        Assert.InRange(_puppet.FindBone("toes")!.Position.Length(), 0, 0.1f);
        // The hips are now out of the leg's reach. The toes still sit on the foot, so a shin over
        // 150 away from it, where the data says 100, proves the stretch.
        Assert.True(_puppet.FindBone("shin")!.Position.Length() > 150);
    }

    /// <summary>
    /// The cases are a straight run, a peak where the speed drops to 0, a curve whose first and
    /// last segments both rise by 10 a second, and two keys at one time, where the later value
    /// counts.
    /// </summary>
    [Theory]
    [InlineData("[[0, 0], [1, 10], [2, 20]]", 1, 10, 10)]
    [InlineData("[[0, 0], [1, 10], [2, 0]]", 1, 10, 0)]
    [InlineData("[[0, 0], [1, 10], [3, -10], [4, 0]]", 0, 0, 10)]
    [InlineData("[[0, 10], [1, 10], [1, 50], [2, 50]]", 1, 50, 0)]
    public void CurvesFlowThroughTheirKeysAndRestWhereTheyTurnBack(string keys, float time, float value, float speed)
    {
        var curve = JsonSerializer.Deserialize<Curve>(keys)!;
        Assert.Equal(value, curve.At(time).X, 0.001f);
        Assert.Equal(speed, (curve.At(time + 0.001f).X - curve.At(time).X) / 0.001f, 0.1f);
    }

    [Fact]
    public void APuppetBuiltOnAnotherSharesItAndAddsToIt()
    {
        // The loader ignores the name it is asked for and hands back the arm. Slots of the base
        // come before added ones.
        var hat = PuppetData.Read("""{ "base": "arm", "slots": [{ "name": "ring", "bone": "lower" }], "skins": { "bare": { "hand": null } } }""", _ => PuppetData.Read(Arm));
        Assert.Equal(["hand", "ring"], hat.Slots.Select(slot => slot.Name));
        Assert.Equal(["bare", "default"], hat.Skins.Keys.Order());
        Assert.Contains("wave", hat.Animations.Keys);
        Assert.Throws<InvalidDataException>(() => PuppetData.Read("""{ "slots": [{ "name": "ring", "bone": "tail" }] }"""));
    }

    [Fact]
    public void DancingAllocatesNothing()
    {
        _puppet.Play("wave", loops: true);
        // One update beforehand keeps first-time work out of the measurement; the 1.6 s inside it
        // span three rounds, with their events.
        _puppet.Update(0.1f);
        Assert.Equal(0, Allocations.Steady(() =>
        {
            for (var i = 0; i < 100; i++)
            {
                _puppet.Update(0.016f);
            }
        }));
    }

    [Fact]
    public void ShippedPuppetsKnowAllTheirPicturesBonesAndSlots()
    {
        var files = Directory.GetFiles(Path.Combine(SvgSprites.Shipped.Root, "..", "puppets"), "*.json");
        // Without this, an empty folder would pass, as the loop would check nothing.
        Assert.NotEmpty(files);
        foreach (var name in files.Select(file => Path.GetFileNameWithoutExtension(file)))
        {
            var data = PuppetLibrary.Shipped[name];
            var slots = data.Slots.Select(slot => slot.Name);
            Assert.Empty(data.Skins.Values.SelectMany(skin => skin.Keys).Except(slots));
            Assert.Empty(data.Animations.Values.SelectMany(animation => animation.Opacity.Keys.Concat(animation.Front)).Except(slots));
            Assert.Empty(data.Animations.Values.SelectMany(animation => animation.Bones.Keys).Except(data.Bones.Select(bone => bone.Name)));
            // A skin may map a slot to null, as the bare skin above does; OfType drops those
            // entries.
            Assert.All(data.Skins.Values.SelectMany(skin => skin.Values).OfType<AttachmentData>(), shown => Assert.NotNull(SvgSprites.Shipped.Find(shown.Sprite)));
        }
    }
}
