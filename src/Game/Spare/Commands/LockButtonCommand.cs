using Korvalith.Game.Ui.Prices;

namespace Korvalith.Game.Ui.Commands;

/// <summary>Closes another button for good: its price is gone.</summary>
public sealed class LockButtonCommand(ButtonWithPriceView? buttonWithPriceView) : AbstractButtonCommand
{
    public override void Activate() => buttonWithPriceView?.Unbind();
}
