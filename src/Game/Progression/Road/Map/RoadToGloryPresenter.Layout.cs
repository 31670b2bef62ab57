/*
 * Builds the Road screen and fills the presenter's fields: a clipped area between the top and
 * bottom panels holds the scrolling map, with buttons, title, route list and dashboard over it.
 * The invisible node Seen marks the part of the map left uncovered and serves the camera as its
 * window. UpdateView resizes that node and switches the buttons, so it has to run whenever the
 * zoom state or the dashboard changes.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Road.Map;

public sealed partial class RoadToGloryPresenter
{
    /// <summary>
    /// Also sets where the buttons begin and how much UpdateView takes off the top of the visible
    /// part.
    /// </summary>
    private const float TitleHeight = 84;
    private const float ListShare = 0.4f;

    [Template($"{GameLevel.ScreensFolder}/{nameof(ScreenType.Road)}")]
    private static Node Template()
    {
        var view = new RoadToGloryPresenter();
        var map = RoadToGloryMapPresenter.Build(out view._map).Center();
        var scroll = new ScrollView { Content = map, Horizontal = true, IsCentered = true, Wheel = false };
        var seen = new Node("Seen").Fill().Out(out view._view);
        view._camera = new CameraMapController(scroll) { Window = seen };
        var list = RoadToGloryWindowPresenter.Build(out view._window);
        (list.AnchorMin, list.AnchorMax, list.SizeDelta, list.AnchoredPosition) = (Vector2.Zero, new Vector2(1, ListShare), Vector2.Zero, Vector2.Zero);
        return new Node("Road") { Components = { new Image { Color = Color.Hex("3FA3D0") }, view } }.Fill().Holding(
            new Node("Area").Fill(0, GameLevel.BottomPanelHeight - 16, 0, GameLevel.TopPanelHeight - 10).With(new ClipRect()).Holding(
                new Node("ScrollMapHelper") { Children = { map }, Components = { view._camera, scroll } }.Fill(),
                seen,
                Buttons(view),
                Kit.Picture("ui/rounded", Palette.Ink.WithAlpha(0.93f)).Named("Title").AcrossTop(TitleHeight, 22, 60)
                    .Holding(Kit.Text(TextLook.Heading.Sized(42)).Fill(30, 4, 30, 4).Out(out view._title)),
                list,
                DashboardQuestsPresenter.Build(out view._dashboard)));
    }

    private static Node Buttons(RoadToGloryPresenter view) => Kit.Column(16).Named("Buttons").Sized(120, 420).TopRight(20, TitleHeight + 44).Holding(
        Kit.RoundButton(ButtonLook.Teal, "Map/zoom_in", 112).Named("ZoomIn").Out(out view._zoomIn),
        Kit.RoundButton(ButtonLook.Teal, "Map/zoom_out", 112).Named("ZoomOut").Out(out view._zoomOut),
        Kit.RoundButton(ButtonLook.Plum, "Map/find", 112).Named("Find").Out(out view._findLocation));

    // Places are looked for in the part of the map that no panel covers.
    private void UpdateView()
    {
        // An open dashboard counts first, then the near view, which has no list, and otherwise the
        // list. In an area 1600 high the list takes 640 and the title 84, which leaves 876 to look
        // through.
        _view.Fill(0, _dashboard.IsShown ? _dashboard.Node.Size.Y : _isNear ? 0 : _window.Node.Size.Y, 0, TitleHeight);
        _zoomIn.Node.SetActive(!_isNear);
        _zoomOut.Node.SetActive(_isNear);
        _findLocation.Node.SetActive(_isNear);
    }
}
