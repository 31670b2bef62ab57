using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Signals;
using R3;

namespace Korvalith.Game.Production.Prestige.City;

/// <summary>Brings places of the city map into view. Meanwhile the player can't scroll.</summary>
/// <param name="holdersCount">How many plots share the height of the map.</param>
public sealed class MapManagerView(int holdersCount) : Component
{
    private const float Duration = 0.5f;

    private Tween? _move;

    private ScrollView Scroll => Node.Need<ScrollView>();

    private float HiddenHeight => Scroll.Content.Size.Y - Node.Size.Y;

    [Inject]
    public void Construct(SignalBus signals)
    {
        Life.Add(signals.GetStream<PrestigeSignals.ScrollMapRequest>().Subscribe(request => ScrollToItem(request.ItemIndex)));
        Life.Add(signals.GetStream<SignalsToView.ScrollMapToATarget>().Select(request => request.Target).WhereNotNull().Subscribe(ScrollTo));
    }

    // What lies within the first screen is seen from the top.
    private void ScrollToItem(int index) => MoveTo((Scroll.Content.Size.Y / holdersCount * index) - Node.Size.Y);

    private void ScrollTo(Node target)
    {
        var content = Scroll.Content;
        var depth = content.Rect.Top - content.ToLocal(target.WorldPosition).Y;
        MoveTo(depth - (Node.Size.Y / 2));
    }

    private void MoveTo(float offset)
    {
        if (HiddenHeight <= 0)
        {
            return;
        }

        _move?.Complete();
        Scroll.Enabled = false;
        _move = Scroll.ScrollTo(1 - (Math.Clamp(offset, 0, HiddenHeight) / HiddenHeight), Duration).OnComplete(() => Scroll.Enabled = true);
    }
}
