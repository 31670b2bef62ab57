/*
 * Tells the player how long he was away and what that time earned. Template builds the nodes and
 * hands the view those it must change later, and Construct receives the services. Show then writes
 * the time, lets the initializer for the current ads behaviour arrange the buttons, opens the
 * window and starts the count. The figures come from OfflineService, which must hold them before
 * Show is called.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Offline;

/// <summary>Greets the player with what the label earned meanwhile, and offers to double it. The first half is paid already.</summary>
[AttributeViewType(ViewType.Window)]
public sealed class OfflineRoyaltiesPresenter : BaseAnimatedView<FadeViewAnimation>
{
    private SignalBus _signals = null!;
    private OfflineService _offline = null!;
    private MoneyTagView _cashAmount = null!;
    private LocalizationText _timeAway = null!;
    private OfflineRoyaltiesInitializerFactory _initializers = null!;
    private NoAdsService _noAds = null!;

    public override ViewLayer ViewLayer => ViewLayer.PopUp;

    public AdActionRewardButtonCommand AdSignalButton { get; } = new();

    /// <summary>Closes the window and leaves the income as it is.</summary>
    public Node SkipButton { get; private set; } = null!;

    /// <summary>What players without ads get every day; a press takes it.</summary>
    public Node DailyBonus { get; private set; } = null!;

    public MoneyTagView DailyBonusAmount { get; private set; } = null!;

    [Inject]
    public void Construct(SignalBus signals, OfflineService offline, OfflineRoyaltiesInitializerFactory initializers, NoAdsService noAds) =>
        (_signals, _offline, _initializers, _noAds) = (signals, offline, initializers, noAds);

    public override void Show()
    {
        // GreetedSeconds belongs to the income shown, while OfflineSeconds follows each later
        // absence. If the game starts after 3600 seconds and the player then leaves for 120 before
        // the greeting appears, it still tells of 3600.
        var away = TimeSpan.FromSeconds(_offline.GreetedSeconds);
        _timeAway.SetCustom(texts => string.Format(null, texts.GetText("offlineTime"), away.ToShortFormat(texts.GetText(LabelsContainer.TIME_FORMAT_KEY))));
        _signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SPEECH_QUONTO_YO_3));
        // Done at each showing, as the ads behaviour or a cooldown may have changed since the last
        // one, and before base.Show, so that the window opens with the right buttons.
        _initializers.Create(_noAds.CurrentAdsBehaviour).Setup(this);
        base.Show();

        // Counts up before the player's eyes.
        _cashAmount.Init(CurrencyType.Cash, Currency.Zero);
        // This is the income after OfflineService has capped it at the greatest amount of Cash,
        // and the same figure that the doubling offers.
        _cashAmount.ChangeAmount(_offline.LastOfflineIncome);
    }

    /// <summary>
    /// The fade works on the CanvasGroup of the window's own node, so that node must have one.
    /// </summary>
    protected override void InitializeAnimation() => Animation = new FadeViewAnimation(Node.Need<CanvasGroup>());

    [Template]
    private static Node Template()
    {
        var view = new OfflineRoyaltiesPresenter { _cashAmount = new AnimatedModeyTagView { TweenSpeed = 1.4f } };
        view.SkipButton = Kit.Button(ButtonLook.Plum, "offlineCollect").Sized(440, 124).With(new HideViewButtonCommand());
        // The amount's view comes back through the out parameter, since the initializer for
        // players without ads has to fill it in later.
        var daily = Kit.Button(ButtonLook.Teal, Kit.MoneyTag(TextLook.Button, out var dailyAmount).Fill(20, 26, 20, 14))
            .Sized(260, 124).Named("DailyBonus").With(new ApplyCurrencyNoAdsBonusButtonCommand());
        dailyAmount.IsGain = true;
        (view.DailyBonus, view.DailyBonusAmount) = (daily, dailyAmount);
        // The lower row holds both the skip button and the daily bonus. Setup switches each on or
        // off, so the row may show either, both or none.
        var frame = Kit.Frame(
            Kit.Text(TextLook.Title, "offlineTitle").Fill(60, 16, 60, 10),
            Kit.Showcase(
                Palette.Lime,
                Kit.Icon("Store/cash_3", 330).Center(0, 70),
                Kit.Value(TextLook.Title.Sized(92)).AcrossBottom(120, 20, 30).With(view._cashAmount)).AcrossTop(520),
            Kit.Text(TextLook.Name, wrap: true).AcrossTop(120, 544, 20).Out(out view._timeAway),
            Kit.Button(ButtonLook.Sky, "offlineDouble", "ui/video").Sized(620, 150).Bottom(160).With(view.AdSignalButton),
            Kit.Row(24).AcrossBottom(124, 10).Holding(view.SkipButton, daily));
        return Kit.PopUp(frame.Sized(940, 1260).Center()).With(view);
    }
}
