/*
 * Fills a window from one chest id with its name, its picture and the average currency it would
 * bring. It gives nothing itself: the button only hides it, and NewPlayerGiftRule answers the
 * hiding with the chest. The content is set before the Show without parameters opens the window.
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
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.NewPlayerGift;

/// <summary>Presents a chest that costs nothing. Closing the window takes it.</summary>
public sealed class PlayerGiftOfferWindowPresenter : AnimatedPopUpWithInputView<PlayerGiftOfferWindowPresenter.Data>
{
    private LootboxService _lootboxes = null!;
    private SpriteResourcesService _sprites = null!;
    private LocalizationText _name = null!;
    private Image _icon = null!;
    private ExpectedRewardsView _rewards = null!;

    [Inject]
    public void Construct(LootboxService lootboxes, SpriteResourcesService sprites) => (_lootboxes, _sprites) = (lootboxes, sprites);

    public override void Show(Data data)
    {
        // The text key is built from the chest id: NewPlayerGift becomes NewPlayerGiftName.
        _name.Id = $"{data.ChestId}Name";
        _icon.Sprite = _sprites.GetRewardSprite(RewardTypes.Lootbox, data.ChestId);
        // The first function answers 0 whatever it is asked; the second looks up the average
        // amount of a currency in this chest.
        _rewards.Show(_ => 0, currency => _lootboxes.GetAverageValue(RewardTypes.Currency, currency, data.ChestId));
        Show();
    }

    protected override void OnEndAnimatingHide()
    {
        // Waits for the end of the animation, so the rewards do not vanish while the window is
        // still closing.
        _rewards.Clear();
        base.OnEndAnimatingHide();
    }

    [Template]
    private static Node Template()
    {
        // Created before the tree, because the Out calls below write the built parts into its
        // fields.
        var view = new PlayerGiftOfferWindowPresenter();
        var frame = Kit.Frame(
            Kit.Text(TextLook.Title).Fill(60, 16, 60, 10).Out(out view._name),
            Kit.Showcase(Palette.Gold, Kit.Icon(size: 380).Center(0, 10).Out(out view._icon)).AcrossTop(460),
            Kit.Text(TextLook.Name, "newPlayerGiftDescription", wrap: true).AcrossTop(130, 480, 20),
            ExpectedRewardsView.Build(out view._rewards).AcrossTop(230, 626),
            Kit.Button(ButtonLook.Lime, "takeReward").Sized(520, 150).Bottom().With(new HideViewButtonCommand()));
        return Kit.PopUp(frame.Sized(960, 1260).Center()).With(view);
    }

    /// <param name="ChestId">The gift.</param>
    public sealed record Data(string ChestId);
}
