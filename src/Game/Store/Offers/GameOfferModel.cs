/*
 * Tracks one started offer by two absolute end times, a purchased flag and a countdown. A new
 * offer enters through StartOffer and a loaded one through SetInitialState, where both meet and
 * the timer gets its end. The timer's changes are passed on through OfferTimeRemain.
 */
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Inventories;
using R3;

namespace Korvalith.Game.Store.Offers;

/// <summary>A running offer. It can be bought until it ends, and is remembered until its life is over.</summary>
public sealed class GameOfferModel : IModel
{
    private readonly GameOfferSettings _settings;
    private readonly ReactiveProperty<long> _offerTimeRemain = new();

    public GameOfferModel(GameOfferSettings settings, GameTimeTimer timer)
    {
        (_settings, GetGameTimeTimer) = (settings, timer);
        timer.TimeChanged += left => _offerTimeRemain.Value = left;
    }

    public string Id => _settings.Id;

    public GameOfferType GetGameOfferType => _settings.GameOfferType;

    public string ChestId => _settings.ChestId;

    /// <summary>In seconds of game time.</summary>
    public long EndOfferTime { get; private set; }

    /// <inheritdoc cref="EndOfferTime"/>
    public long EndLifeTime { get; private set; }

    public bool IsPurchased { get; private set; }

    /// <summary>
    /// The timer runs to EndOfferTime, so an offer can be off sale while its life still lasts.
    /// </summary>
    public bool IsOnSale => !IsPurchased && !GetGameTimeTimer.IsTimeEnded;

    public ReadOnlyReactiveProperty<long> OfferTimeRemain => _offerTimeRemain;

    public GameTimeTimer GetGameTimeTimer { get; }

    public void SetPurchased(bool isPurchased) => IsPurchased = isPurchased;

    /// <summary>
    /// Started at 1000 with a Duration of 3600 and a LifeTime of 7200, the offer ends at 4600 and
    /// its life at 8200.
    /// </summary>
    public void StartOffer(long startOfferSeconds) =>
        SetInitialState(startOfferSeconds + (long)_settings.Duration, startOfferSeconds + (long)_settings.LifeTime);

    public void SetInitialState(long endOfferTime, long endLifeTime)
    {
        (EndOfferTime, EndLifeTime) = (endOfferTime, endLifeTime);
        GetGameTimeTimer.Initialize(endOfferTime);
    }

    public void Dispose()
    {
        GetGameTimeTimer.Dispose();
        _offerTimeRemain.Dispose();
    }
}
