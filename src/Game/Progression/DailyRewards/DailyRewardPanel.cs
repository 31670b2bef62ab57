/*
 * Lays out seven places in two rows and puts a pooled DailyRewardView into each. Build makes the
 * places, Construct fills them, and Refresh tells each view which day to show, on enabling and
 * whenever the service reports a change.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Pools;
using R3;

namespace Korvalith.Game.Progression.DailyRewards;

/// <summary>The present week of the calendar. Its last day is the best one and has the most room.</summary>
public sealed class DailyRewardPanel(IReadOnlyList<Node> places) : Component
{
    /// <summary>
    /// Four columns without the gap after the last: 4 * 256 - 20 = 1004.
    /// </summary>
    public const float Width = (Columns * (CellWidth + Spacing)) - Spacing;
    public const float Height = (2 * CellHeight) + (3 * Spacing);

    private const int Columns = 4;
    private const int MaxDays = 7;
    private const float CellWidth = 236;
    private const float CellHeight = 306;
    private const float Spacing = 20;

    private readonly List<DailyRewardView> _days = [];
    private DailyRewardService _dailyRewards = null!;

    [Inject]
    public void Construct(GeneralPool pool, DailyRewardService dailyRewards)
    {
        _dailyRewards = dailyRewards;
        // Must come before the subscription, which refreshes at once. The order of the places
        // gives each view its day.
        _days.AddRange(places.Select(place => pool.Spawn<DailyRewardView>(place)));
        Life.Add(dailyRewards.StateUpdated.Subscribe(_ => Refresh()));
    }

    public static Node Build()
    {
        Node[] places = [.. Enumerable.Range(0, MaxDays).Select(Place)];
        return new Node("Calendar").Sized(Width, Height).With(new DailyRewardPanel(places)).Holding(places);
    }

    // Cash follows the songs, and songs stand still during a concert.
    protected override void OnEnabled()
    {
        Refresh();
        places.PopIn();
    }

    /// <summary>
    /// The last day takes two columns: day 6 starts at 2 * 256 = 512 and is 492 wide, which ends at
    /// 1004, the full width.
    /// </summary>
    private static Node Place(int day) => new Node($"Place{day}").Sized(day == MaxDays - 1 ? (2 * CellWidth) + Spacing : CellWidth, CellHeight)
        .TopLeft(day % Columns * (CellWidth + Spacing), day / Columns * (CellHeight + (2 * Spacing)));

    private void Refresh()
    {
        var day = _dailyRewards.DailyRewardDay.CurrentValue;
        // Goes back to the first day of the week: day 9 gives 7, so days 7 to 13 are shown.
        var first = day - (day % MaxDays);
        for (var i = 0; i < _days.Count; i++)
        {
            _days[i].Initialize(first + i);
        }
    }
}
