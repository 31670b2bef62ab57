/*
 * Lets a component show developers its id, its source and a flag for initialisation or readiness,
 * which observers can follow but not set through these interfaces.
 */
using R3;

namespace Korvalith.Game.Analytics;

public enum IndicationSource
{
    Ads,
    Analytics,
}

/// <summary>Something whose state developers want to see.</summary>
public interface IIndicatable
{
    string Id { get; }

    IndicationSource IndicationSource { get; }
}

public interface IInitIndicatable : IIndicatable
{
    ReadOnlyReactiveProperty<bool> InitStatus { get; }
}

public interface IReadyIndicatable : IIndicatable
{
    ReadOnlyReactiveProperty<bool> ReadyStatus { get; }
}
