using System.Numerics;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Settings;
using Korvalith.Game.Ui.Badges;
using R3;

namespace Korvalith.Game.Tests.Ui;

public sealed class BadgeTests : IDisposable
{
    private readonly MemoryPreferences _preferences = new();
    private readonly Stage _stage = new(new Vector2(1125, 2436));
    private readonly ReactiveProperty<bool> _reason = new(true);
    private readonly IngameNotificationSystem _badges;

    public BadgeTests() => _badges = new IngameNotificationSystem(_preferences);

    private int Count => _badges.GetActiveTriggersCount([IngameNotificationType.Achievements]);

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void WhatThePlayerHasSeenStaysQuietInEveryLaterGameUntilTheProgressIsReset()
    {
        Register(_badges, "a", immortal: false);
        _badges.SetAsShown("a");
        Assert.Equal(0, Count);

        var later = new IngameNotificationSystem(_preferences);
        Register(later, "a", immortal: false);
        Assert.False(later.IsActive("a"));

        later.ResetProgress();
        Register(later, "a", immortal: false);
        Assert.True(later.IsActive("a"));
    }

    [Fact]
    public void AnImmortalBadgeCantBeQuietenedNotEvenBeforeItIsRegistered()
    {
        _badges.UnregisterNotification("a");
        Register(_badges, "a", immortal: true);
        _badges.SetAsShown("a");
        Assert.Equal(1, Count);
        _reason.Value = false;
        Assert.Equal(0, Count);
    }

    [Fact]
    public void ABadgeThatIsRegisteredAgainCountsOnceAndFollowsItsNewReason()
    {
        Register(_badges, "a", immortal: false);
        using var reason = new ReactiveProperty<bool>(true);
        _badges.RegisterIngameNotification(reason, IngameNotificationType.Achievements, "a", immortal: false);
        Assert.Equal(1, Count);
        _reason.Value = false;
        Assert.Equal(1, Count);
        reason.Value = false;
        Assert.Equal(0, Count);
    }

    [Fact]
    public void AMarkThatIsOnlySeenOnceGoesAfterASecondInSight()
    {
        var icon = new Node("Icon");
        var view = new IngameNotificationTriggerView("a") { Icon = icon };
        var card = new Node("Card") { Children = { icon }, Components = { view } };
        card.SetActive(false);
        card.SetParent(_stage.Root);
        card.SetInjector(component => (component as IngameNotificationBaseView)?.Construct(_badges));
        Register(_badges, "a", immortal: false);
        _stage.Play(5);
        Assert.True(icon.ActiveSelf);

        card.SetActive(true);
        _stage.Play(0.9);
        Assert.True(icon.ActiveSelf);
        _stage.Play(0.2);
        Assert.False(icon.ActiveSelf);
        Assert.True(_badges.WasShown("a"));
    }

    private void Register(IngameNotificationSystem badges, string id, bool immortal) =>
        badges.RegisterIngameNotification(_reason, IngameNotificationType.Achievements, id, immortal);
}
