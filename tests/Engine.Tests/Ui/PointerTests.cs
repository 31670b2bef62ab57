/*
 * Touches, mouse buttons and keys are fed to a stage and followed to what they cause in buttons,
 * lists and toggles. Input only queues up until a frame runs, so a test presses or moves, then
 * calls Advance or Play, and then reads the log or the screen rectangles. Tap, Drag and Pull
 * bundle such sequences, and List builds the scrolling column that many tests share. Screen
 * coordinates grow upwards, so a list scrolled towards its end has a larger content Y. xUnit
 * creates the class anew for each test case, which keeps stage and log separate.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Input;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using R3;

namespace Korvalith.Engine.Tests.Ui;

public sealed class PointerTests : IDisposable
{
    private readonly Stage _stage = new(new Vector2(1000, 2000));
    private readonly Vector2 _centre = new(500, 1000);
    private readonly List<string> _log = [];

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void AClickReachesTheNearestButtonAndItsListenersInOrder()
    {
        // Kept in a variable because Remove has to be given an equal delegate, and a second lambda
        // with the same text would not be one.
        Action removed = () => _log.Add("removed");
        var button = new RecordingButton(_log) { Click = { () => _log.Add("first"), removed, () => _log.Add("second") } };
        button.Click.Remove(removed);
        _stage.Root.Children.Add(new Node("button") { Components = { button }, Children = { new Node("face") { Components = { new Image() } } } });
        _stage.Pointers.Press(_centre);
        _stage.Pointers.Release(_centre);
        _stage.Advance(0.01f);
        // Press and release were both queued, but this frame takes only the press, so the button
        // is still held.
        Assert.True(_stage.Pointers.Pressed);
        Assert.Equal(["Normal at once", "Pressed"], _log);
        _stage.Advance(0.01f);
        // Skips the two entries from before; the release brings the button back to Normal before
        // the listeners run, in the order they were added.
        Assert.Equal(["Normal", "first", "second"], _log[2..]);
        _stage.Root.Add(new CanvasGroup { Interactable = false });
        Tap(_centre);
        // Five entries precede this one. The tap after the group was switched off adds neither a
        // state nor a click.
        Assert.Equal(["Disabled"], _log[5..]);
    }

    [Fact]
    public void WhatATouchStartsDoesNotSeeThatTouch()
    {
        // The click subscribes to later releases while its own release is being handled, which
        // must not count as one of them.
        _stage.Root.Children.Add(new Node("button")
        {
            Components = { new TouchArea(), new Button { Click = { () => Observable.EveryUpdate().Where(_ => _stage.Pointers.Released).Subscribe(_ => _log.Add("closed")) } } },
        });
        Tap(_centre);
        Assert.Empty(_log);
        // This tap is in the corner, away from the button, and is the first release the
        // subscription may see.
        Tap(Vector2.Zero);
        Assert.Equal(["closed"], _log);
    }

    [Fact]
    public void DraggingAListByItsButtonScrollsInsteadOfClicking()
    {
        var (scroll, rows) = List(500);
        rows[0].Add(new Button { Click = { () => _log.Add("clicked") } });
        _stage.Advance(0.01f);
        var first = _stage.Screen.GetScreenRect(rows[0]);
        // The view is 1000 high in the middle of a stage of 2000, so it reaches from 500 to 1500
        // and the first row hangs at its top.
        Assert.Equal(1500, first.Top, 1);
        Tap(first.Center);
        Assert.Equal(["clicked"], _log);
        _stage.Pointers.Press(first.Center);
        for (var i = 1; i <= 5; i++)
        {
            _stage.Pointers.Move(first.Center + new Vector2(0, i * 30));
            _stage.Advance(1 / 60f);
        }

        // While held, the row follows the finger exactly: five moves of 30 make 150.
        Assert.Equal(first.Y + 150, _stage.Screen.GetScreenRect(rows[0]).Y, 1);
        _stage.Pointers.Release(first.Center + new Vector2(0, 150));
        _stage.Play(0.2);
        // More than the 150 of the drag, so the list went on gliding after the release.
        Assert.True(_stage.Screen.GetScreenRect(rows[0]).Y > first.Y + 200);
        // Still the one entry of the tap: the drag has not clicked the button it began on.
        Assert.Single(_log);
        scroll.VerticalPosition = 0;
        // Position 0 is the end of the list, where the last row sits on the lower edge of the view
        // at 500.
        Assert.Equal(500, _stage.Screen.GetScreenRect(rows[^1]).Y, 0);
        _stage.Pointers.Wheel(new Vector2(0, -3));
        _stage.Play(1);
        // Turning the wheel further at the end must leave the list there once it has settled.
        Assert.Equal(0, scroll.VerticalPosition, 3);
        var painter = new RecordingPainter();
        _stage.Paint(painter);
        // Of 500 rows only those in view are painted: 1000 / 100 = 10.
        Assert.Equal(10, painter.Quads.Count);
        scroll.Reveal(rows[100]);
        Assert.Equal(1500, _stage.Screen.GetScreenRect(rows[100]).Top, 0);

        var x = scroll.Content.AnchoredPosition.X;
        // At 1.2 the row is 720 wide in a view of 600, and revealing it must still not shift a
        // vertical list sideways.
        rows[0].LocalScale = new Vector3(1.2f);
        scroll.Reveal(rows[0]);
        Assert.Equal(x, scroll.Content.AnchoredPosition.X);
    }

    [Theory]
    [InlineData(true, 200, 0)]
    [InlineData(true, 50, 1)]
    [InlineData(false, 200, 1)]
    public void ADragAcrossAListIsNoClickButATapWithAMovingFingerIsOrWhereNothingScrolls(bool scrolls, float way, int clicks)
    {
        var (scroll, rows) = List(20);
        scroll.Enabled = scrolls;
        rows[5].Add(new Button { Click = { () => _log.Add("clicked") } });
        _stage.Advance(0.01f);
        var place = _stage.Screen.GetScreenRect(rows[5]).Center;
        // Row 5 lies from 900 to 1000, so the finger ends at a height of 960 and, even after 200
        // sideways, on the same button. Only the way it went can decide about the click.
        Drag(place, place + new Vector2(way, 10));
        Assert.Equal(clicks, _log.Count);
    }

    [Theory]
    [InlineData(0.1, 0)]
    [InlineData(1, 1)]
    public void APressThatStopsAFlyingListPressesNothing(double after, int clicks)
    {
        var (scroll, rows) = List(500);
        // Each row gets a button, so whichever one the glide has brought under the finger could
        // click.
        Array.ForEach(rows, row => row.Add(new Button { Click = { () => _log.Add("clicked") } }));
        _stage.Advance(0.01f);
        _stage.Pointers.Press(_centre);
        for (var i = 1; i <= 5; i++)
        {
            _stage.Pointers.Move(_centre + new Vector2(0, i * 30));
            _stage.Advance(1 / 60f);
        }

        _stage.Pointers.Release(_centre + new Vector2(0, 150));
        // After 0.1 s the list still flies and the tap only stops it; after 1 s it is slow enough
        // for the tap to click.
        _stage.Play(after);
        Tap(_centre);
        Assert.Equal(clicks, _log.Count);

        // What it stopped can be dragged on at once.
        var place = scroll.Content.AnchoredPosition.Y;
        Drag(_centre, _centre + new Vector2(0, 100));
        Assert.True(scroll.Content.AnchoredPosition.Y > place + 50);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(5, 1)]
    public void BeforeASmallWindowAHandMayTrembleAsMuch(float monitorPixel, int clicks)
    {
        var (_, rows) = List(20);
        rows[5].Add(new Button { Click = { () => _log.Add("clicked") } });
        _stage.Screen.MonitorPixel = monitorPixel;
        _stage.Advance(0.01f);
        var place = _stage.Screen.GetScreenRect(rows[5]).Center;
        // The same 35 units are a drag where MonitorPixel is 1 and still a tap where it is 5. The
        // finger stays on the row either way, from 950 to 985.
        Drag(place, place + new Vector2(0, 35));
        Assert.Equal(clicks, _log.Count);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 300)]
    public void WhatIsSmallerThanItsViewRestsAtItsBeginningOrInItsMiddle(bool isCentered, float left)
    {
        var content = new Node("Content") { SizeDelta = new Vector2(400, 100) };
        _stage.Root.Children.Add(new Node("Scroll")
        {
            SizeDelta = new Vector2(1000),
            Components = { new ScrollView { Content = content, Horizontal = true, IsCentered = isCentered } },
            Children = { content },
        });
        _stage.Play(2);
        // The view is as wide as the stage, so content of 400 rests at 0, or centred at (1000 -
        // 400) / 2 = 300.
        Assert.Equal(left, _stage.Screen.GetScreenRect(content).X, 1f);
    }

    [Fact]
    public void AnElasticListSpringsBackAndADisabledOneOnlyScrollsByProgram()
    {
        var (scroll, rows) = List(20);
        _stage.Advance(0.01f);
        var top = _stage.Screen.GetScreenRect(rows[0]).Top;
        Drag(_centre, new Vector2(500, 600));
        // The list was at its beginning, so pulling it down by 400 takes it beyond its end stop,
        // and more than 100 of that shows.
        Assert.True(_stage.Screen.GetScreenRect(rows[0]).Top < top - 100);
        _stage.Play(2);
        Assert.Equal(top, _stage.Screen.GetScreenRect(rows[0]).Top, 0);
        scroll.Enabled = false;
        Drag(_centre, new Vector2(500, 1400));
        // 1 is the beginning of the list: the drag has not moved it, while setting the position
        // below still works.
        Assert.Equal(1, scroll.VerticalPosition);
        scroll.VerticalPosition = 0.5f;
        Assert.Equal(0.5f, scroll.VerticalPosition, 3);
    }

    [Theory]
    [InlineData(1 / 60f)]
    [InlineData(0.1f)]
    public void AfterAFlingTheNextPullMovesTheListWithTheFinger(float frame)
    {
        var (scroll, _) = List(500);
        _stage.Play(0.1);
        // Halfway through 50000 units of rows, so that neither pull comes near an end and its
        // spring.
        scroll.VerticalPosition = 0.5f;
        Pull(new Vector2(0, 300), frame);
        _stage.Play(5);
        var place = scroll.Content.AnchoredPosition.Y;
        Pull(new Vector2(0, -60), frame);
        _stage.Play(5);
        // The second pull goes down by 60 and may glide on that way. A remainder of the first
        // fling, which went up, would bring the result above -60.
        Assert.InRange(scroll.Content.AnchoredPosition.Y - place, -400, -60);
    }

    /// <summary>Where the mouse comes over a slow connection it rests for a moment again and again.</summary>
    [Theory]
    [InlineData(0, 1 / 60f, true)]
    [InlineData(0.05, 1 / 60f, true)]
    [InlineData(0.1, 1 / 60f, false)]
    [InlineData(0, 0.1f, true)]
    [InlineData(0.1, 0.1f, false)]
    public void AListGlidesOnAfterAFlingAndStaysWhereItWasPut(double rest, float frame, bool glides)
    {
        var (scroll, _) = List(500);
        _stage.Play(0.1);
        scroll.VerticalPosition = 0.5f;
        Pull(new Vector2(0, 300), frame, rest);
        var place = scroll.Content.AnchoredPosition.Y;
        _stage.Play(3);
        // Measured from the place after the release, so only what the list does on its own counts.
        // A rest of 0.05 s keeps the fling alive and one of 0.1 s ends it, at both frame lengths
        // where they are tried.
        Assert.Equal(glides, scroll.Content.AnchoredPosition.Y - place > 1);
    }

    [Fact]
    public void AToggleTellsItsValueAtOnceAndTurnsOnAClick()
    {
        var toggle = new Toggle { IsOn = true, Mark = new Node("mark") };
        toggle.Values.Subscribe(value => _log.Add($"{value}"));
        _stage.Root.Children.Add(new Node("toggle") { Components = { new TouchArea(), toggle }, Children = { toggle.Mark } });
        Tap(_centre);
        // Subscribing delivers the current value at once, here True, and the tap then adds False.
        Assert.Equal(["True", "False"], _log);
        Assert.False(toggle.Mark.ActiveSelf);
    }

    [Fact]
    public void AQuickTapIsATouchThatBeginsAndEnds()
    {
        _stage.On(FramePhase.Streams, _ => _log.AddRange(_stage.Pointers.Touches.Select(touch => $"{touch.Phase} {touch.Position.X}")));
        // All three are queued before any frame runs, and still each has to be seen by a frame of
        // its own.
        _stage.Pointers.Press(new Vector2(10, 0));
        _stage.Pointers.Release(new Vector2(20, 0));
        _stage.Pointers.Press(new Vector2(30, 0));
        _stage.Play(0.1);
        _stage.Pointers.Cancel();
        _stage.Play(0.1);
        // Distinct folds the frames in which the finger merely rests, whose number does not
        // matter, into one Stationary entry.
        Assert.Equal(["Began 10", "Ended 20", "Began 30", "Stationary 30", "Cancelled 30"], _log.Distinct());
    }

    [Fact]
    public void ATouchBeginsWhereTheFingerWentDownHoweverFarItGetsInThatFrame()
    {
        _stage.On(FramePhase.Streams, _ => _log.AddRange(_stage.Pointers.Touches.Select(touch => $"{touch.Phase} {touch.Position.X}")));
        _stage.Pointers.Press(new Vector2(10, 0));
        _stage.Pointers.Move(new Vector2(400, 0));
        _stage.Advance(0.1f);
        _stage.Pointers.Move(new Vector2(500, 0));
        _stage.Advance(0.1f);
        // The move to 400 came in the frame of the press, which reports the place of the press;
        // the next frame reports only where the finger is by then.
        Assert.Equal(["Began 10", "Moved 500"], _log);
    }

    [Fact]
    public void WhatTheSystemTakesAwayIsNotHeldAnyMore()
    {
        _stage.Pointers.Turn(PointerButton.Right, down: true);
        _stage.Keyboard.Press(ConsoleKey.D);
        _stage.Advance(0.01f);
        Assert.True(_stage.Pointers.IsButtonDown(PointerButton.Right) && _stage.Keyboard.IsDown(ConsoleKey.D));
        _stage.Pointers.Cancel();
        _stage.Keyboard.Cancel();
        // Even a frame without any time is enough for the cancelled button and key to read as up.
        _stage.Advance(0);
        Assert.False(_stage.Pointers.IsButtonDown(PointerButton.Right) || _stage.Keyboard.IsDown(ConsoleKey.D));
    }

    /// <summary>From 17 frames a second on each is lived through at once.</summary>
    [Theory]
    [InlineData(0.058f, 4, 1)]
    [InlineData(0.1f, 0, 1)]
    [InlineData(0.1f, 1, 2)]
    [InlineData(0.1f, 4, 3)]
    [InlineData(0.25f, 20, 8)]
    public void ALongFrameTakesAStepForEachPressAndEachReleaseThatWait(float seconds, int taps, int steps)
    {
        // A waiting move asks for no step of its own: without taps the answer stays 1.
        _stage.Pointers.Move(_centre);
        for (var tap = 0; tap < taps; tap++)
        {
            _stage.Pointers.Press(_centre);
            _stage.Pointers.Release(_centre);
        }

        // A tap is two events, so one tap in 0.1 s takes 2 steps. The length of the frame sets the
        // limit: 8 waiting events in 0.1 s get 3 steps, 40 in 0.25 s get 8, and a frame of 0.058 s
        // stays whole.
        Assert.Equal(steps, _stage.Pointers.StepsFor(seconds));
    }

    /// <summary>What sells comes to lie under the finger in each of the ways in which something can.</summary>
    [Theory]
    [InlineData("appears")]
    [InlineData("is uncovered")]
    [InlineData("moves up in its list")]
    [InlineData("sells something else")]
    public void WhatTakesSomethingDearHasToBeSeenFirst(string change)
    {
        var (_, rows) = List(2);
        var button = new Button { IsWary = true, Click = { () => _log.Add("bought") } };
        rows[1].Add(button);
        var window = new Node("window") { SizeDelta = new Vector2(1000, 2000), Components = { new Image() } };
        _stage.Root.Children.Add(window);
        // The window covers the entire stage and is active only in the case that takes it away
        // again.
        window.SetActive(change == "is uncovered");
        rows[1].SetActive(change != "appears");
        _stage.Play(2);
        // A tap shortly before the change, as from somebody who is busy tapping; the test after
        // this one shows that it makes the button wait longer.
        Tap(Vector2.Zero);
        switch (change)
        {
            case "appears":
                rows[1].SetActive(true);
                break;
            case "is uncovered":
                window.SetActive(false);
                break;
            case "moves up in its list":
                rows[0].SetActive(false);
                break;
            default:
                button.SellAnew();
                break;
        }

        // However often it is pressed meanwhile, and while somebody taps on.
        for (var tap = 0; tap < 15; tap++)
        {
            // The place is asked for anew each time, since the row moves when the one above it
            // goes.
            Tap(_stage.Screen.GetScreenRect(rows[1]).Center);
            _stage.Play(0.15);
        }

        Assert.Empty(_log);
        // Half a second without taps is enough for the next one to buy.
        _stage.Play(0.5);
        Tap(_stage.Screen.GetScreenRect(rows[1]).Center);
        Assert.Single(_log);
    }

    [Theory]
    [InlineData(false, 1.2)]
    [InlineData(true, 3)]
    public void WhoPressesOnAtSomethingDearIsHeardInTheEnd(bool tappedBefore, double patience)
    {
        var button = new Button { IsWary = true, Click = { () => _log.Add("bought") } };
        var sale = new Node("sale") { Components = { new Image(), button } };
        sale.SetActive(false);
        _stage.Root.Children.Add(sale);
        _stage.Play(2);
        if (tappedBefore)
        {
            Tap(_centre);
        }

        sale.SetActive(true);
        var came = _stage.Clock.Seconds;
        // The 10 s only keep the loop from running forever if the button never gives in.
        while (_log.Count == 0 && _stage.Clock.Seconds - came < 10)
        {
            _stage.Play(0.2);
            Tap(_centre);
        }

        // A round of waiting and tapping takes about 0.23 s, so the purchase can come up to that
        // much after the patience has run out; 0.3 allows for it.
        Assert.InRange(_stage.Clock.Seconds - came, patience, patience + 0.3);
    }

    /// <summary>
    /// Builds a column of rows, each 600 by 100, in a view of 600 by 1000 in the middle of the
    /// stage. FitContent makes the content as high as its rows, so 20 rows give 2000 and 2 rows
    /// leave nothing to scroll. Run a frame before reading rectangles, as the layout takes effect
    /// then.
    /// </summary>
    private (ScrollView Scroll, Node[] Rows) List(int count)
    {
        var rows = Enumerable.Range(0, count).Select(i => new Node($"row {i}") { SizeDelta = new Vector2(600, 100), Components = { new Image() } }).ToArray();
        var content = new Node("content") { SizeDelta = new Vector2(600), Components = { new ColumnLayout(), new FitContent { Height = true } }, Children = { rows } };
        var scroll = new ScrollView { Content = content };
        _stage.Root.Children.Add(new Node("list") { SizeDelta = new Vector2(600, 1000), Components = { scroll }, Children = { content } });
        return (scroll, rows);
    }

    /// <summary>
    /// Needs two frames because a press and a release that wait together are handled one per frame.
    /// </summary>
    private void Tap(Vector2 place)
    {
        _stage.Pointers.Press(place);
        _stage.Pointers.Release(place);
        _stage.Advance(1 / 60f);
        _stage.Advance(1 / 60f);
    }

    /// <summary>Drags from the middle, in three frames and with the last bit in the very frame of the release.</summary>
    private void Pull(Vector2 way, float frame, double rest = 0)
    {
        _stage.Pointers.Press(_centre);
        _stage.Advance(frame);
        for (var step = 1; step < 4; step++)
        {
            // Goes only to three quarters of the way: of 300 these are 75, 150 and 225, and the
            // rest comes with the release.
            _stage.Pointers.Move(_centre + (way * step / 4));
            _stage.Advance(frame);
        }

        if (rest > 0)
        {
            // With a rest the finger arrives before it waits, so the release adds no movement that
            // could start a fling.
            _stage.Pointers.Move(_centre + way);
            _stage.Play(frame + rest, frame);
        }

        _stage.Pointers.Release(_centre + way);
        _stage.Advance(frame);
    }

    /// <summary>
    /// Press and move fall into one frame and the release into the next, so the whole way is
    /// covered in a single step.
    /// </summary>
    private void Drag(Vector2 from, Vector2 to)
    {
        _stage.Pointers.Press(from);
        _stage.Pointers.Move(to);
        _stage.Advance(1 / 60f);
        _stage.Pointers.Release(to);
        _stage.Advance(1 / 60f);
    }

    private sealed class RecordingButton(List<string> log) : Button
    {
        /// <summary>
        /// States set without a transition are marked, which lets a test tell the initial state
        /// from later changes.
        /// </summary>
        protected override void OnState(ButtonState state, bool instant) => log.Add(instant ? $"{state} at once" : $"{state}");
    }
}
