/*
 * Lays out the free chest panel and leaves its behaviour to an initializer chosen by the player's
 * no-ads status. Build makes the nodes and fills the properties; OnCreated then follows the status
 * and passes the view to a new initializer at each change. The properties have to be filled before
 * that, since Setup writes to them at once.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Ui;
using R3;

namespace Korvalith.Game.Store.Ads;

/// <summary>The shop's two free chests: one a day, and one for an ad.</summary>
public sealed class FreeChestView : Component
{
    /// <summary>Where the button stands that opens a chest. Which one that is changes with time and with the player's status.</summary>
    public const string FreeOpenButtonName = "FreeOpenButtonView";

    /// <summary>
    /// Holds the initializer in charge; assigning the next one disposes the one before.
    /// </summary>
    private readonly SerialDisposable _initializer = new();
    private FreeChestViewInitializerFactory _initializers = null!;
    private NoAdsService _noAds = null!;

    public LocalizationText TitleText { get; private set; } = null!;

    public Node AdsTimerHolder { get; private set; } = null!;

    public Image AdsTimerIcon { get; private set; } = null!;

    public TimerView AdsTimeView { get; } = new();

    public Node FreeTimerHolder { get; private set; } = null!;

    public TimerView TimeView { get; } = new();

    public Image ChestIcon { get; private set; } = null!;

    public Button OpenChestButton { get; private set; } = null!;

    public AdActionButtonCommand OpenChestAdAction { get; } = new();

    [Inject]
    public void Construct(FreeChestViewInitializerFactory initializers, NoAdsService noAds) => (_initializers, _noAds) = (initializers, noAds);

    protected override void OnCreated()
    {
        Life.Add(_initializer);
        // The status emits its current value on subscribing, so the panel is set up at once, and
        // again when the player buys.
        Life.Add(_noAds.HasNoAdsStatus.Subscribe(_ =>
        {
            var initializer = _initializers.Create(_noAds.CurrentAdsBehaviour);
            // Assigned before Setup, so the old initializer has taken its click handler off the
            // shared button before the new one adds its own. The cast relies on the initializer
            // being disposable, which both inherit from BaseFreeChestViewInitializer.
            _initializer.Disposable = (IDisposable)initializer;
            initializer.Setup(this);
        }));
    }

    public static Node Build(float width)
    {
        var view = new FreeChestView();
        // The lime and the sky button lie on the same spot, as Refresh never shows both. Parts
        // come out into locals first, because a property can't be an out argument.
        var panel = Kit.Panel(Surface.CardGold).Sized(width, 330).Named("FreeChest").With(view).Holding(
            Kit.Icon(size: 280).Left(30, 4).Out(out Image chest),
            Kit.Text(TextLook.Heading.Left).Fill(340, 224, 30, 20).Out(out LocalizationText title),
            Kit.Row(16).Sized(width - 380, 76).BottomRight(30, 144).Holding(
                Timer(view.TimeView, "ui/clock", out _).Out(out Node freeTimer),
                Timer(view.AdsTimeView, "ui/ads", out var adsIcon).Out(out Node adsTimer)),
            new Node(FreeOpenButtonName).Sized(width - 380, 112).BottomRight(30, 22).Holding(
                Kit.Button(ButtonLook.Lime, "openFreeChest").Sized(420, 112).Center().Out(out Button open),
                Kit.Button(ButtonLook.Sky, "openFreeChest", "ui/video").Sized(420, 112).Center().With(view.OpenChestAdAction)));
        (view.ChestIcon, view.TitleText, view.FreeTimerHolder, view.AdsTimerHolder, view.AdsTimerIcon, view.OpenChestButton) =
            (chest, title, freeTimer, adsTimer, adsIcon, open);
        return panel;
    }

    /// <summary>
    /// The picture is handed out because Refresh changes the icon of the ad timer; the daily timer
    /// keeps its clock, so its caller discards it.
    /// </summary>
    private static Node Timer(TimerView time, string icon, out Image picture) => Kit.Picture("ui/progress_frame").Sized(290, 76).Holding(
        Kit.Value(TextLook.Number).Fill(74, 6, 22, 6).With(time),
        Kit.Icon(icon, 80).Left(-8).Out(out picture));
}
