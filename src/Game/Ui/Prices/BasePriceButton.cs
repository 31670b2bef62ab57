using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Store.Offers;
using Korvalith.Game.Ui.Buttons;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Ui.Prices;

/// <summary>
/// Shares its button with the commands that buy. While the player can pay they have the clicks; otherwise this one has them and offers more
/// of the currency.
/// </summary>
public abstract class BasePriceButton : AbstractButtonCommand
{
    private IViewController _viewController = null!;

    /// <summary>Names what is missing in the pop-up's texts.</summary>
    public string? LocalizationIdPart { get; protected set; }

    /// <summary>The currency of which the pop-up offers more.</summary>
    public CurrencyType CurrencyOfferType { get; protected set; } = CurrencyType.Nope;

    /// <summary>Whether a press only leads to where the player decides.</summary>
    public bool AsksAgain { get; set; }

    /// <summary>Whether it looks switched off while the player can't pay. A press still offers more.</summary>
    public bool GreysOut { get; set; }

    /// <summary>Whether there is something to do for a player who can't pay.</summary>
    protected virtual bool CanOfferMore => CurrencyOfferType != CurrencyType.Nope;

    protected SerialDisposable UpdateStream { get; } = new();

    [Inject]
    public void Construct(IViewController viewController)
    {
        _viewController = viewController;
        Life.Add(UpdateStream);
    }

    public override void Activate()
    {
        if (string.IsNullOrEmpty(LocalizationIdPart))
        {
            PlatformLog.Warning("LocalizationIdPart is null or empty, GetMorePopupPresenter hasn't shown");
            return;
        }

        OfferMore(_viewController, LocalizationIdPart);
        _viewController.HideAllByType(ViewType.Hint);
    }

    protected virtual void OfferMore(IViewController views, string missing) =>
        views.ShowView(typeof(GetMorePopupPresenter), new GetMorePopupPresenter.Data(missing, CurrencyOfferType));

    public void UpdateButtonsActivity(bool isActive)
    {
        ChangeInteractability(isActive || CanOfferMore);
        Button.IsWary = isActive && CurrencyOfferType == CurrencyType.Hard && !AsksAgain;
        if (GreysOut)
        {
            Node.Need<CustomButton>().SetDimmed(!isActive);
        }

        foreach (var command in Node.Components.OfType<AbstractButtonCommand>())
        {
            command.SetLockingState(command == this ? isActive : !isActive);
        }
    }

    public virtual void Unbind()
    {
        UpdateStream.Disposable = null;
        CurrencyOfferType = CurrencyType.Nope;
    }
}
