/*
 * Builds the city screen: a tall map that scrolls, with plots for buildings, traffic, gifts and
 * one more building below the plots. Template creates the plots first, keeps them in the view as
 * parents for the prestige views, and places the same nodes on the map. The navigator and the new
 * label panel stand outside the scroll, so they stay in place while the map moves.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Events.Casino;
using Korvalith.Game.Production.Prestige.NewLabel;
using Korvalith.Game.Progression.MapGifts;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Prestige.City;

public sealed partial class BuildingsPresenter
{
    private const float MapHeight = 2960;
    private const float FirstRow = 272;
    /// <summary>
    /// A plot is 590 high, which leaves 50 between rows. The third row ends at 272 + 2 * 640 + 590
    /// = 2142, above the separate building at 2270.
    /// </summary>
    private const float RowHeight = 640;
    private const float FromTheMiddle = 322;
    /// <summary>
    /// The plots, the map manager and the navigator all take their number from here, so they can't
    /// disagree. More plots would also need room further down the map.
    /// </summary>
    private const int Plots = 6;

    [Template($"{GameLevel.ScreensFolder}/{nameof(ScreenType.City)}")]
    private static Node Template()
    {
        var view = new BuildingsPresenter { _prestigeViewParents = [.. Enumerable.Range(0, Plots).Select(Plot)] };
        var map = Kit.Picture("backgrounds/city").Named("TutorialMapArea").Sized(1125, MapHeight).With(new FitParent(ParentFit.Cover))
            .Holding(
                TrafficView.Lane(-40, -90, MapHeight, ("coral", 960), ("teal", 0), ("violet", -1000)),
                TrafficView.Lane(40, 120, MapHeight, ("gold", 440), ("sky", -500)))
            .Holding(view._prestigeViewParents)
            .Holding(QuibbyLandEntryPresenter.Building().Top(2270, -FromTheMiddle - 12))
            .Holding(Gifts());
        var scroll = new Node("Scroll")
        {
            Children = { map.Top() },
            Components = { new ScrollView { Content = map }, new MapManagerView(Plots) },
        };
        // The scroll reaches 16 into the bottom panel and 40 into the new label panel, so no gap
        // shows at their edges.
        return new Node("City") { Components = { new Image { Color = Palette.Plum }, view } }.Fill().Holding(
            scroll.Fill(0, GameLevel.BottomPanelHeight - 16, 0, GameLevel.TopPanelHeight + NewLabelPanel.Height - 40),
            MapNavigatorView.Build(scroll.Need<ScrollView>(), Plots).Bottom(GameLevel.BottomPanelHeight + 14),
            NewLabelPanel.Build().AcrossTop(NewLabelPanel.Height, GameLevel.TopPanelHeight));
    }

    // In the street, between the blocks.
    private static Node Gifts()
    {
        // The plots leave 2 * (322 - 240) = 164 free in the middle, just enough for places 150
        // wide.
        Node[] places = [.. new[] { 640f, 1580f }.Select(down => new Node("GiftPlace").Sized(150, 150).Top(down))];
        return new Node("Gifts") { Components = { new MapGiftsPresenter(places) } }.Fill().Holding(places);
    }

    /// <summary>
    /// Two plots to a row, even ones left and odd ones right. Index 3 gives row 3 / 2 = 1, so it
    /// stands 272 + 640 = 912 down, on the right.
    /// </summary>
    private static Node Plot(int index) => new Node($"Plot{index}").Sized(480, 590)
        .Top(FirstRow + (index / 2 * RowHeight), index % 2 == 0 ? -FromTheMiddle : FromTheMiddle);
}
