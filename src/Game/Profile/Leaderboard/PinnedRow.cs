using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui;
using R3;

namespace Korvalith.Game.Profile.Leaderboard;

/// <summary>Shows a copy of the player's own row while the row itself is scrolled out of sight.</summary>
public sealed class PinnedRow(ScrollView scroll, Node copy) : IDisposable
{
    private IDisposable? _watch;

    /// <summary>The row in the list, if the player is on it.</summary>
    public Node? Row { get; set; }

    /// <summary>The place of the copy at the lower edge of the list. No rows peep out below it.</summary>
    /// <param name="ground">The colour on which the list lies.</param>
    /// <param name="down">How far below its parent the list ends.</param>
    public static Node Holder(Color ground, float down = 0) => new Node("Own").AcrossBottom(BaseLeaderBoardElementView.Height, -down)
        .Holding(new Node("Ground") { Components = { new Image { Color = ground, Raycast = false } } }.AcrossBottom(BaseLeaderBoardElementView.Height / 2, -4));

    public void Update()
    {
        _watch ??= scroll.Scrolled.Subscribe(_ => Update());
        copy.SetActive(Row is null || !IsInView(Row));
    }

    public void Dispose() => _watch?.Dispose();

    private bool IsInView(Node row)
    {
        var screen = scroll.Node.Stage!.Screen;
        var view = screen.GetScreenRect(scroll.Viewport);
        var place = screen.GetScreenRect(row);
        return place.Top > view.Y + 1 && view.Top > place.Y;
    }
}
