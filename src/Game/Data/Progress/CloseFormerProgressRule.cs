using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Data.Progress;

/// <summary>
/// Closes what stands open before another progress takes the place of the one that runs. A chest pays when its window closes, and must
/// not pay the other one.
/// </summary>
public sealed class CloseFormerProgressRule(SignalBus signals, IViewController views) : IGameRule, IInitializable
{
    private bool _isGameOn;

    // Until then there are only the windows that cover the loading.
    public void Initialize() => signals.Subscribe<GameSignals.GameOnSignal>(() => _isGameOn = true);

    public void Close()
    {
        if (_isGameOn)
        {
            // A lesson would take the closing of its window for the player's answer, and go on.
            signals.Fire<TutorialSignals.FailRequest>();
            views.HideAll();
            // A gift is taken by closing its window, and then its chest stands open.
            views.HideAll();
        }
    }
}
