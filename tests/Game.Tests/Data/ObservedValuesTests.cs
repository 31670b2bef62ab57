/*
 * Checks two observable types by the values and the order of events they show to a subscriber:
 * GameProperty, a number driven by a stream of changes, and ReactiveSlotCollection, a fixed set of
 * slots.
 */
using Korvalith.Game.Data.Utils;
using R3;

namespace Korvalith.Game.Tests.Data;

public class ObservedValuesTests
{
    [Fact]
    public void A_bounded_number_meets_its_bounds_at_its_first_change()
    {
        using var changes = new Subject<int>();
        // The start value of 150 may exceed the maximum of 100. The first change gives 150 - 10 =
        // 140, which is then limited to 100.
        using var property = new GameProperty("Energy", changes, 0, 100, 150);
        Assert.Equal(150, property.Value);
        changes.OnNext(-10);
        Assert.Equal(100, property.Value);
        changes.OnNext(-300);
        Assert.Equal((0, 100), (property.Value, property.ValueLeft));
    }

    [Fact]
    public void Slots_report_what_happens_to_them()
    {
        using var slots = new ReactiveSlotCollection<string>(2);
        var events = new List<string>();
        using var changed = slots.ObserveChanged().Subscribe(slot => events.Add($"changed {slot}"));
        using var added = slots.ObserveAdded().Subscribe(slot => events.Add($"added {slot}"));
        using var removed = slots.ObserveRemoved().Subscribe(slot => events.Add($"removed {slots[slot]}"));

        slots.Add("Mo", 1);
        slots.Add("Zed", 1);
        slots.Remove(1);

        // Filling an occupied slot replaces its content without a removal event. On a real removal
        // the slot still holds "Zed" when the event arrives and is emptied before "changed"
        // follows.
        Assert.Equal(["changed 1", "added 1", "changed 1", "added 1", "removed Zed", "changed 1"], events);
        Assert.Null(slots[1]);
    }
}
