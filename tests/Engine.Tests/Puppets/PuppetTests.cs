using System.Numerics;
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
        _stage.Play(0.99);
        Assert.Equal(10, _puppet.FindBone("lower")!.Position.X, 2f);
        Assert.InRange(_puppet.FindBone("lower")!.Position.Y, 99, 101);
        _stage.Play(1.1);
        Assert.Equal("wave", _puppet.Current!.Name);
        Assert.Equal(["half", "far", "far"], events);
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
}
