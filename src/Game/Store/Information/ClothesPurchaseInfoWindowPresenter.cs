/*
 * Presents a piece of clothing with its rarity, its bonuses and the leaderboard points it brings,
 * and sells it through an action supplied by the caller. Show turns the Data into pictures, text
 * keys and button bindings, and then hands over to the base class. A press of the button runs the
 * caller's action and closes the window. Hide unbinds the button, so the action isn't held beyond
 * the time the window is open.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Profile.Avatar.Wardrobe;
using Korvalith.Game.Profile.Leaderboard;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Information;

/// <summary>Shows a piece of clothing, what it does and the respect it earns, and sells it.</summary>
public sealed class ClothesPurchaseInfoWindowPresenter : AnimatedPopUpWithInputView<ClothesPurchaseInfoWindowPresenter.Data>
{
    private IViewController _views = null!;
    private SpriteResourcesService _sprites = null!;
    private ViewConfig _viewConfig = null!;
    private LeaderBoardService _leaderBoard = null!;
    private AvatarBonusText _bonusText = null!;
    private Image _back = null!;
    private Image _icon = null!;
    private LocalizationText _title = null!;
    private LocalizationText _description = null!;
    private LocalizationText _bonuses = null!;
    private Label _respect = null!;
    private GamePriceButton _price = null!;
    private CustomActionButtonCommand _purchase = null!;

    /// <summary>
    /// The bonus writer isn't injected but made here from the bonus table and the view config.
    /// </summary>
    [Inject]
    public void Construct(
        IViewController views, SpriteResourcesService sprites, ViewConfig viewConfig, LeaderBoardService leaderBoard, AvatarItemBonusSettingsRegistry bonuses) =>
        (_views, _sprites, _viewConfig, _leaderBoard, _bonusText) = (views, sprites, viewConfig, leaderBoard, new AvatarBonusText(bonuses, viewConfig));

    public override void Show(Data data)
    {
        _icon.Sprite = _sprites.GetRewardSprite(RewardTypes.AvatarItem, data.AvatarItemId);
        // The template starts with the common background; this replaces it by the one for the
        // piece's rarity.
        _back.Sprite = _viewConfig.RarityBackgrounds.Of(data.AvatarItemSettings.RarityType);
        // Name and description have no field of their own in the settings: their text keys are the
        // item's id with a fixed ending, so a new piece needs texts under both keys.
        _title.Id = data.AvatarItemId + LabelsContainer.NAME_KEY;
        _description.Id = data.AvatarItemId + LabelsContainer.DESCRIPTION_KEY;
        // The label gets a function instead of a finished text, because the bonus line is put
        // together from localized texts. It describes the piece at level 1.
        _bonuses.SetCustom(texts => _bonusText.Write(data.AvatarItemSettings, level: 1, texts));
        // The invariant culture keeps the digits and signs alike in every language; 25 points read
        // as +25.
        _respect.Text = string.Create(CultureInfo.InvariantCulture, $"+{_leaderBoard.GetAvatarItemLeaderPoints(data.AvatarItemSettings)}");
        _price.Bind(data.Price);
        // The purchase comes first and the closing second, so if the action throws, the window
        // stays open.
        _purchase.Bind(() =>
        {
            data.PurchaseAction();
            _views.HideView<ClothesPurchaseInfoWindowPresenter>();
        });
        base.Show(data);
    }

    /// <summary>
    /// Unbinds as the hiding begins, so the button no longer carries the purchase while the window
    /// goes away.
    /// </summary>
    public override void Hide()
    {
        _purchase.Unbind();
        _price.Unbind();
        base.Hide();
    }

    [Template]
    private static Node Template()
    {
        var view = new ClothesPurchaseInfoWindowPresenter { _purchase = new CustomActionButtonCommand() };
        return Kit.PopUp(Kit.Frame(
            Kit.WindowTitle().Out(out view._title),
            Kit.Picture("Rarity/back_Common").Sized(420, 420).Top(10).Out(out view._back).Holding(Kit.Icon().Fill(50).Out(out view._icon)),
            Kit.Text(TextLook.Body.Sized(40), wrap: true).AcrossTop(100, 445, 30).Out(out view._description),
            Kit.Text(TextLook.Name.Sized(40), wrap: true).AcrossTop(100, 545, 30).Out(out view._bonuses),
            Kit.ListRow(110, Surface.Inset).Sized(520, 110).Top(670).Holding(
                Kit.Icon("icons/Respect", 84).Left(30, 2),
                Kit.Text(TextLook.Name.Left, "respect").Fill(134, 16, 170, 16),
                Kit.Value(TextLook.Number.Right).Sized(150, 64).Right(34, 2).Out(out view._respect)),
            Kit.PriceButton(ButtonLook.Gold, "buyClothes", out view._price, view._purchase).Sized(520, 170).Bottom())
            .Sized(960, 1230).Center().Holding(Kit.CloseButton())).With(view);
    }

    public sealed record Data(string AvatarItemId, AvatarItemSettings AvatarItemSettings, Action PurchaseAction, PricePair Price);
}
