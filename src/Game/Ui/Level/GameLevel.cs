/*
 * Builds the node tree of the game level: Build puts screens, overlays and panels on one canvas,
 * and the private methods make the parts. What features add comes in through a TemplateSlot, which
 * is given the folder of their templates. Screens, tabs and tab icons are found by the name of
 * their ScreenType, so renaming a member means moving its templates and icon too. A tab's
 * EmptyScreenLock asks IsFilled about the same folder that the screen's slot gets, so a screen
 * without templates has an unavailable tab.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Badges;
using Korvalith.Game.Ui.Buttons;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Toggles;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Level;

/// <summary>
/// The frame of the game level: the main screens between the counters above and the tabs below. Features fill it with templates in these folders:
/// a screen's own and its tab's, those over all screens, the counters', those of the round buttons on either side and those of the boosts that run.
/// </summary>
public static class GameLevel
{
    /// <summary>
    /// Constants, because attributes such as those in WalletCounters build their template paths
    /// from them at compile time.
    /// </summary>
    public const string ScreensFolder = "Prefabs/Screens";
    public const string OverlaysFolder = "Prefabs/Overlays";
    public const string TabsFolder = "Prefabs/Tabs";
    public const string CountersFolder = "Prefabs/Counters";
    public const string LeftButtonsFolder = "Prefabs/TopButtons/Left";
    public const string RightButtonsFolder = "Prefabs/TopButtons/Right";

    public const string BoostsFolder = "Prefabs/Boosts";

    /// <summary>What the round buttons take of the studio on either side.</summary>
    public const float SideButtonsWidth = 146;

    /// <summary>What the panels cover of every screen.</summary>
    public const float TopPanelHeight = 130;

    /// <inheritdoc cref="TopPanelHeight"/>
    public const float BottomPanelHeight = 190;

    private const float SideButtonsHeight = 880;
    private const float SideButtonsRim = 12;
    private const float HeightAboveCrew = 660;
    private const float CrewWidth = 888;

    /// <summary>
    /// The order in which the tabs join their row. Build makes a screen for each ScreenType there
    /// is, so a type left out here still gets a screen, but no tab.
    /// </summary>
    private static readonly ScreenType[] Tabs =
        [ScreenType.Shop, ScreenType.Managers, ScreenType.City, ScreenType.Studio, ScreenType.Concert, ScreenType.Road, ScreenType.Rewards];

    /// <summary>Whether a screen has anything to show.</summary>
    public static bool IsFilled(Templates templates, ScreenType screen) => templates.Under($"{ScreensFolder}/{screen}").Any();

    /// <summary>
    /// Panels sorts through its own canvas at UiOrder.Panels, above the screen windows of
    /// ViewCanvas and beneath its windows and pop-ups. SafeArea holds only the panels, while
    /// screens and overlays fill the whole canvas.
    /// </summary>
    public static Node Build() => new("Canvas")
    {
        Components = { new CanvasScaler(), new CanvasView() },
        Children =
        {
            new Node("Screens").Fill().Holding([.. Enum.GetValues<ScreenType>().Select(Screen)]),
            new Node("Overlays").Fill().With(new TemplateSlot(OverlaysFolder)),
            new Node("Panels")
            {
                Components = { new Canvas { OverrideSorting = true, Order = UiOrder.Panels } },
                Children = { new Node("SafeArea") { Components = { new SafeAreaView() }, Children = { TopPanel(), TopButtons(), BottomPanel() } }.Fill() },
            }.Fill(),
        },
    };

    private static Node Screen(ScreenType type) => new Node(type.ToString())
    {
        Components = { new GameScreenView(type), new TemplateSlot($"{ScreensFolder}/{type}") },
    }.Fill();

    /// <summary>
    /// The row keeps 14 free above and below, which leaves 130 - 28 = 102 for counters that are 76
    /// high.
    /// </summary>
    private static Node TopPanel() => new Node("TopPanel")
    {
        Components = { new TopUIPanelView() },
        Children =
        {
            Kit.Row(34).Named("Counters").Fill(20, 14, 20, 14).With(new TemplateSlot(CountersFolder)),
        },
    }.AcrossTop(TopPanelHeight);

    /// <summary>
    /// The strip starts 16 below the top panel, at 130 + 16 = 146, and ends at 146 + 880 = 1026,
    /// with 12 free on either side.
    /// </summary>
    private static Node TopButtons()
    {
        // Both columns are made first because the presenter, which switches them on and off, and
        // the list of children need the same nodes.
        var left = Buttons("Left", LeftButtonsFolder, edge: 0);
        var right = Buttons("Right", RightButtonsFolder, edge: 1);
        return new Node("TopButtons")
        {
            Components =
            {
                new GameScreenView(ScreenType.Studio),
                new TopButtonsWindowPresenter(left, right),

                // Some buttons carry a time below and a badge above.
                new SideColumns { Gap = 50, LeastGap = 30, HeightAboveMiddle = HeightAboveCrew, MiddleWidth = CrewWidth },
            },
            Children = { left, right },
        }.AcrossTop(SideButtonsHeight, TopPanelHeight + 16, SideButtonsRim);
    }

    private static Node Buttons(string name, string folder, float edge)
    {
        var column = Kit.Column().Named(name).Sized(130, 0).Fitting(height: true).With(new TemplateSlot(folder));
        // An edge of 0 pins the column to the upper left corner, 1 to the upper right. The pivot
        // sits in that same corner, so the column grows downwards as its content gets taller.
        // Placement's corner methods would put the pivot in the middle, and it would grow both
        // ways.
        column.AnchorMin = column.AnchorMax = column.Pivot = new Vector2(edge, 1);
        return column;
    }

    private static Node BottomPanel() => Kit.Picture("ui/tab_bar").Named("BottomPanel").AcrossBottom(BottomPanelHeight).With(new BottomUIPanelView()).Holding(
        new Node("Tabs")
        {
            Components = { new RowLayout { Stretch = true }, new ToggleButtonsGroup() },
            Children = { Tabs.Select(Tab) },
        }.Fill(8, 0, 8, 0));

    private static Node Tab(ScreenType type)
    {
        // Each Out takes from the node it is chained to: back is the slab's image, icon the node
        // inside the slab. The look below needs both.
        var slab = Kit.Picture("ui/tab").Named("Slab").Fill().Out(out Image back).Holding(Kit.Icon($"tabs/{type}", 104).Center().Out(out Node icon));
        var look = new TabScreenButtonGraphicCommand
        {
            IconTransform = icon,
            Back = back,
            LockedButton = Lock().Out(out Node locked),
            SelectedScaleDelta = 90,
            SelectedIconDeltaPosition = new Vector2(0, 4),
            SelectedIconTargetSize = new Vector2(140),
        };
        // Components must stay before Children, because badge gets its value there.
        return new Node(type.ToString())
        {
            Components =
            {
                new TouchArea(),
                new LayoutElement { Flexible = Vector2.UnitX },
                new CustomButton { Slab = slab },
                new SelectScreenCommand(type),
                look,
                new EmptyScreenLock(type, look),
                new TemplateSlot($"{TabsFolder}/{type}"),
                new IngameNotificationGroupView(CallsOf(type)) { Icon = Kit.Badge().Sized(52, 52).TopRight(4, 4).Out(out Node badge), ToggleButtonCommand = look },
            },
            Children = { slab, badge, locked },
        };
    }

    /// <summary>What on a screen may call the player there.</summary>
    private static IngameNotificationType[] CallsOf(ScreenType type) => type switch
    {
        ScreenType.Managers => [IngameNotificationType.ManagerCanUpgrade],
        ScreenType.City => [IngameNotificationType.MapGift],
        ScreenType.Road => [IngameNotificationType.NewQuests, IngameNotificationType.CompletedQuests, IngameNotificationType.RoadToGloryAnyReward],
        ScreenType.Rewards => [IngameNotificationType.Achievements, IngameNotificationType.DailyReward],
        _ => [],
    };

    /// <summary>
    /// Fills the tab with a touch area and a button of its own, which carry the hint about the
    /// locked tab.
    /// </summary>
    private static Node Lock() => new Node("Lock")
    {
        Components =
        {
            new TouchArea(),
            new Engine.Ui.Button(),
            new TextHintButtonCommand { TitleKey = "tabLockedName", DescriptionKey = "tabLockedDescription" },
        },
        Children = { Kit.Icon("ui/lock", 64).BottomRight(10, 12) },
    }.Fill();
}
