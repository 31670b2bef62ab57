using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Events.Marketing;

/// <summary>Lets a manager in the studio have an idea now and then.</summary>
public sealed class ManagerMarketingEventService(
    MarketingEventStage stage,
    MarketingEventManagerContainerSettingsRegistry containers,
    ManagerInventory managers,
    StudioService studios,
    IViewController views)
    : BaseMarketingEventService<MarketingEventManagerContainerSettings, ManagerMarketingEventSignals.Started, ManagerMarketingEventSignals.Ended,
        ManagerMarketingEventSignals.ApplyRewardRequest, ManagerMarketingEventSignals.ShowView, ManagerMarketingEventSignals.HideView>(stage, containers)
{
    private string? _studioId;

    protected override double StartCooldown => Stage.General.StartCooldownForManagerMarketingEvent;

    protected override double Cooldown => Stage.General.CooldownBetweenManagerMarketingEvents;

    /// <summary>The idea is had in one studio, and waits while its managers say something else.</summary>
    protected override bool CanDisplayEvent => _studioId is not null && _studioId == studios.ActiveStudioId && !views.IsViewShowing(typeof(SpeechHintView));

    protected override Observable<Unit> CreateUnlockContainerStream => managers.InventoryChanged;

    public override int GetCurrentAdsEventLevel() => 0;

    public override void ResetProgress()
    {
        _studioId = null;
        base.ResetProgress();
    }

    protected override MarketingEventManagerContainerSettings[] GetUnlockedContainers() =>
        Array.FindAll(ContainerSettings, container => container.ManagersUnloked <= managers.Models.Length);

    /// <summary>Chooses the studio first, for the bubble looks for its manager as soon as the event starts.</summary>
    protected override void SetNextEvent()
    {
        _studioId = new[] { studios.ActiveStudioId, studios.PreviousActiveStudioId }.FirstOrDefault(IsStudioSuitable);
        if (_studioId is null)
        {
            Write($"no one studio is suitable <{studios.ActiveStudioId}>");
        }

        base.SetNextEvent();
    }

    private bool IsStudioSuitable(string? studioId) =>
        studios.IsStudioPurchased(studioId) && studios.GetManagerIdsForStudio(studioId).Any(managers.ContainsModel);
}
