/*
 * Lists what a chest may hold, with average amounts, and offers it for sale when the caller gives
 * both a price and an action. Show fills the title, the logo and the expected rewards, stretches
 * the frame to fit them, and then ShowButtons picks the price button or the plain OK. The rewards
 * and the price are released when the hiding animation is over, not when it begins.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Information;

/// <summary>Says what may be in a chest, and sells it if it has a price.</summary>
public sealed class ChestInfoWindowPresenter : AnimatedPopUpWithInputView<ChestInfoWindowPresenter.Data>
{
    /// <summary>
    /// Shared by the template and by Show, which sizes the frame anew and must give the width again
    /// along with the height.
    /// </summary>
    private const float Width = 1010;

    // All but the rows of what may be inside.
    private const float BareHeight = 880;

    private LootboxService _lootboxes = null!;
    private SpriteResourcesService _sprites = null!;
    private LocalizationText _caption = null!;
    private Image _logo = null!;
    private ExpectedRewardsView _rewards = null!;
    private GamePriceButton _price = null!;
    private CustomActionButtonCommand _purchase = null!;
    private Node _ok = null!;
    private Node _frame = null!;

    [Inject]
    public void Construct(LootboxService lootboxes, SpriteResourcesService sprites) => (_lootboxes, _sprites) = (lootboxes, sprites);

    public override void Show(Data data)
    {
        // The base class goes first here, so what follows fills a window that is already being
        // shown.
        base.Show(data);
        _caption.Id = data.TitleId;
        _logo.Sprite = _sprites.GetRewardSprite(RewardTypes.Lootbox, data.ChestId);
        _rewards.Show(Expect(RewardTypes.Manager), Expect(RewardTypes.Currency));
        // Clothes need two things: the list of pieces the chest names, which may be empty, and the
        // average for each.
        _rewards.ShowClothes(_lootboxes.GetOnlySpecificChestItemSettingsOrEmpty(RewardTypes.AvatarItem, data.ChestId), Expect(RewardTypes.AvatarItem));
        // The frame grows with its content: rewards 300 high make it 880 + 300 = 1180. The rewards
        // must be filled before this, or the height would be that of the previous chest.
        _frame.Sized(Width, BareHeight + _rewards.Height);
        ShowButtons(data);

        // Fixes the reward type and the chest and leaves the kind open, so the rewards view can
        // ask for the average of each kind it draws.
        Func<string, double> Expect(RewardTypes type) => kind => _lootboxes.GetAverageValue(type, kind, data.ChestId);
    }

    /// <summary>
    /// Waits for the end of the animation so that the rows and the price don't vanish while the
    /// window is still in sight.
    /// </summary>
    protected override void OnEndAnimatingHide()
    {
        _rewards.Clear();
        _price.Unbind();
        base.OnEndAnimatingHide();
    }

    private void ShowButtons(Data data)
    {
        // A price without an action, or an action without a price, counts as not for sale and
        // brings up the OK button.
        var isForSale = data is { Price: not null, PurchaseAction: not null };
        _price.Node.SetActive(isForSale);
        _ok.SetActive(!isForSale);
        // Done in both cases, so that the action of an earlier chest doesn't stay bound when this
        // one isn't for sale.
        _purchase.Unbind();
        if (isForSale)
        {
            _purchase.Bind(data.PurchaseAction!);
            _price.Bind(data.Price!);
        }
    }

    [Template]
    private static Node Template()
    {
        var view = new ChestInfoWindowPresenter { _purchase = new CustomActionButtonCommand() };
        var frame = Kit.Frame(
            Kit.WindowTitle().Out(out view._caption),
            Kit.Showcase(Palette.Gold, Kit.Icon(size: 380).Center(0, 6).Out(out view._logo)).AcrossTop(430),
            ExpectedRewardsView.Build(out view._rewards).Fill(0, 180, 0, 440),
            Kit.PriceButton(ButtonLook.Gold, "buyChest", out view._price, view._purchase).Sized(520, 170).Bottom(),
            Kit.Button(ButtonLook.Gold, "ok").Sized(460, 140).Bottom().With(new HideViewButtonCommand()).Out(out view._ok));
        // The height of 1600 holds until the first Show, which replaces it by one that fits the
        // rewards.
        return Kit.PopUp(frame.Sized(Width, 1600).Center().Holding(Kit.CloseButton()).Out(out view._frame)).With(view);
    }

    /// <param name="ChestId">The chest.</param>
    /// <param name="TitleId">The key of its name.</param>
    /// <param name="Price">None when it isn't for sale here.</param>
    /// <param name="PurchaseAction">Buys it.</param>
    public sealed record Data(string ChestId, string TitleId, PricePair? Price = null, Action? PurchaseAction = null);
}
