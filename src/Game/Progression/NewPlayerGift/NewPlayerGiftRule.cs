/*
 * Offers a chest once the TutorialStartGame2 lesson has ended and an instrument is owned.
 * _needToShow says that an offer is due and _giftGained that it was given; both are saved, and
 * loading also weighs the player's progress. Offer waits for the player's attention to open the
 * window, and it is the hiding of that window that gives the chest.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Progression.NewPlayerGift;

/// <summary>Gives a newcomer a chest for the end of his first lessons. It is offered until he takes it, and given once.</summary>
public sealed class NewPlayerGiftRule(SignalBus signals, InstrumentInventory instruments, PlayerAttention attention, IViewController views)
    : IGameRule, IPlayerStateInitializer, IInitializable, IDisposable
{
    private const string GiftId = nameof(SourceType.NewPlayerGift);

    /// <summary>
    /// Holds the waiting offer. Assigning another disposes the one before, so two never wait
    /// together.
    /// </summary>
    private readonly SerialDisposable _offer = new();
    private bool _needToShow;
    private bool _giftGained;

    public void Initialize()
    {
        // Lessons that are only counted as had bring no gift. Who has bought the instrument has had the lesson, however it ended.
        signals.Subscribe<TutorialSignals.TutorialEnded>(lesson =>
        {
            if (!_giftGained && lesson.ScenarioId == TutorialIds.Of<TutorialStartGame2>() && instruments.Any)
            {
                _needToShow = true;
                Offer();
            }
        });
        signals.Subscribe<ViewSignals.Hidden>(window =>
        {
            // The flags change before the chest is requested, so a further hiding gives nothing.
            if (_needToShow && window.IsEqual<PlayerGiftOfferWindowPresenter>())
            {
                (_needToShow, _giftGained) = (false, true);
                signals.Fire(new ChestSignals.GenerateChestRequest { Param = GiftId, SourceType = SourceType.NewPlayerGift });
            }
        });
    }

    public void SaveToPlayerState(PlayerData playerData)
    {
        playerData.NewPlayerGiftNeedToShow = _needToShow;
        playerData.NewPlayerGiftGained = _giftGained;
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        // Even without the saved flag, an offer is due after exactly one concert, no prestige and
        // with an instrument owned.
        _needToShow = !playerData.NewPlayerGiftGained
            && (playerData.NewPlayerGiftNeedToShow || playerData is { TotalPrestigeTimes: 0, ConcertsPassed: 1, Instruments.Length: > 0 });
        // A save with three concerts and no flags counts as gained; one with no concerts leaves
        // both flags false, so the lesson can still bring the gift.
        _giftGained = !_needToShow && (playerData.NewPlayerGiftGained || playerData.TotalPrestigeTimes > 0 || playerData.ConcertsPassed > 1);
        Offer();
    }

    public void Dispose() => _offer.Dispose();

    /// <summary>
    /// Called on loading too, so an untaken offer is made again. When none is due, a waiting one is
    /// dropped.
    /// </summary>
    private void Offer() => _offer.Disposable = _needToShow
        ? attention.WhenFree(() => views.ShowView<PlayerGiftOfferWindowPresenter, PlayerGiftOfferWindowPresenter.Data>(new(GiftId)), Errand.Gift)
        : null;
}
