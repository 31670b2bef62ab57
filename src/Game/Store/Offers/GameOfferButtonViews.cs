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

/// <summary>Leads to a running offer for as long as it can be bought.</summary>
public abstract class BaseGameOfferButtonView : Component
{
    private readonly SerialDisposable _timeWatch = new();
    private GameOfferInventory _inventory = null!;
    private LootboxService _lootboxes = null!;
    private SpriteResourcesService _sprites = null!;
    private TimerView _timer = null!;
    private Image _icon = null!;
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
            }
        });
        Life.Add(_timeWatch);
        Life.Add(service.OffersUpdated.Subscribe(_ => UpdateModel()));
        UpdateModel();
    }

    protected abstract GameOfferModel? GetModel(GameOfferModel[] offers);

    protected Node Build(ButtonLook look)
    {
        var button = Kit.RoundButton(look, "Chests/rare", 126).Holding(Kit.TimeTag(_timer = new TimerView()));
        _icon = button.Find("Icon")!.Need<Image>();
        _icon.Node.Sized(96, 96);
        return button.With(this);
    }

    private void UpdateModel()
    {
        _timeWatch.Disposable = null;
        _timer.Dispose();
        _model = GetModel(_inventory.Models);
        if (_model is { } model)
        {
            _icon.Sprite = _lootboxes.GetAllItemIdsOrDefault(RewardTypes.AvatarItem, model.ChestId) is [var piece]
                ? _sprites.GetRewardSprite(RewardTypes.AvatarItem, piece)
                : _sprites.GetRewardSprite(RewardTypes.Lootbox, model.ChestId);
            _timer.Initialize(model.GetGameTimeTimer);
            _timer.UpdateTimerText(model.OfferTimeRemain.CurrentValue);
            _timeWatch.Disposable = model.OfferTimeRemain.Subscribe(_ => UpdateView());
        }

        UpdateView();
    }

    private void UpdateView() => Node.SetActive(_model is { IsPurchased: false, OfferTimeRemain.CurrentValue: > 0 });
}

/// <summary>The oldest of the offers that may run beside others.</summary>
public sealed class AdditiveGameOfferButtonView : BaseGameOfferButtonView
{
    protected override GameOfferModel? GetModel(GameOfferModel[] offers) => Array.Find(offers, offer => offer.GetGameOfferType == GameOfferType.Additive);

    [Template($"{GameLevel.RightButtonsFolder}/20_Offers")]
    private static Node Template() => new AdditiveGameOfferButtonView().Build(ButtonLook.Teal);
}

/// <summary>The newest of the offers of which one runs at a time.</summary>
public sealed class SingleGameOfferButtonView : BaseGameOfferButtonView
{
    protected override GameOfferModel? GetModel(GameOfferModel[] offers) => Array.FindLast(offers, offer => offer.GetGameOfferType == GameOfferType.Single);

    [Template($"{GameLevel.RightButtonsFolder}/20_Offers")]
    private static Node Template() => new SingleGameOfferButtonView().Build(ButtonLook.Gold);
}
