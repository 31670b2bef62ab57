using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Money;

namespace Korvalith.Game.Ui.Effects;

/// <summary>An effect at the button.</summary>
public sealed class FXButtonCommand(FXType fxType, FXLayer fxLayer) : SignalButtonCommand
{
    public override void Activate() => SignalBus.RunEffect(fxType, fxLayer, Node.WorldPosition);
}

public sealed class FXConfettiCommand(Node target) : SignalButtonCommand
{
    public override void Activate() => SignalBus.RunEffect(FXType.FXConfetti, FXLayer.Screen, target.WorldPosition);
}

/// <summary>Sends an icon of the collected currency to its counter; stars at the button where nothing tells the currency.</summary>
public sealed class FXCollectCurrencyCommand(MoneyTagView? moneyTagView, Node? target) : SignalButtonCommand
{
    public override void Activate()
    {
        if (moneyTagView is null || target is null)
        {
            SignalBus.RunEffect(FXType.FXStarsButton, FXLayer.Screen, Node.WorldPosition);
        }
        else
        {
            SignalBus.RunEffectCurrency(moneyTagView.CurrencyType, target.WorldPosition, needRandomDelay: false, FXLayer.Screen);
        }
    }
}
