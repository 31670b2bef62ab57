using Korvalith.Engine.Settings;
using Korvalith.Game.Core.Bootstrap;
using R3;

namespace Korvalith.Game.Ui.Badges;

/// <summary>
/// Knows which things want to be looked at. Rules register a badge for each; views show them alone or counted by kind. What the player has
/// seen stays quiet for good, unless its badge is immortal.
/// </summary>
public sealed class IngameNotificationSystem(IPreferences preferences) : IGameService, IDisposable
{
    private const string ShownKey = "ShownNotifications";
    private const char Separator = '|';

    private readonly Dictionary<string, Badge> _badges = [];
    private readonly Subject<Unit> _changed = new();
    private HashSet<string>? _shown;

    private HashSet<string> ShownNotifications => _shown ??= [.. preferences.GetString(ShownKey).Split(Separator)];

    /// <summary>A badge that is registered again follows its new source, for models are replaced when progress is loaded.</summary>
    public void RegisterIngameNotification(Observable<bool> trigger, IngameNotificationType notificationType, string id, bool immortal)
    {
        if (!immortal && ShownNotifications.Contains(id))
        {
            return;
        }

        Forget(id);
        if (immortal && ShownNotifications.Remove(id))
        {
            SavePrefs();
        }

        var badge = new Badge(notificationType, immortal);
        _badges.Add(id, badge);
        badge.Source.Disposable = trigger.DistinctUntilChanged().Subscribe(isOn =>
        {
            badge.IsOn = isOn;
            Report();
        });
        Report();
    }

    /// <summary>The thing behind the badge is gone. Whether the player has seen it stays known.</summary>
    public void Remove(string id)
    {
        if (Forget(id))
        {
            Report();
        }
    }

    public bool IsActive(string id) => _badges.TryGetValue(id, out var badge) && IsActive(id, badge);

    /// <summary>Whether the badge is to be seen, now and after every change of any badge.</summary>
    public Observable<bool> IsActiveAsObservable(string id) => _changed.Prepend(Unit.Default).Select(_ => IsActive(id));

    public int GetActiveTriggersCount(IReadOnlyCollection<IngameNotificationType> notificationTypes)
    {
        var count = 0;
        foreach (var (id, badge) in _badges)
        {
            count += notificationTypes.Contains(badge.Type) && IsActive(id, badge) ? 1 : 0;
        }

        return count;
    }

    /// <inheritdoc cref="IsActiveAsObservable"/>
    public Observable<int> GetActiveTriggersCountAsObservable(IReadOnlyCollection<IngameNotificationType> notificationTypes) =>
        _changed.Prepend(Unit.Default).Select(_ => GetActiveTriggersCount(notificationTypes));

    public bool WasShown(string id) => !IsImmortal(id) && ShownNotifications.Contains(id);

    public void SetAsShown(string id)
    {
        if (!IsImmortal(id) && ShownNotifications.Add(id))
        {
            SavePrefs();
            Report();
        }
    }

    public void UnregisterNotification(string id) => SetAsShown(id);

    public void UnregisterNotification(IReadOnlyCollection<IngameNotificationType> notificationTypes) =>
        Array.ForEach(IdsOf(notificationTypes), SetAsShown);

    /// <summary>Lets the badges of these kinds count again.</summary>
    public void ClearIngameNotificationPrefs(IReadOnlyCollection<IngameNotificationType> types)
    {
        ShownNotifications.ExceptWith(IdsOf(types));
        SavePrefs();
        Report();
    }

    public void ClearIngameNotificationById(string id)
    {
        if (ShownNotifications.Remove(id))
        {
            SavePrefs();
        }
    }

    public void PrestigeReset()
    {
    }

    public void ResetProgress()
    {
        preferences.DeleteKey(ShownKey);
        _shown = null;
        SavePrefs();
        Report();
    }

    public void Dispose()
    {
        foreach (var badge in _badges.Values)
        {
            badge.Source.Dispose();
        }

        _changed.Dispose();
    }

    private bool IsActive(string id, Badge badge) => badge.IsOn && (badge.IsImmortal || !ShownNotifications.Contains(id));

    private bool Forget(string id)
    {
        if (!_badges.Remove(id, out var badge))
        {
            return false;
        }

        badge.Source.Dispose();
        return true;
    }

    private bool IsImmortal(string id) => _badges.TryGetValue(id, out var badge) && badge.IsImmortal;

    private string[] IdsOf(IReadOnlyCollection<IngameNotificationType> types) =>
        [.. _badges.Where(badge => types.Contains(badge.Value.Type)).Select(badge => badge.Key)];

    private void Report() => _changed.OnNext(Unit.Default);

    private void SavePrefs()
    {
        preferences.SetString(ShownKey, string.Concat(ShownNotifications.Select(id => id + Separator)));
        preferences.Flush();
    }

    private sealed class Badge(IngameNotificationType type, bool isImmortal)
    {
        public IngameNotificationType Type => type;

        public bool IsImmortal => isImmortal;

        public SerialDisposable Source { get; } = new();

        public bool IsOn { get; set; }
    }
}
