using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Production.Prestige;

/// <summary>Begins a new label.</summary>
public sealed class PrestigeButtonCommand : SignalWithoutParamsButtonCommand<PrestigeSignals.PrestigeResetRequest>
{
    /// <summary>Runs before the reset.</summary>
    public Action? Activated { get; set; }

    public override void Activate()
    {
        Activated?.Invoke();
        base.Activate();
    }
}
