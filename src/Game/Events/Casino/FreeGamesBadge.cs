/*
 * Keeps a button's badge in step with the free casino games left, hiding it at zero.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Game.Events.Casino;

/// <summary>Counts today's free games on a button that leads to them.</summary>
public sealed class FreeGamesBadge(Node badge) : Component
{
    [Inject]
    public void Construct(DailyFreeCasinoAttemptsService attempts) => Life.Add(attempts.FreeAttemptsLeft.Subscribe(left =>
    {
        badge.SetActive(left > 0);
        // Searches inactive nodes too, as the badge has just been hidden when none are left.
        badge.GetInChildren<Label>(inactive: true)!.Text = left.ToString(CultureInfo.InvariantCulture);
    }));
}
