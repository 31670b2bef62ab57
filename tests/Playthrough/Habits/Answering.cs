using Korvalith.Game.Events.Wheel;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Playthrough.Habits;

/// <summary>Presses the buttons of whatever window is in the way, until it is gone. Watches an ad now and then for what it pays.</summary>
internal sealed class Answering(Hands hands, Watching ads) : IHabit
{
    public bool Act()
    {
        if (hands.Window is not { } window)
        {
            return !hands.AreFree;
        }

        var buttons = Array.FindAll(Hands.ButtonsOf(window.Node), button => button.Node.Get<TextHintButtonCommand>() is null);
        if (buttons.Length == 0)
        {
            // A comic turns its pages that way.
            hands.Touch(null);
        }
        else if (Array.Find(buttons, button => button.Node.Get<IAdsButton>() is not null) is { } offer && (IsUrgent(window) || ads.IsInTheMood))
        {
            offer.Press();
        }
        else
        {
            // The one that closes the window, or else the main one, which stands lowest.
            (Array.Find(buttons, button => button.Node.Get<HideViewButtonCommand>() is not null) ?? buttons.MinBy(button => button.Node.WorldPosition.Y))?.Press();
        }

        return true;
    }

    /// <summary>Opened for the ad, or worth one at any time.</summary>
    private static bool IsUrgent(BaseView window) => window is ConcertResetAdWindowPresenter or WheelOfFortuneWindowPresenter { SpinButton.Node.ActiveInHierarchy: true };
}
