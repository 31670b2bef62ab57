using Korvalith.Engine.Composition;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Taps;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Playthrough.Habits;

/// <summary>Calls a lost concert again when it looks winnable, and opens the chests of the won ones.</summary>
internal sealed class Performing(IContainer game, double tapsPerSecond) : IHabit
{
    // Some criticals are luck that nobody counts on.
    private const double Confidence = 1.05;

    private readonly SignalBus _signals = game.Resolve<SignalBus>();
    private readonly ConcertService _concerts = game.Resolve<ConcertService>();
    private readonly StudioService _studios = game.Resolve<StudioService>();
    private readonly GameScreenManager _screens = game.Resolve<GameScreenManager>();
    private readonly ChestInventory _chests = game.Resolve<ChestInventory>();
    private readonly IViewController _views = game.Resolve<IViewController>();
    private readonly TapPower _taps = game.Resolve<TapPower>();

    public void Tap()
    {
        if (_screens.ActiveScreenType == ScreenType.Concert)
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
        if (_views.IsViewShowing(typeof(ConcertResetAdWindowPresenter)))
        {
            _views.HideView<ConcertResetAdWindowPresenter>();
        }

        if (_concerts.CurrentConcertState == ConcertState.Failed && _concerts.ConcertsFailedCounter > 0 && LooksWinnable)
        {
            _signals.Fire<ConcertSignals.RestartConcertRequest>();
        }

        if (_concerts is { CurrentConcertState: ConcertState.Completed, IsMilestoneConcert: true } && _screens.ActiveScreenType == ScreenType.Studio)
        {
            OpenChest(_concerts.CurrentConcertSettings!.ChestId);
        }

        return _concerts.IsConcertActive;
    }

    private bool LooksWinnable
    {
        get
        {
            var hypePerSecond = (tapsPerSecond * _taps.ConcertHype.ToDouble()) + _studios.ConcertTotalHype.ToDouble();
            return hypePerSecond * _concerts.CurrentConcertSettings!.ConcertTime * Confidence >= _concerts.TargetConcertProgress.ToDouble();
        }
    }

    private void OpenChest(string id)
    {
        if (_chests.GetModelById(id) is not { CurrentRewardItems.Count: > 0 } chest)
        {
            _signals.Fire(new ChestSignals.GenerateChestRequest { Param = id, SourceType = SourceType.Concert });
            return;
        }

        _signals.Fire(new RewardSignals.ApplyRewardRequest([.. chest.CurrentRewardItems], SourceType.Concert));
        _signals.Fire(new ChestSignals.CollectChestRequest { Param = id });
    }
}
