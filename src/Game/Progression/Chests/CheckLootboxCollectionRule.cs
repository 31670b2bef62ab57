/*
 * Works through the chests the player holds, one at a time. A collect request counts the chest,
 * then refills, refills from its queue or removes it, and schedules a check. The check looks for
 * the next chest and either asks for its window or, during a tutorial, pays it directly. Both ways
 * lead back to a collect request, which keeps the chain going until no chest is left.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Progression.Chests;

/// <summary>Takes a chest away when it is emptied, and opens the next one that waits.</summary>
public sealed class CheckLootboxCollectionRule(
    SignalBus signals,
    ChestInventory chests,
    StatisticService statistics,
    IViewController views,
    GeneralQuestSettings questSettings,
    ITutorials tutorials,
    PlayerAttention attention)
    : IGameRule, IInitializable, IDisposable
{
    // The window of the last chest has closed by then.
    private const int FramesBeforeNext = 2;

    /// <summary>
    /// Each new timer replaces the pending one, so several calls within two frames end in a single
    /// Check.
    /// </summary>
    private readonly SerialDisposable _next = new();
    private readonly SerialDisposable _later = new();
    private IDisposable? _progress;

    public void Initialize()
    {
        _progress = signals.ProgressBegun().Subscribe(_ => CheckSoon());
        signals.Subscribe<ChestSignals.CollectChestRequest>(request => Collect(chests.GetModelById(request.ChestId)));
        signals.Subscribe<ChestSignals.GenerateChestRequest>(request =>
        {
            if (request.OpensLater)
            {
                // A later request replaces the errand still waiting. One is enough, as Check looks
                // through all held chests itself.
                _later.Disposable = attention.WhenFree(Check, Errand.Owed);
            }
        });
    }

    public void Dispose()
    {
        _progress?.Dispose();
        _next.Dispose();
        _later.Dispose();
    }

    private void Collect(ChestModel? chest)
    {
        if (chest is null)
        {
            return;
        }

        statistics.IncreaseLootBoxes();
        // A timer's chest is never removed: Refill clears IsOwed, so Check passes over it until it
        // is owed again. Others stay only while a further source is queued.
        if (chest.ChestType == ChestTypes.Timer)
        {
            statistics.IncreaseFreeLootBoxes();
            chest.Refill();
        }
        else if (!chest.TryGenerateNext())
        {
            chests.RemoveModel(chest.Id);
        }

        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
        CheckSoon();
    }

    private void CheckSoon() => _next.Disposable = Observable.TimerFrame(FramesBeforeNext).Subscribe(_ => Check());

    // The daily mission gathers rewards in its chest and opens it itself.
    private void Check()
    {
        // A chest with a timer counts only when it is owed, any other one unless it belongs to the
        // daily mission.
        var chest = Array.Find(chests.Models, chest => chest.ChestType == ChestTypes.Timer ? chest.IsOwed : chest.Id != questSettings.DailyMissionChestId);
        if (chest is null || views.IsViewShowing(typeof(LootboxWindowPresenter)))
        {
            return;
        }

        if (tutorials.IsTutorialRunning.CurrentValue)
        {
            // No window opens during a tutorial. The reward is applied first, because the collect
            // request empties or removes the chest.
            signals.Fire(new RewardSignals.ApplyRewardRequest([.. chest.CurrentRewardItems], chest.SourceType));
            signals.Fire(new ChestSignals.CollectChestRequest { Param = chest.Id });
        }
        else
        {
            // IsHeld makes the request open this chest instead of queueing it as a further one.
            signals.Fire(new ChestSignals.GenerateChestRequest { Param = chest.Id, SourceType = chest.SourceType, IsHeld = true });
        }
    }
}
