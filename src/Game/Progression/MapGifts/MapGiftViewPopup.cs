/*
 * Unpacks one parcel. Show rolls an amount of the parcel's currency, keeps it in _reward and has
 * an initializer, chosen by the current ads behaviour, set up the doubling button. Double raises
 * the kept amount and closes the view; Hide sends the claim that CollectMapGiftRewardRule pays.
 * Since Hide empties _reward, one opening claims at most once, with or without doubling.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.MapGifts;

/// <summary>Unpacks a parcel, and offers to double it. Whichever way the player closes it, he gets what it shows.</summary>
public sealed class MapGiftViewPopup : AnimatedPopUpWithInputView<MapGiftViewPopup.Data>
{
    private MapGiftSettingsRegistry _table = null!;
    private SpriteResourcesService _sprites = null!;
    private MapGiftViewInitializerFactory _initializers = null!;
    private NoAdsService _noAds = null!;
    private IViewController _views = null!;
    /// <summary>
    /// Filled by Show and emptied by the first Hide; while it is null, neither Double nor Hide has
    /// anything to act on.
    /// </summary>
    private RewardItem? _reward;
    private bool _isDoubled;
    private MoneyTagView _amount = null!;
    private Image _icon = null!;

    public AdActionButtonCommand AdButton { get; } = new();

    [Inject]
    public void Construct(
        MapGiftSettingsRegistry table, SpriteResourcesService sprites, MapGiftViewInitializerFactory initializers, NoAdsService noAds, IViewController views) =>
        (_table, _sprites, _initializers, _noAds, _views) = (table, sprites, initializers, noAds, views);

    public override void Show(Data data)
    {
        // An id that the table does not know leaves the window closed.
        if (_table.GetById(data.Id) is { } gift)
        {
            // Rolled anew at each opening, so the same parcel can show different amounts.
            var amount = GameDataHelper.CalculateDispersionBasedRandom(gift.GiftBaseValuePrice, gift.GiftDispersionValue);
            _reward = new RewardItem(gift.GiftCurrencyType.ToString(), RewardTypes.Currency, amount);
            _isDoubled = false;
            _icon.Sprite = _sprites.GetCurrencySprite(gift.GiftCurrencyType);
            _amount.Init(gift.GiftCurrencyType, amount);
            // Chosen at each opening, so the button follows the ads behaviour of that moment. It
            // is set up before the window appears.
            _initializers.Create(_noAds.CurrentAdsBehaviour).Setup(this);
            Show();
        }
    }

    /// <summary>Twice the amount that the player saw.</summary>
    public void Double()
    {
        // A shown 50 becomes 100 and the window closes. A second call, or one after the closing,
        // changes nothing.
        if (_reward is { } reward && !_isDoubled)
        {
            _isDoubled = true;
            // The reward itself is changed, so whoever gets the claim must not multiply by its
            // Doubled flag again.
            reward.RewardGain *= 2;
            _amount.ChangeAmount(reward.RewardGain);
            _views.HideView(this);
        }
    }

    public override void Hide()
    {
        if (_reward is { } reward)
        {
            // Emptied before the signal is fired, so a handler that leads to another Hide cannot
            // send a second claim.
            _reward = null;
            SignalBus.Fire(new MapGiftSignals.CollectMapGiftRequest(reward, _isDoubled));
        }

        base.Hide();
    }

    [Template]
    private static Node Template()
    {
        var view = new MapGiftViewPopup { _amount = new AnimatedModeyTagView() };
        var frame = Kit.Frame(
            Kit.Text(TextLook.Title, "youGot").Fill(60, 16, 60, 10),
            Kit.Showcase(
                Palette.Gold,
                Kit.Icon(size: 260).Center(0, 60).Out(out view._icon),
                Kit.Value(TextLook.Title.Sized(92)).AcrossBottom(120, 16, 30).With(view._amount)).AcrossTop(470),
            Kit.Text(TextLook.Note, "onlyOneGift").AcrossBottom(80, 326, 30),
            Kit.Button(ButtonLook.Sky, "doubleGift", "ui/video").Sized(620, 150).Bottom(160).With(view.AdButton),
            Kit.Button(ButtonLook.Plum, "takeReward").Sized(440, 124).Bottom(10).With(new HideViewButtonCommand()));
        return Kit.PopUp(frame.Sized(900, 1120).Center()).With(view);
    }

    /// <param name="Id">The parcel.</param>
    public sealed record Data(string Id);
}

public sealed class MapGiftViewInitializerFactory(IContainer container)
    : AdsBehaviourFactory<IAdsViewInitializer<MapGiftViewPopup>, AdsMapGiftViewInitializer, NoAdsMapGiftViewInitializer>(container);

public sealed class AdsMapGiftViewInitializer : IAdsViewInitializer<MapGiftViewPopup>
{
    public AdsBehaviourType AdsBehaviourType => AdsBehaviourType.Ads;

    public void Setup(MapGiftViewPopup view)
    {
        // The same button may have been hidden by the other initializer at an earlier opening, so
        // it is switched on explicitly.
        view.AdButton.Node.SetActive(true);
        view.AdButton.Bind(AdType.DoubleMapGiftVideo, view.Double);
    }
}

public sealed class NoAdsMapGiftViewInitializer(NoAdsService noAds) : IAdsViewInitializer<MapGiftViewPopup>
{
    public AdsBehaviourType AdsBehaviourType => AdsBehaviourType.NoAds;

    public void Setup(MapGiftViewPopup view)
    {
        // Without ads the doubling is a bonus with a cooldown, and the button shows only while
        // that bonus is eligible.
        view.AdButton.Node.SetActive(noAds.IsEligibleAdsBonus(AdType.DoubleMapGiftVideo));
        view.AdButton.Bind(AdType.DoubleMapGiftVideo, () =>
        {
            // The cooldown starts when the bonus is used, not when it is offered.
            noAds.RestartAdsBonusCooldown(AdType.DoubleMapGiftVideo);
            view.Double();
        });
    }
}
