using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Chests;

/// <summary>
/// Draws what is in a chest as soon as the player gets it, keeps it, and opens the chest. One whose window was never finished comes
/// back with the same rewards, or more Cash if the label has grown.
/// </summary>
public sealed class GenerateLootboxRule(SignalBus signals, IViewController views, ChestInventory chests) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<ChestSignals.GenerateChestRequest>(request =>
    {
        if (chests.ResolveModelById(request.ChestId) is not { } chest)
        {
            return;
        }

        if (!request.IsHeld && IsFurtherOne(chest, request.SourceType))
        {
            chest.AddWaiting(request.SourceType);
            signals.Fire<ProgressSignals.ForceSaveStateRequest>();
            // The one before it may have been put away for later.
            if (!request.OpensLater && !views.IsViewShowing(typeof(LootboxWindowPresenter)))
            {
                Open(chest, chest.SourceType);
            }

            return;
        }

        if (chest.CurrentRewardItems.Count == 0)
        {
            Fill(chest, request.SourceType);
        }
        else if (chest.ChestType == ChestTypes.Timer)
        {
            chest.Renew();
            signals.Fire<ProgressSignals.ForceSaveStateRequest>();
        }

        if (!request.OpensLater)
        {
            Open(chest, request.SourceType);
        }
    });

    // A timer's chest is opened again and again, and the other features ask for the one that they filled themselves.
    private static bool IsFurtherOne(ChestModel chest, SourceType source) =>
        chest is { ChestType: not ChestTypes.Timer, CurrentRewardItems.Count: > 0 }
        && !(source == chest.SourceType && source is (SourceType.Concert or SourceType.DailyMission or SourceType.SlotMachine));

    private void Fill(ChestModel chest, SourceType source)
    {
        if (source == SourceType.Concert)
        {
            chest.GenerateConcertRewards(firstUse: true);
        }
        else
        {
            chest.GenerateRewards(source);
        }

        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
    }

    // Whoever waits for the chest must not wait for an empty one.
    private void Open(ChestModel chest, SourceType source)
    {
        if (chest.CurrentRewardItems.Count > 0)
        {
            views.ShowView(typeof(LootboxWindowPresenter), new LootboxWindowPresenter.Data(chest.Id, chest.CurrentRewardItems, source));
        }
        else
        {
            signals.Fire(new ChestSignals.CollectChestRequest { Param = chest.Id });
        }
    }
}
