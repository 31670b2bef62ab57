/*
 * Moves a column of symbols through a window by one number, _passed, the cells travelled so far. A
 * place is a whole number on that endless way; Place puts place p at p minus _passed cells above
 * the middle and lets five nodes take turns at the places. Update raises _passed at full speed
 * until Brake sets _speed to zero and leaves the motion to a tween that calls Roll. Init must come
 * first, since an empty strip gives the cells no symbols.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Events.Slots;

/// <summary>
/// A strip of symbols that runs down behind its window. A few cells are enough: whichever leaves at the bottom comes in again at the top with
/// the next symbol. Places and speeds are counted in cells.
/// </summary>
public sealed class SlotMachineReelView : Component, IUpdated
{
    private const int Cells = 5;
    private const int CellsBelow = 2;
    private const float CellHeight = 204;
    private const float SymbolSize = 170;
    private const float Dimmed = 0.6f;
    private const float BlursAbove = 10;
    private const float FullBlur = 20;

    private readonly Node[] _cells = new Node[Cells];
    private readonly Image[] _symbols = new Image[Cells];
    private readonly Image[] _smears = new Image[Cells];
    /// <summary>
    /// The place whose symbol each cell now carries. Place never reaches int.MinValue, so writing
    /// it here makes the symbols be handed out again.
    /// </summary>
    private readonly int[] _places = new int[Cells];
    private readonly List<Sprite?> _strip = [];
    private ViewConfig _viewConfig = null!;
    private SlotMachineService _slots = null!;
    private SignalBus _signals = null!;
    private Sequence? _stopping;
    private float _pace = 1;
    private float _passed;
    private float _speed;
    /// <summary>
    /// The place that shows _stopSymbol, or null while the strip alone decides.
    /// </summary>
    private int? _stopPlace;
    private Sprite? _stopSymbol;

    /// <summary>What stands in the middle of the window.</summary>
    public Sprite? ShownSymbol => _symbols[CellAt((int)MathF.Round(_passed))].Sprite;

    [Inject]
    public void Construct(ViewConfig viewConfig, SlotMachineService slots, SignalBus signals) => (_viewConfig, _slots, _signals) = (viewConfig, slots, signals);

    /// <summary>Draws a strip with the machine's own odds, so that it shows what may come.</summary>
    public void Init(int reelImagesPoolCount)
    {
        _strip.Clear();
        for (var i = 0; i < reelImagesPoolCount; i++)
        {
            _strip.Add(PictureOf(_slots.GetRandomItem()));
        }

        Clear();
    }

    /// <summary>
    /// _places is left alone, so the symbols in view, the last result among them, keep their
    /// pictures until their cells come round again.
    /// </summary>
    public void StartSpinning(float speed)
    {
        _stopping?.Kill();
        (_speed, _stopPlace, _pace) = (speed, null, 1);
        Light(Dimmed);
    }

    /// <summary>Lets the symbol roll in and come to rest in the window.</summary>
    /// <param name="targetItemId">The symbol.</param>
    /// <param name="delay">Seconds to go on at full speed.</param>
    /// <param name="stoppingTime">Seconds of braking.</param>
    public void EndSpinning(string targetItemId, float delay, float stoppingTime)
    {
        _stopping?.Kill();
        _stopping = Tweens.Sequence().Wait(delay).Call(() => Brake(targetItemId, stoppingTime));
        _stopping.For(this);
        // A tap may have come before the stop was ordered, so the new sequence takes over the pace
        // that Hurry stored.
        _stopping.TimeScale = _pace;
    }

    public void Hurry(float pace)
    {
        _pace = pace;
        if (_stopping is { } stopping)
        {
            stopping.TimeScale = pace;
        }
    }

    /// <summary>
    /// Rounding _passed brings the nearest place to the middle, so a reel cut off in mid-run does
    /// not stand between two symbols.
    /// </summary>
    public void Clear()
    {
        _stopping?.Kill();
        (_speed, _stopPlace, _passed) = (0, null, MathF.Round(_passed));
        Array.Fill(_places, int.MinValue);
        Place();
        Light(1);
    }

    public void Update(float seconds)
    {
        if (_speed > 0)
        {
            _passed += _speed * _pace * seconds;
            Place();
            // A speed of 10 is not above BlursAbove and stays sharp; 20 gives a factor of 1, which
            // Blur turns into an opacity of 0.45.
            Blur(_speed > BlursAbove ? _speed / FullBlur : 0);
        }
    }

    internal static Node Build(out SlotMachineReelView reel)
    {
        var view = reel = new SlotMachineReelView();
        var window = new Node("Reel") { Components = { new ClipRect(), view } };
        for (var i = 0; i < Cells; i++)
        {
            view._cells[i] = new Node("Cell").Sized(SymbolSize, SymbolSize).Center().Holding(
                Kit.Icon(size: SymbolSize).Fill(0, -60, 0, -60).Out(out view._smears[i]),
                Kit.Icon(size: SymbolSize).Center().Out(out view._symbols[i]));
            view._smears[i].PreserveAspect = false;
            view._smears[i].Color = view._smears[i].Color.WithAlpha(0);
            window.Children.Add(view._cells[i]);
        }

        return window;
    }

    /// <summary>
    /// The remainder in C# keeps the sign, so place -1 gives -1 and, with the added five, cell 4.
    /// Such places do occur: _passed starts at 0, where the lowest place is -2.
    /// </summary>
    private static int CellAt(int place) => ((place % Cells) + Cells) % Cells;

    private Sprite? PictureOf(string itemId) => Array.Find(_viewConfig.SlotMachineItemViews, view => view.Id == itemId)?.Icon;

    // The way is as long as the speed needs to die away evenly, and long enough for the symbol to come from outside the window.
    private void Brake(string targetItemId, float seconds)
    {
        // At 20.4 with speed 10 and 0.5 s the way is 2.5 cells, and 22.9 is rounded up to 23.
        // OutQuad starts at twice its mean speed, so halving speed times seconds lets the braking
        // begin at about the speed the reel already has.
        var place = (int)MathF.Ceiling(_passed + Math.Max(CellsBelow, _speed * seconds / 2));
        (_stopPlace, _stopSymbol, _speed) = (place, PictureOf(targetItemId), 0);
        // The cell of the stop place may already carry a strip symbol: at 20.4 the five places are
        // 19 to 23. Forgetting them makes that cell take _stopSymbol, while the others get their
        // strip symbols again.
        Array.Fill(_places, int.MinValue);
        Blur(0);
        var cell = CellAt(place);
        // Replaces the waiting sequence, whose callback this runs in, so that Hurry and Clear
        // reach the braking too.
        _stopping = Tweens.Sequence()
            .Append(Tweens.Float(this, () => _passed, Roll, place, seconds).SetEase(Ease.OutQuad))
            .Call(() =>
            {
                // Only the symbol that came to rest regains full opacity; its neighbours stay
                // dimmed until Clear.
                _symbols[cell].Color = _symbols[cell].Color.WithAlpha(1);
                _signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.CasinoOneSlotStop));
            })
            .Append(_cells[cell].PunchScale(new Vector3(0.1f), 0.25f, vibrato: 3));
        _stopping.For(this);
        _stopping.TimeScale = _pace;
    }

    private void Roll(float passed)
    {
        _passed = passed;
        Place();
    }

    private void Place()
    {
        // At 7.3 the places run from 6 to 10, from 1.3 cells below the middle to 2.7 above it.
        // Once _passed goes beyond 8, place 6 drops out and its cell returns as place 11.
        var lowest = (int)MathF.Ceiling(_passed) - CellsBelow;
        for (var place = lowest; place < lowest + Cells; place++)
        {
            var cell = CellAt(place);
            _cells[cell].AnchoredPosition = new Vector2(0, (place - _passed) * CellHeight);
            if (_places[cell] != place && _strip.Count > 0)
            {
                _places[cell] = place;
                _symbols[cell].Sprite = _smears[cell].Sprite = place == _stopPlace ? _stopSymbol : _strip[((place % _strip.Count) + _strip.Count) % _strip.Count];
            }
        }
    }

    private void Light(float opacity) => Array.ForEach(_symbols, symbol => symbol.Color = symbol.Color.WithAlpha(opacity));

    private void Blur(float factor)
    {
        foreach (var smear in _smears)
        {
            smear.Color = smear.Color.WithAlpha(0.45f * factor);
        }
    }
}
