using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Commands;

internal static class Subscriptions
{
    /// <summary>Ends a component's subscription and keeps the next one as long as the component lives.</summary>
    public static IDisposable Replace(this Component component, IDisposable? previous, IDisposable next)
    {
        if (previous is not null)
        {
            component.Life.Remove(previous);
        }

        component.Life.Add(next);
        return next;
    }
}
