/*
 * Builds the node tree of the Studio screen and hands its live parts to the presenter. Template
 * creates one presenter, attaches it to the root and lets TopPanel, Song, Instruments and Sale
 * each return a branch. Song, Instruments and Sale also fill the presenter's node and view fields
 * on the way. Those fields are null until their builder has run, so the tree must be complete
 * before a studio is shown. Which of the sale parts can be seen is decided later, by
 * UpdateActivity.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Songs.Widgets;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Studios.Room;

public sealed partial class StudioWindowPresenter
{
    /// <summary>
    /// Sets the header's height, the gap above the card list and the top of the first-purchase
    /// panel, so the three move together.
    /// </summary>
    private const float HeaderHeight = 116;
    private const int CrewSize = 4;

    [Template($"{GameLevel.ScreensFolder}/Studio/2")]
    private static Node Template()
    {
        // The builders must run on the same instance that is attached to the root; with a second
        // one the attached presenter's fields would stay null.
        var view = new StudioWindowPresenter();
        return new Node("Studio").Fill().With(view, new SwipePresenter(new Node("SwipeArea").Out(out Node swipes), ScreenType.Studio)).Holding(
            swipes.AcrossTop(StudioView.Height),
            view.TopPanel(),
            view.Song(),
            view.Instruments(),
            view.Sale(),
            FXConcertCountdownView.Build().AcrossTop(300, 560, 110));
    }

    /// <summary>
    /// Counter, albums and start button share one top position, and the two views at the end
    /// receive these nodes along with their texts.
    /// </summary>
    private Node TopPanel()
    {
        var counter = Kit.Picture("ui/progress_frame").Named("Counter").Sized(620, 84).Top().Holding(
            Kit.Icon("tabs/Concert", 92).Left(-20),
            Kit.Text(TextLook.SmallNumber.Left).Fill(84, 4, 250, 4).Out(out LocalizationText concert),
            Kit.Value(TextLook.Number.Right).Fill(350, 4, 110, 4).Out(out Node time),
            Kit.RoundButton(ButtonLook.Gold, "ui/bolt", 88).Right(-12).Named("SkipCountdown").With(new ShowViewButtonCommand(nameof(SkipConcertHintWindow))));
        var albums = Kit.Picture("ui/progress_frame").Named("Albums").Sized(620, 84).Top().Holding(
            Kit.Text(TextLook.SmallNumber).Fill(30, 4, 90, 4).Out(out LocalizationText albumsLeft),
            Kit.RoundButton(ButtonLook.Gold, "ui/bolt", 88).Right(-12).Named("SkipAlbums").With(new ShowViewButtonCommand(nameof(SkipAlbumsHintWindow))).Out(out Node skipAlbums));
        var start = Kit.Button(ButtonLook.Gold, "startConcert", "tabs/Concert").Sized(480, 100).Top().Named("StartConcert").With(new StartConcertRequestButtonCommand());
        // Made by hand because the same timer goes both onto the time node and into
        // TimeToStartConcertView.
        var timerView = new TimerView();
        time.With(timerView);
        return new Node("TopPanelTutorial").Sized(700, 200).Top(GameLevel.TopPanelHeight + 20).Holding(counter, albums, start)
            .With(
                new TimeToStartConcertView(counter, timerView, concert, start, FXConcertCountdownView.SecondsBeforeStart),
                new AlbumsToNextConcertView(albumsLeft, albums, skipAlbums));
    }

    private Node Song()
    {
        var step = Kit.Button(ButtonLook.Teal, Kit.Text(TextLook.Button.Sized(36)).Fill(14, 18, 14, 10).Out(out LocalizationText text)).Sized(220, 104).Named("UpgradeStep");
        _upgradeStep = step.With(new UpgradeInstrumentEnumButton(text));
        // With a height of 112 and an offset of 128, the row ends 16 units above the lower edge of
        // the swipe area.
        return Kit.Row(24).Named("CashArea").Sized(1085, 112).Top(StudioView.Height - 128).Holding(AlbumView.Build(), SongView.Build(), step);
    }

    private Node Instruments()
    {
        // Kept in a field because it is the parent of the cards spawned later, owned and empty
        // alike.
        _cards = Kit.Column(14, 4);
        _cards.Need<ColumnLayout>().Stretch = true;
        var scroll = Kit.Scroll(_cards);
        _scroll = scroll.Need<ScrollView>();
        var header = Kit.Picture("ui/ribbon").Named("Header").AcrossTop(HeaderHeight).Holding(
            Kit.RoundButton(ButtonLook.Plum, "ui/arrow_left", 92).Left(16).Named("Back").With(new SwitchStudioButtonCommand(-1)),
            Kit.Text(TextLook.Heading).Fill(130, 10, 130, 10).Out(out _name),
            Kit.RoundButton(ButtonLook.Plum, "ui/arrow_right", 92).Right(16).Named("ButtonRight").With(new SwitchStudioButtonCommand(1)));
        return new Node("Instruments").Fill(0, GameLevel.BottomPanelHeight, 0, StudioView.Height).Holding(
            new Node("Back") { Components = { new Image { Color = Palette.Night } } }.Fill(),
            new Node("List").Fill(20, 0, 20, HeaderHeight + 6).Holding(scroll),
            header);
    }

    /// <summary>What stands in the room of a studio that the label doesn't own.</summary>
    private Node Sale()
    {
        // Kept in a field because the studio's id is bound to it only when a studio for sale is
        // shown.
        _purchase = new PurchaseStudioButtonCommand();
        // The button covers 700 to 880, where the message about earlier instruments and the price
        // panel also lie. UpdateActivity shows either the button or the other two, so they don't
        // overlap on screen.
        _buyStudio = Kit.PriceButton(ButtonLook.Gold, "buyStudio", out _purchasePrice, _purchase).Sized(460, 180).Top(700).Named("BuyStudio");
        _pricePanel = Kit.Picture("ui/progress_frame").Sized(380, 84).Top(860).Holding(Kit.MoneyTag(TextLook.Heading, out _priceTag).Fill(20, 4, 20, 4));
        _purchaseInstruments = Kit.Text(TextLook.Number, "purchasePreviousInstruments", wrap: true).Sized(760, 130).Top(700);
        _firstPurchase = new Node("FirstPurchase").Fill(20, GameLevel.BottomPanelHeight, 20, StudioView.Height + HeaderHeight).Holding(
            Kit.Text(TextLook.Heading.In(Palette.Gold), wrap: true).AcrossTop(140, 110, 60).Out(out _accessToCharacters),
            Kit.Row(26).Named("Crew").AcrossTop(300, 290).With(new SlotsContentView(CrewSize)));
        return new Node("Sale").Fill().Holding(_firstPurchase, _purchaseInstruments, _pricePanel, _buyStudio);
    }
}
