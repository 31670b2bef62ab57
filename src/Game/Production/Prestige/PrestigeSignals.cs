namespace Korvalith.Game.Production.Prestige;

public static class PrestigeSignals
{
    /// <summary>Every service that starts over with a new label drops its state.</summary>
    public sealed class PrestigeResetServicesRequest;
}
