/*
 * Puts a button on the level screen for the running offers of one type, with a picture, a
 * countdown and a badge for their number. UpdateModel rebuilds all of it from the inventory at the
 * start, after a click, when the service reports a change and when an offer goes off sale. The
 * base class does this work, and the two derived buttons decide through GetModel which offer is in
 * front. Build has to run before Construct, which uses the nodes it creates.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Store.Offers;

/// <summary>Leads to the running offers of a type, one after the other, for as long as they can be bought.</summary>
public abstract class BaseGameOfferButtonView(GameOfferType type) : Component
{
    /// <summary>
    /// Replaced at each update, so the offers of an earlier list are no longer watched.
    /// </summary>
    private readonly SerialDisposable _timeWatch = new();
    private GameOfferInventory _inventory = null!;
    private LootboxService _lootboxes = null!;
    private SpriteResourcesService _sprites = null!;
    private TimerView _timer = null!;
    private Image _icon = null!;
    private Node _badge = null!;
    private Label _count = null!;
    /// <summary>
    /// The offer that a click opens, or null when there is none and the button is hidden.
    /// </summary>
    private GameOfferModel? _model;

    [Inject]
    public void Construct(
        IViewController views, GameOfferInventory inventory, GameOfferService service, SpriteResourcesService sprites, LootboxService lootboxes)
    {
        (_inventory, _sprites, _lootboxes) = (inventory, sprites, lootboxes);
        Node.Need<Button>().Click.Add(() =>
        {
            if (_model is { } model)
            {
                views.ShowView<GameOfferWindowPresenter, GameOfferWindowPresenter.Data>(new(model.Id));
                // Set before the update, because GetModel may read it to move on to the next
                // offer. The window keeps the offer that was opened while the button already shows
                // the one to follow.
                LastOpened = model.Id;
                UpdateModel();
            }
        });
        Life.Add(_timeWatch);
        Life.Add(service.OffersUpdated.Subscribe(_ => UpdateModel()));
        UpdateModel();
    }

    protected string? LastOpened { get; private set; }

    /// <param name="offers">Those of the type that can be bought, the oldest first.</param>
    protected abstract GameOfferModel? GetModel(GameOfferModel[] offers);

    protected Node Build(ButtonLook look)
    {
        var button = Kit.RoundButton(look, "Chests/rare", 126).Holding(
            Kit.TimeTag(_timer = new TimerView()),
            Kit.Picture("ui/badge").Sized(56, 56).TopRight(-12, -12).Out(out _badge).Holding(Kit.Value(TextLook.SmallNumber).Fill(8, 8, 8, 6).Out(out _count)));
        // Found by its name, so the round button has to keep a child called Icon.
        _icon = button.Find("Icon")!.Need<Image>();
        _icon.Node.Sized(96, 96);
        return button.With(this);
    }

    private void UpdateModel()
    {
        // The old watch ends before anything is rebuilt, even when it was the watch that called
        // this.
        _timeWatch.Disposable = null;
        // Stopped in any case, so no countdown runs on when no offer is left.
        _timer.Dispose();
        var offers = Array.FindAll(_inventory.OnSale, offer => offer.GetGameOfferType == type);
        _model = GetModel(offers);
        // One offer needs no number; the badge appears from two on.
        _badge.SetActive(offers.Length > 1);
        _count.Text = $"{offers.Length}";
        Node.SetActive(_model is not null);
        if (_model is { } model)
        {
            // A chest with exactly one piece of clothing shows that piece; with none or several it
            // shows the chest itself.
            _icon.Sprite = _lootboxes.GetAllItemIdsOrDefault(RewardTypes.AvatarItem, model.ChestId) is [var piece]
                ? _sprites.GetRewardSprite(RewardTypes.AvatarItem, piece)
                : _sprites.GetRewardSprite(RewardTypes.Lootbox, model.ChestId);
            _timer.Initialize(model.GetGameTimeTimer);
            // Writes the remaining time at once, so the text of the previous offer doesn't linger.
            _timer.UpdateTimerText(model.OfferTimeRemain.CurrentValue);
        }

        // The badge counts those behind it as well.
        _timeWatch.Disposable = offers.Select(offer => offer.OfferTimeRemain.Where(_ => !offer.IsOnSale)).Merge().Subscribe(_ => UpdateModel());
    }
}

/// <summary>The offers that may run beside others, the oldest first.</summary>
public sealed class AdditiveGameOfferButtonView() : BaseGameOfferButtonView(GameOfferType.Additive)
{
    /// <summary>
    /// Goes round in a circle. Of A, B and C, after B comes C, and after C the index 3 is past the
    /// end, so A follows. If nothing was opened yet, or the opened offer is gone, the search gives
    /// -1 and the next index is 0, the oldest.
    /// </summary>
    protected override GameOfferModel? GetModel(GameOfferModel[] offers) =>
        offers.ElementAtOrDefault(Array.FindIndex(offers, offer => offer.Id == LastOpened) + 1) ?? offers.FirstOrDefault();

    [Template($"{GameLevel.RightButtonsFolder}/20_Offers")]
    private static Node Template() => new AdditiveGameOfferButtonView().Build(ButtonLook.Teal);
}

/// <summary>The newest of the offers of which one runs at a time.</summary>
public sealed class SingleGameOfferButtonView() : BaseGameOfferButtonView(GameOfferType.Single)
{
    /// <summary>
    /// The list runs from the oldest to the newest, so the last is the newest; what was opened
    /// before plays no part.
    /// </summary>
    protected override GameOfferModel? GetModel(GameOfferModel[] offers) => offers.LastOrDefault();

    [Template($"{GameLevel.RightButtonsFolder}/20_Offers")]
    private static Node Template() => new SingleGameOfferButtonView().Build(ButtonLook.Gold);
}
