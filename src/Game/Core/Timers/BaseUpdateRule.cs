namespace Korvalith.Game.Core.Timers;

/// <summary>A rule that works something out anew after a change, however many changes a tick brings.</summary>
public abstract class BaseUpdateRule : BaseGameTickRule
{
    private bool _isDue;

    protected sealed override void GameTick()
    {
        if (_isDue)
        {
            UpdateNow();
        }
    }

    protected void MarkDue() => _isDue = true;

    /// <summary>For what can't wait for the next tick.</summary>
    protected void UpdateNow()
    {
        _isDue = false;
        Update();
    }

    protected abstract void Update();
}
