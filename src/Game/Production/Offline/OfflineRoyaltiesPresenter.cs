using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Offline;

/// <summary>Greets the player with what the label earned meanwhile, and offers to double it. The first half is paid already.</summary>
[AttributeViewType(ViewType.Window)]
public sealed class OfflineRoyaltiesPresenter : BaseAnimatedView<FadeViewAnimation>
{
    private SignalBus _signals = null!;
    private IViewController _views = null!;
    private OfflineService _offline = null!;
    private MoneyTagView _cashAmount = null!;
    private LocalizationText _timeAway = null!;
    private Button _double = null!;

    public override ViewLayer ViewLayer => ViewLayer.PopUp;

    [Inject]
    public void Construct(SignalBus signals, IViewController views, OfflineService offline)
    {
        (_signals, _views, _offline) = (signals, views, offline);
        _double.Click.Add(WatchToDouble);
    }

    public override void Show()
    {
        var away = TimeSpan.FromSeconds(_offline.OfflineSeconds);
        _timeAway.SetCustom(texts => string.Format(null, texts.GetText("offlineTime"), away.ToShortFormat(texts.GetText(LabelsContainer.TIME_FORMAT_KEY))));
        _signals.Fire(new AudioSignals.PlayAudioRequest("Yo3"));
        base.Show();

        // Counts up before the player's eyes.
        _cashAmount.Init(CurrencyType.Cash, Currency.Zero);
        _cashAmount.ChangeAmount(_offline.LastOfflineIncome);
    }

    protected override void InitializeAnimation() => Animation = new FadeViewAnimation(Node.Need<CanvasGroup>());

    private void WatchToDouble()
    {
        var reward = new RewardItem(nameof(CurrencyType.Cash), RewardTypes.Currency, _offline.LastOfflineIncome);
        _signals.Fire(new AdsSignals.AdActionRewardRequest { Param = AdType.DoubleOfflineRewardVideo, Param1 = reward, Action = () => ShowDoubled(reward.RewardGain) });
    }

    private void ShowDoubled(Currency gain)
    {
        _views.HideView(this);
        _views.ShowView<DoubleProfitPresenter, DoubleProfitPresenter.Data>(new(gain));
    }

    [Template]
    private static Node Template()
    {
        var view = new OfflineRoyaltiesPresenter { _cashAmount = new AnimatedModeyTagView { TweenSpeed = 1.4f } };
        var frame = Kit.Frame(
            Kit.Text(TextLook.Title, "offlineTitle").Fill(60, 16, 60, 10),
            Kit.Panel(Surface.InsetDark).AcrossTop(520).With(new ClipRect()).Holding(
                Kit.Picture("ui/rays", Palette.Lime.WithAlpha(0.35f)).Sized(1200, 1200).Center(0, 40).With(new TurningView()),
                Kit.Icon("Store/cash_3", 330).Center(0, 70),
                Kit.Value(TextLook.Title.Sized(92)).AcrossBottom(120, 20, 30).With(view._cashAmount)),
            Kit.Text(TextLook.Name, wrap: true).AcrossTop(120, 544, 20).Out(out view._timeAway),
            Kit.Button(ButtonLook.Gold, "offlineDouble", "ui/video").Sized(620, 150).Bottom(160).Out(out view._double),
            Kit.Button(ButtonLook.Plum, "offlineCollect").Sized(440, 124).Bottom(10).With(new HideViewButtonCommand()));
        return Kit.PopUp(frame.Sized(940, 1260).Center()).With(view);
    }
}
