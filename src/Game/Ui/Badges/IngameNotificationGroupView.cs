using System.Globalization;
using Korvalith.Engine.Drawing;
using Korvalith.Game.Ui.Toggles;
using R3;

namespace Korvalith.Game.Ui.Badges;

/// <summary>One mark for all badges of some kinds, with their number if there is a label for it.</summary>
public class IngameNotificationGroupView(params IngameNotificationType[] notificationTypes) : IngameNotificationBaseView
{
    private IngameNotificationType[] _notificationTypes = notificationTypes;

    public Label? CountText { get; init; }

    /// <summary>While it takes no clicks there is nothing to look at behind it.</summary>
    public ToggleButtonCommand? ToggleButtonCommand { get; init; }

    protected IReadOnlyCollection<IngameNotificationType> NotificationTypes => _notificationTypes;

    public void Initialize(IngameNotificationType notificationType)
    {
        _notificationTypes = [notificationType];
        Follow();
    }

    protected override IDisposable? Watch()
    {
        var counts = System.GetActiveTriggersCountAsObservable(_notificationTypes);
        return ToggleButtonCommand is null
            ? counts.Subscribe(Show)
            : counts.CombineLatest(ToggleButtonCommand.AvailabilityChanged.Prepend(Unit.Default), (count, _) => count).Subscribe(Show);
    }

    private void Show(int count)
    {
        IsActive = count > 0 && ToggleButtonCommand is null or { IsAvailable: true };
        if (CountText is not null)
        {
            CountText.Text = count.ToString(CultureInfo.InvariantCulture);
        }
    }
}
