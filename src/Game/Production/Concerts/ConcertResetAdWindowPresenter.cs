using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Concerts;

/// <summary>Offers more time at a concert that is about to be lost. Closing it declines.</summary>
public sealed class ConcertResetAdWindowPresenter : AnimatedPopUpView
{
    private ConcertService _concerts = null!;
    private IViewController _views = null!;
    private INoAds? _noAds;
    private LocalizationText _text = null!;
    private Button _accept = null!;

    [Inject]
    public void Construct(ConcertService concerts, IViewController views, INoAds? noAds = null) => (_concerts, _views, _noAds) = (concerts, views, noAds);

    public override void Show()
    {
        _text.Id = _noAds?.IsOwned == true ? LocalizationConstants.Ads.EXTEND_CONCERT_NO_ADS : LocalizationConstants.Ads.EXTEND_CONCERT_ADS;
        _accept.Click.Clear();
        _accept.Click.Add(() => SignalBus.Fire(new AdsSignals.AdStructParamWithActionRequest { Param = AdType.ExtendConcertTimeVideo, Action = Accept }));
        base.Show();
    }

    private void Accept()
    {
        _concerts.ResetTimer();
        _views.HideView(this);
    }

    [Template]
    private static Node Template()
    {
        var text = Kit.Paragraph(TextLook.Body.Sized(44)).Sized(780, 60).Center(0, 90).Out(out LocalizationText offer);
        var accept = Kit.Button(ButtonLook.Gold, "extendConcertButton").Sized(560, 132).Bottom(20).Out(out Button button);
        return Kit.PopUp(Kit.WindowFrame("extendConcertTitle", text, accept).Sized(960, 760)).With(new ConcertResetAdWindowPresenter
        {
            _text = offer,
            _accept = button,
        });
    }
}
