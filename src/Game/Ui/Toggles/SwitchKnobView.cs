using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using R3;

namespace Korvalith.Game.Ui.Toggles;

/// <summary>Slides the knob of the switch beside it to the side that the toggle says.</summary>
public sealed class SwitchKnobView(Node knob) : Component
{
    private const float SlideTime = 0.15f;

    private Tween? _slide;

    protected override void OnCreated()
    {
        var off = knob.AnchoredPosition;
        var way = Node.Size.X - (2 * off.X);
        Life.Add(Node.Need<Toggle>().Values.Subscribe(isOn =>
        {
            _slide?.Kill();
            _slide = knob.MoveAnchoredTo(off with { X = isOn ? off.X + way : off.X }, SlideTime);
        }));
    }
}
