/*
 * Bobs its node with one tween, built on creation and then only played, paused or rewound. The
 * wanted state is kept in a flag, which enabling applies again.
 */
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Icons;

/// <summary>An arrow that bobs while there is something to point at.</summary>
public sealed class IconArrowView : Component
{
    private const float Time = 0.35f;
    private const float Height = 8;

    private Tween _bobbing = null!;
    private bool _play;

    public void SetPlayState(bool play)
    {
        _play = play;
        // While the component isn't running the flag just waits for OnEnabled.
        if (IsRunning)
        {
            Refresh();
        }
    }

    /// <summary>
    /// The height is added to the position at creation, so the node must be placed before.
    /// </summary>
    protected override void OnCreated() => _bobbing = Node.MoveAnchoredTo(Node.AnchoredPosition with { Y = Node.AnchoredPosition.Y + Height }, Time)
        .SetEase(Ease.InOutSine).SetLoops(0, LoopKind.Yoyo).Keep().Pause();

    protected override void OnEnabled() => Refresh();

    protected override void OnDisabled() => _bobbing.Pause();

    private void Refresh()
    {
        if (_play)
        {
            _bobbing.Play();
        }
        else
        {
            _bobbing.Rewind();
        }
    }
}
