using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Events.Live;

/// <summary>The face of one kind of live event: its own pictures, and what is in the air.</summary>
/// <param name="Name">Of its folder among the pictures, of its sound, and the beginning of its texts' keys.</param>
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

    public static EventDress Easter { get; } = new("Easter", "lime", Falling("petal", Color.White, Color.Hex("FFD3E2")) with { Rate = 5 });

    public static EventDress Halloween { get; } = new("Halloween", "epic", Falling("leaf", Color.White) with { Rate = 5 });

    public static EventDress Summer { get; } = new("Summer", "sky", Drift with { Colors = [Color.Hex("FFF6C9").WithAlpha(0.8f)], Size = (8, 20), Rate = 6, Direction = (0, 360) });

    public static EventDress Patrick { get; } = new("Patrick", "lime", Falling("clover", Color.White));

    public static EventDress Festival { get; } = new("Festival", "gold", Party);

    public static EventDress Valentine { get; } = new("Valentine", "coral", Falling("heart", Color.White, Color.Hex("FFC4D0")));

    public static EventDress GoldRush { get; } = new("GoldRush", "gold", Drift with { Pictures = [Art.Find("ui/sparkle")], Colors = [Palette.Gold, Color.White], Size = (14, 40) });

    public static EventDress Boxing { get; } = new("Boxing", "coral", Party with { Rate = 4 });

    private static ParticleLook Party => Drift with
    {
        Pictures = [Art.Find("ui/confetti_1"), Art.Find("ui/confetti_2")],
        Colors = [Palette.Gold, Palette.Coral, Palette.Teal, Palette.Sky, Color.White],
        Size = (16, 28),
        Tumble = (0.6f, 1.6f),
    };

    private static ParticleLook Falling(string picture, params Color[] colors) =>
        Drift with { Pictures = [Art.Find($"Events/{picture}")], Colors = colors, Size = (22, 42) };

    public Sprite? Picture(string name) => Art.Find($"Events/{Name}/{name}");

    /// <summary>The key of one of its texts.</summary>
    public string Text(string name) => $"{char.ToLowerInvariant(Name[0])}{Name[1..]}{name}";

    public Node Icon(string name, float size) => Kit.Icon($"Events/{Name}/{name}", size);

    /// <summary>A window's frame in the colours of the season.</summary>
    public Node Frame(float height, params ReadOnlySpan<Node> content)
    {
        var frame = Kit.WindowFrame(Text("Title"), content).Sized(1030, height).Center();
        frame.Need<Image>().Sprite = Picture("window");
        frame.Holding(Kit.Picture($"Events/{Name}/trim").Named("Trim").Top(-50).Out(out Node trim));
        trim.SetAsFirstSibling();
        return frame;
    }

    /// <summary>The painted scene at the head of a window, alive with weather.</summary>
    public Node Scene(params ReadOnlySpan<Node> content) => Kit.Picture($"Events/{Name}/scene").Named("Scene").Holding(
        new Node("Air") { Components = { new ClipRect() }, Children = { new Node("Drift") { Components = { new Particles(Air) } }.Sized(0, 0).Top(-20) } }.Fill(12),
        new Node("Things").Fill().Holding(content));
}
