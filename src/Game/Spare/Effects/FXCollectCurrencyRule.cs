using R3;

namespace Korvalith.Game.Ui.Effects;

/// <summary>Does something when collected money has reached its counter.</summary>
public sealed class FXCollectCurrencyRule
{
    private static readonly TimeSpan Delay = TimeSpan.FromSeconds(0.95);

    public FXCollectCurrencyRule(Action action) => Observable.Timer(Delay).Subscribe(_ => action());
}
