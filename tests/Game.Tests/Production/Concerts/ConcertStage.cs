using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Production.Concerts;

/// <summary>The whole game before its first concert: ten seconds of waiting, then ten to raise 100 hype.</summary>
internal sealed class ConcertStage : IDisposable
{
    public const double Wait = 10;
    public const double Limit = 10;
    public const double Fade = 1;
    public const double End = 3.2;

    private GameHarness _game;

    public ConcertStage(Action<GameData>? change = null, Action<Engine.Composition.Composer>? install = null)
    {
        _game = new GameHarness(
            balance =>
            {
                foreach (var concert in balance.Concerts!)
                {
                    (concert!.ConcertTime, concert.TimeToStartConcert, concert.RequiredHype) = ((int)Limit, (int)Wait, 100);
                }

                change?.Invoke(balance);
            },
            install).Start();
    }

    public GameHarness Game => _game;

    public ConcertService Concerts => _game.Get<ConcertService>();

    public ScreenType Screen => _game.Get<GameScreenManager>().ActiveScreenType;

    public bool IsSecondChanceOffered => _game.Get<IViewController>().IsViewShowing(typeof(ConcertResetAdWindowPresenter));

    public Currency Cash => _game.Get<CurrencyService>().GetCurrency(CurrencyType.Cash);

    public void Play(double seconds) => _game.Play(seconds);

    public void Fire<TSignal>()
        where TSignal : class, new() => _game.Signals.Fire<TSignal>();

    /// <summary>Waits for the concert and for its curtain.</summary>
    public void Begin()
    {
        Play(Wait + 0.2);
        Assert.Equal(ConcertState.Pending, Concerts.CurrentConcertState);
        Play(Fade);
        Assert.Equal(ScreenType.Concert, Screen);
    }

    public void Cheer() => Concerts.AddHypeToConcertProgress(Concerts.TargetConcertProgress);

    public void Win()
    {
        Begin();
        Cheer();
        Play(0.1);
    }

    public void Lose()
    {
        Play(Fade + Limit + 0.5);
        Assert.Equal(ConcertState.Failed, Concerts.CurrentConcertState);
        Play(End + Fade);
    }

    public void Earn(int instrumentLevel = 1)
    {
        _game.Get<InstrumentInventory>().CreateModelById("ins1st1")!.SetInitialState(instrumentLevel);
        _game.Signals.Fire(new InstrumentSignals.InstrumentPurchased("ins1st1"));
        Play(0.1);
    }

    public void KillAndRestart()
    {
        _game = _game.Restart();
    }

    public void Dispose() => _game.Dispose();
}
