/*
 * Keeps one pooled avatar figure in a container and gives it an instrument to play. The figure
 * first appears when the game is on and is replaced when the avatar type changes, while inventory
 * changes alter just the prop and animation. Taps stretch the container and not the figure, so
 * that effect doesn't depend on which figure is shown.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Profile.Avatar.Figure;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using R3;

namespace Korvalith.Game.Production.Studios.Room;

/// <summary>The player's figure in the room. It plays the newest instrument that can be held, and jumps to the player's taps.</summary>
public sealed class StudioAvatarView : Component
{
    private InstrumentInventory _instruments = null!;
    private GeneralPool _pool = null!;
    private Node _container = null!;
    private IAvatarView? _figure;
    private AvatarType _type;
    private Tween? _jump;

    [Inject]
    public void Construct(SignalBus signals, InstrumentInventory instruments, AvatarService avatar, GeneralPool pool)
    {
        (_instruments, _pool) = (instruments, pool);
        // The avatar is shown and followed from the first GameOnSignal. If the subscription
        // repeats the current type at once, ShowAvatar ignores it.
        Life.Add(signals.GetStream<GameSignals.GameOnSignal>().Take(1).Subscribe(_ =>
        {
            ShowAvatar(avatar.CurrentAvatarTypeOrDefaul);
            Life.Add(avatar.CurrentAvatarType.Subscribe(ShowAvatar));
        }));
        Life.Add(instruments.InventoryChanged.Subscribe(_ => PlayInstrument()));
        Life.Add(signals.GetStream<StudioSignals.ScreenTapDone>().Subscribe(_ => Jump()));
    }

    private void ShowAvatar(AvatarType type)
    {
        if (type == AvatarType.None || type == _type)
        {
            return;
        }

        // On the first call there is no figure yet, so the pool is given null.
        _pool.Despawn(_figure);
        _type = type;
        _figure = _pool.Spawn<IAvatarView>(_container, type);
        _figure.Initialize(type, AnimationType.Studio);
        // The new figure knows nothing of the instrument that the old one held.
        PlayInstrument();
    }

    private void PlayInstrument()
    {
        // Takes the last model in inventory order whose icon has an animation. With a microphone,
        // a trumpet and then something that Playing doesn't list, the trumpet wins. The pattern
        // fails on null, which puts the instrument away.
        if (_instruments.Models.Select(model => Playing(model.Settings.Icon)).LastOrDefault(playing => playing is not null) is var (prop, animation))
        {
            // The inventory can change before there is a figure. ShowAvatar calls this method
            // again once it has one.
            _figure?.PlayInstrument(prop, animation);
        }
        else
        {
            _figure?.PutInstrumentAway();
        }
    }

    private static (string Prop, string Animation)? Playing(string instrument) => instrument switch
    {
        "microphone" => (instrument, "Sing"),
        "keyboard" => (instrument, "Play Keys"),
        "electric_guitar" or "bass_guitar" => (instrument, "Play Guitar"),
        "saxophone" or "trumpet" => (instrument, "Play Horn"),
        _ => null,
    };

    private void Jump()
    {
        // Finishes the previous punch first, so quick taps don't start from a half-stretched scale
        // and add up.
        _jump?.Complete();
        _jump = _container.PunchScale(new Vector3(-0.04f, 0.07f, 0), 0.25f, vibrato: 4);
    }

    internal static Node Build()
    {
        var view = new StudioAvatarView { _container = new Node("Container") { SizeDelta = Vector2.Zero } };
        return new Node("Avatar") { SizeDelta = Vector2.Zero, Components = { view } }.Holding(Kit.Picture("ui/shadow").Sized(300, 66).Center(), view._container);
    }
}
