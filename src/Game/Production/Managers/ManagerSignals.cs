namespace Korvalith.Game.Production.Managers;

public static class ManagerSignals
{
    /// <summary>Whatever shows managers reads their cards again.</summary>
    public sealed class ExpirienceChanged;
}
