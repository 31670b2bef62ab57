using R3;

namespace Korvalith.Game.Production.Concerts;

/// <summary>How far the concerts have come, for whatever on the screens waits for one of them.</summary>
public interface IConcerts
{
    int ConcertLevel { get; }

    /// <summary>Whether enough concerts have been won for the shop to open.</summary>
    ReadOnlyReactiveProperty<bool> UnlockShopStream { get; }

    ConcertState CurrentConcertState { get; }

    Observable<Unit> CurrentConcertStateChanged { get; }

    ConcertSettings? CurrentConcertSettings { get; }

    /// <summary>Whether the guest star plays.</summary>
    bool IsConcertWithQuonto(string? concertId);
}
