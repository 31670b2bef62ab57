using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Events.Live;

/// <summary>The face of one kind of live event: its own pictures, and what is in the air.</summary>
/// <param name="Name">Of its folder among the pictures, and the beginning of its texts' keys.</param>
/// <param name="Bar">The colour of its progress bars.</param>
/// <param name="Air">Drifts through its scene.</param>
public sealed record EventDress(string Name, string Bar, ParticleLook Air)
{
    /// <summary>Of a task.</summary>
    public const float RowHeight = 236;

    private static readonly ParticleLook Drift = new()
    {
        Pictures = [Art.Find("ui/soft_dot")],
        Rate = 9,
        Life = (5, 7),
        Area = new Vector2(960, 10),
        Speed = (50, 95),
        Direction = (262, 278),
        Sway = 26,
        Angle = (0, 360),
        Spin = (-40, 40),
        FadeIn = 0.08f,
        FadeOut = 0.2f,
    };

    public static EventDress XMas { get; } = new("XMas", "coral", Drift with { Colors = [Color.White, Color.Hex("CFE6FF")], Size = (12, 30) });

    public Sprite? Picture(string name) => Art.Find($"Events/{Name}/{name}");

    /// <summary>The key of one of its texts.</summary>
    public string Text(string name) => $"{char.ToLowerInvariant(Name[0])}{Name[1..]}{name}";

    public Node Icon(string name, float size) => Kit.Icon($"Events/{Name}/{name}", size);

    /// <summary>A window's frame in the colours of the season.</summary>
    public Node Frame(float height, params ReadOnlySpan<Node> content)
    {
        var frame = Kit.WindowFrame(Text("Title"), content).Sized(1030, height).Center();
        frame.Need<Image>().Sprite = Picture("window");
        frame.Holding(Kit.Picture($"Events/{Name}/trim").Named("Trim").Top(-34).Out(out Node trim));
        trim.SetAsFirstSibling();
        return frame;
    }

    /// <summary>The painted scene at the head of a window, alive with weather.</summary>
    public Node Scene(params ReadOnlySpan<Node> content) => Kit.Picture($"Events/{Name}/scene").Named("Scene").Holding(
        new Node("Air") { Components = { new ClipRect() }, Children = { new Node("Drift") { Components = { new Particles(Air) } }.Sized(0, 0).Top(-20) } }.Fill(12),
        new Node("Things").Fill().Holding(content));
}
