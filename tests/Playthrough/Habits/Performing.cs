/*
 * Looks after concerts in two separate ways: Tap sends one tap to the stage or the studio,
 * whichever screen is active, while Act takes the decisions around a concert. The steps of Act
 * don't exclude one another, so one call may change the screen, restart a concert and skip albums.
 * All of them read the state afresh from the services.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Taps;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui.Screens;

namespace Korvalith.Playthrough.Habits;

/// <summary>Calls a lost concert again when it looks winnable, opens the chests of the won ones, and skips a long row of old albums.</summary>
internal sealed class Performing(Visit visit, Hands hands, Temper temper) : IHabit
{
    // What criticals add on average.
    private const double Confidence = 1.1;

    /// <summary>
    /// From this many albums left, skipping is worth its price.
    /// </summary>
    private const int TediousAlbums = 20;

    private readonly SignalBus _signals = visit.Services.Resolve<SignalBus>();
    private readonly ConcertService _concerts = visit.Services.Resolve<ConcertService>();
    private readonly StudioService _studios = visit.Services.Resolve<StudioService>();
    private readonly GameScreenManager _screens = visit.Services.Resolve<GameScreenManager>();
    private readonly CurrencyService _currencies = visit.Services.Resolve<CurrencyService>();
    private readonly SkipPrices _skipPrices = visit.Services.Resolve<SkipPrices>();
    private readonly TapPower _taps = visit.Services.Resolve<TapPower>();

    /// <summary>
    /// Found on the first tap on stage and kept from then on. A search that finds nothing is
    /// repeated at the next tap.
    /// </summary>
    private ConcertTapInteraction? _stage;

    public bool IsOnStage => _screens.ActiveScreenType == ScreenType.Concert;

    public void Tap()
    {
        if (!hands.AreFree)
        {
            return;
        }

        // A stage that is closed swallows the tap, as the studio branch asks for another screen.
        if (IsOnStage && IsStageOpen)
        {
            _signals.Fire(new ConcertSignals.ScreenTapRequest());
        }
        else if (_screens.ActiveScreenType == ScreenType.Studio)
        {
            _signals.Fire(new StudioSignals.ScreenTapRequest());
        }
    }

    public bool Act()
    {
        // Lessons leave the player wherever they end, and the music plays in the studio.
        if (_screens.ActiveScreenType is not (ScreenType.Studio or ScreenType.Concert) && hands.AreFree)
        {
            hands.Press(nameof(ScreenType.Studio));
        }

        // The forecast is made only for a failed concert. A green player also tries again without
        // good prospects, but just after the first failure; later ones need the forecast.
        if (_concerts.CurrentConcertState == ConcertState.Failed && _concerts.ConcertsFailedCounter > 0
            && (LooksWinnable || (temper.IsGreen && _concerts.ConcertsFailedCounter == 1)))
        {
            _signals.Fire<ConcertSignals.RestartConcertRequest>();
        }

        // The chest is pressed in the studio, so after a change of screen above it may have to
        // wait for another call.
        if (_concerts is { CurrentConcertState: ConcertState.Completed, IsMilestoneConcert: true } && _screens.ActiveScreenType == ScreenType.Studio
            && hands.AreFree)
        {
            hands.Press("TakeChest");
        }

        if (_concerts.AlbumsLeftCount() >= TediousAlbums && _currencies.CanPurchaseItem(_skipPrices.Albums))
        {
            _signals.Fire(new ConcertSignals.SkipAlbumsRequest());
        }

        // Tells whether a concert is on, whatever the steps above did.
        return _concerts.IsConcertActive;
    }

    /// <summary>Before the curtain and after the last moment taps count for nothing.</summary>
    private bool IsStageOpen => (_stage ??= visit.Root.GetInChildren<ConcertTapInteraction>())?.Node.Need<Graphic>().Raycast == true;

    private bool LooksWinnable
    {
        get
        {
            // Taps and crew together: 4 taps a second of 50 hype each and a crew of 100 make 300 a
            // second.
            var hypePerSecond = (temper.TapsOnStage * _taps.ConcertHype.ToDouble()) + _studios.ConcertTotalHype.ToDouble();
            // A second chance that is still there counts as a second full round. At 300 a second,
            // 30 seconds give 9900 with the confidence added, enough for a target of 9000 but not
            // for 10000.
            var time = _concerts.CurrentConcertSettings!.ConcertTime * (_concerts.IsSecondChanceRested ? 2 : 1);
            return hypePerSecond * time * Confidence >= _concerts.TargetConcertProgress.ToDouble();
        }
    }
}
