using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui.Bars;
using Korvalith.Game.Ui.Texts;
using Korvalith.Game.Ui.Toggles;

namespace Korvalith.Game.Ui;

public static partial class Kit
{
    /// <summary>For what takes effect at once.</summary>
    public static Node Switch(out Toggle toggle)
    {
        var on = Picture("ui/toggle_on").Fill();
        var knob = Picture("ui/toggle_knob").Sized(80, 80).Left(4);
        return Picture("ui/toggle_off").Named("Switch").Holding(on, knob)
            .With(new TouchArea(), toggle = new Toggle { Mark = on }, new SwitchKnobView(knob));
    }

    /// <summary>For what the player agrees to or picks.</summary>
    public static Node CheckBox(out Toggle toggle)
    {
        var mark = Picture("ui/checkbox_on").Fill();
        return Picture("ui/checkbox_off").Named("CheckBox").Holding(mark).With(new TouchArea(), toggle = new Toggle { Mark = mark });
    }

    /// <summary>One of the tabs of a window. Their row carries a <see cref="ToggleButtonsGroup"/>.</summary>
    public static Node Tab(string textKey, out ToggleCustomButtonCommand tab)
    {
        var light = Picture("ui/button_gold").Fill().Asleep();
        return Button(ButtonLook.Plum, light, Text(TextLook.Button, textKey).Fill(24, 26, 24, 14)).Named("Tab").Sized(320, 124)
            .With(tab = new ToggleCustomButtonCommand(light));
    }

    /// <summary>A tab with a panel of its own; a <see cref="ToggleGroupHandler"/> joins the two.</summary>
    public static Node PanelTab(string textKey, out Toggle toggle) => Picture("ui/button_plum").Named("Tab").Sized(300, 116).Holding(
        Picture("ui/button_gold").Fill().Out(out Node light),
        Text(TextLook.Button.Sized(40), textKey).Fill(18, 24, 18, 12)).With(new TouchArea(), toggle = new Toggle { Mark = light });

    /// <summary>A remaining time beside a clock.</summary>
    public static Node TimeTag(out TimeView time) => Picture("ui/progress_frame").Named("TimeTag").Sized(270, 76).Holding(
        Value(TextLook.Number).Fill(74, 6, 22, 6).With(time = new TimeView()),
        Icon("ui/clock", 88).Left(-14));

    /// <summary>A flag for the end of a bar, which has to be its parent.</summary>
    public static Node ProgressPin(out ProgressBarPinView pin)
    {
        var flag = Picture("ui/bubble").Named("Pin").Sized(152, 136);
        (flag.AnchorMin, flag.AnchorMax) = (new(0, 0.5f), new(0, 0.5f));
        return flag.Holding(Value(TextLook.Name.Sized(38)).Fill(10, 46, 10, 8).Out(out Label text))
            .With(pin = new ProgressBarPinView(text) { Offset = new(18, 94) });
    }
}
