using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Ui;
using R3;

namespace Korvalith.Game.Production.Studios.Room;

/// <summary>The label's star, who plays the newest instrument that can be held and jumps to the player's taps.</summary>
public sealed class StudioAvatarView : Component
{
    private static readonly string[] Clothes = ["SkinType/White", "LowerBody/jeans_Blue", "UpperBody/hoodie_Purple", "Head/baseballCap_Red"];

    private static readonly (string Prop, string Animation) Idle = ("", "Idle Dance");

    private readonly Puppet _puppet = new() { Data = PuppetLibrary.Shipped["male"], Raycast = false };
    private InstrumentInventory _instruments = null!;
    private Tween? _jump;

    [Inject]
    public void Construct(SignalBus signals, InstrumentInventory instruments)
    {
        _instruments = instruments;
        Life.Add(instruments.InventoryChanged.Subscribe(_ => Play()));
        Life.Add(signals.GetStream<StudioSignals.ScreenTapDone>().Subscribe(_ => Jump()));
    }

    protected override void OnCreated() => Play();

    private void Play()
    {
        var (prop, animation) = _instruments.Models.Select(model => Playing(model.Settings.Icon)).LastOrDefault(playing => playing.Prop.Length > 0, Idle);
        _puppet.SetSkin(prop.Length > 0 ? [.. Clothes, $"Prop/{prop}"] : Clothes);
        if (_puppet.Current?.Name != animation)
        {
            _puppet.Play(animation, loops: true);
        }
    }

    private static (string Prop, string Animation) Playing(string instrument) => instrument switch
    {
        "microphone" => (instrument, "Sing"),
        "keyboard" => (instrument, "Play Keys"),
        "electric_guitar" or "bass_guitar" => (instrument, "Play Guitar"),
        "saxophone" or "trumpet" => (instrument, "Play Horn"),
        _ => Idle,
    };

    private void Jump()
    {
        _jump?.Complete();
        _jump = _puppet.Node.PunchScale(new Vector3(-0.04f, 0.07f, 0), 0.25f, vibrato: 4);
    }

    internal static Node Build()
    {
        var view = new StudioAvatarView();
        return new Node("Avatar") { SizeDelta = Vector2.Zero, Components = { view } }.Holding(
            Kit.Picture("ui/shadow").Sized(300, 66).Center(),
            new Node("Figure") { SizeDelta = Vector2.Zero, Components = { view._puppet } });
    }
}
