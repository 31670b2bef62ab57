using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Events.Wheel;

/// <summary>Tells the player in the studio that the wheel's boost is over, as soon as no window is in the way.</summary>
public sealed class RunWheelEffectEndRule(
    SignalBus signals,
    GeneralSettings general,
    TemporaryEffectInventory effects,
    IViewController views,
    GameScreenManager screens,
    PlayerAttention attention)
    : IGameRule, IInitializable, IDisposable
{
    private readonly SerialDisposable _waiting = new();

    public void Initialize() => signals.Subscribe<GameSignals.GameOnSignal>(() =>
        signals.Subscribe<TemporaryEffectSignals.TemporaryEffectCompleted>(completed =>
        {
            if (general.WheelBonuses.Contains(completed.EffectId)
                && screens.ActiveScreenType == ScreenType.Studio
                && !views.IsViewShowing(typeof(WheelOfFortuneWindowPresenter)))
            {
                // What the same absence has earned is greeted first.
                _waiting.Disposable = Observable.NextFrame().Subscribe(_ => _waiting.Disposable = attention.WhenFree(Tell, Errand.Owed));
            }
        }));

    public void Dispose() => _waiting.Dispose();

    // The stars fly to the wheel's button, and by now it may carry the next boost or lie on another screen.
    private void Tell()
    {
        if (screens.ActiveScreenType == ScreenType.Studio && effects.FindWheelBonus(general) is null)
        {
            signals.RunEffect(FXType.FXWheelExpired, FXLayer.Screen);
        }
    }
}
