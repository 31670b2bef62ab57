using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Game.Ui.Buttons;

namespace Korvalith.Game.Production.Concerts.Venue;

/// <summary>A fan among many. A special one glows and stands before the others.</summary>
public sealed class ConcertFanView(Image icon, Image glow) : IdButton
{
    private const float JumpHeight = 20;
    private const float JumpTime = 0.3f;

    private Sprite? _ordinary;
    private Sprite? _special;
    private Tween? _jump;

    public void Initialize(int index, Sprite ordinary, Sprite special)
    {
        Initialize(index);
        (_ordinary, _special) = (ordinary, special);
    }

    public void UpdateView(bool isOrdinary)
    {
        icon.Sprite = isOrdinary ? _ordinary : _special;
        icon.SetNaturalSize();
        glow.Enabled = !isOrdinary;
        if (!isOrdinary)
        {
            Node.SetAsLastSibling();
        }
    }

    /// <summary>A leap on the spot; a new one begins where the fan stood before the last.</summary>
    public void Jump()
    {
        _jump?.Complete();
        _jump = Node.JumpTo(Node.LocalPosition, JumpHeight, jumps: 1, JumpTime).SetEase(Ease.Linear);
    }
}
