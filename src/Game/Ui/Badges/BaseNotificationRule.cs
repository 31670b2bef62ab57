using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using R3;

namespace Korvalith.Game.Ui.Badges;

/// <summary>
/// Registers the badges of one feature when the game is on, and anew whenever the things behind them are replaced, as by another
/// progress. The badges of things that are gone then go as well.
/// </summary>
public abstract class BaseNotificationRule(IngameNotificationSystem badges, SignalBus signals, IngameNotificationType type)
    : IGameRule, IInitializable, IDisposable
{
    private readonly HashSet<string> _gone = [];
    private readonly HashSet<string> _registered = [];
    private IDisposable? _renewal;

    protected IngameNotificationSystem Badges => badges;

    protected SignalBus Signals => signals;

    /// <summary>Tells that other things than before may call for the player.</summary>
    protected virtual Observable<Unit> Replaced => Observable.Empty<Unit>();

    public void Initialize() => _renewal = signals.ProgressBegun().Merge(Replaced).Subscribe(_ => Renew());

    public void Dispose()
    {
        _renewal?.Dispose();
        GC.SuppressFinalize(this);
    }

    protected abstract void RegisterIngameNotifications();

    /// <param name="id">Views find the badge by it.</param>
    /// <param name="immortal">Calls as long as there is reason to, however often the player has seen it.</param>
    /// <param name="isDue">Whether the thing calls for the player now.</param>
    /// <param name="changes">When to ask again.</param>
    protected void Register(string id, bool immortal, Func<bool> isDue, params Observable<Unit>[] changes) => Register(type, id, immortal, isDue, changes);

    /// <inheritdoc cref="Register(string, bool, Func{bool}, Observable{Unit}[])"/>
    /// <param name="kind">For rules with more than one.</param>
    protected void Register(IngameNotificationType kind, string id, bool immortal, Func<bool> isDue, params Observable<Unit>[] changes)
    {
        _gone.Remove(id);
        _registered.Add(id);
        badges.RegisterIngameNotification(Observable.Merge(changes).Prepend(Unit.Default).Select(_ => isDue()), kind, id, immortal);
    }

    private void Renew()
    {
        _gone.UnionWith(_registered);
        RegisterIngameNotifications();
        foreach (var id in _gone)
        {
            badges.Remove(id);
        }

        _registered.ExceptWith(_gone);
        _gone.Clear();
    }
}
