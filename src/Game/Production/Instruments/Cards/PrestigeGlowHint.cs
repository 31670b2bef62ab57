/*
 * Shows a glow and a tapping hand on the card of one particular instrument when the player has
 * prestiged, owns no instruments, is on the Studio screen and can pay the price. Changes to these
 * conditions arrive through one merged stream that calls UpdateView, and the card calls it as well
 * when it gets another instrument. UpdateView compares the wanted state with the holder's active
 * state and acts only on a difference.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Screens;
using R3;

namespace Korvalith.Game.Production.Instruments.Cards;

/// <summary>Points at the first instrument as long as a new label stands there without any.</summary>
/// <param name="effectHolder">The glow and, a little later, the tapping hand.</param>
/// <param name="instrumentView">The card that both lie on.</param>
public sealed class PrestigeGlowHint(Node effectHolder, InstrumentView instrumentView) : Component
{
    private const string InstrumentId = "ins1st1";
    private const float HandDelay = 2;

    private InstrumentInventory _instruments = null!;
    private GameScreenManager _screens = null!;
    private CurrencyService _currencies = null!;
    private PrestigeService _prestige = null!;
    /// <summary>
    /// Stays null when the settings for InstrumentId are missing. IsWanted is then false and
    /// nothing is subscribed.
    /// </summary>
    private PricePair? _price;
    private Tween? _hand;

    private bool IsWanted => instrumentView.Id == InstrumentId && _prestige.TotalPrestigeTimes.CurrentValue > 0 && !_instruments.Any
        && _screens.ActiveScreenType == ScreenType.Studio && _price is { } price && _currencies.CanPurchaseItem(price);

    [Inject]
    public void Construct(InstrumentInventory instruments, GameScreenManager screens, CurrencyService currencies, PrestigeService prestige)
    {
        (_instruments, _screens, _currencies, _prestige) = (instruments, screens, currencies, prestige);
        // The hidden holder is the starting state that UpdateView compares against.
        effectHolder.SetActive(false);
        if (instruments.ContainsSettings(InstrumentId) && instruments.GetSettings(InstrumentId) is { } settings)
        {
            _price = new PricePair(settings.PurchasePriceCurrencyType, GameDataHelper.CalculateInstrumentPurchasePrice(settings.PurchasePrice));
            Life.Add(Observable.Merge(
                instruments.InventoryChanged,
                prestige.TotalPrestigeTimes.AsUnitObservable(),
                screens.ActiveScreenTypeAsObservable.AsUnitObservable(),
                currencies.GetCurrencyAsUnitObservable(settings.PurchasePriceCurrencyType) ?? Observable.Empty<Unit>()).Subscribe(_ => UpdateView()));
        }
    }

    protected override void OnDestroyed() => _hand?.Kill();

    /// <summary>Also for a card that got another instrument.</summary>
    public void UpdateView()
    {
        var isWanted = IsWanted;
        // Currency changes can call this often. Without this check each call would restart the
        // delay and the hand might never appear.
        if (isWanted == effectHolder.ActiveSelf)
        {
            return;
        }

        effectHolder.SetActive(isWanted);
        _hand?.Kill();
        // The hand has to be the last child of the holder, as Build arranges it.
        var hand = effectHolder.Children[^1];
        // At scale zero the hand is invisible until the tween starts after HandDelay, so the glow
        // stands alone for two seconds.
        hand.LocalScale = Vector3.Zero;
        if (isWanted)
        {
            _hand = hand.ScaleTo(1, 0.3f).SetEase(Ease.OutBack).SetDelay(HandDelay);
        }
    }

    internal static Node Build(InstrumentView instrumentView)
    {
        var holder = new Node("Glow").Fill().Holding(
            new Node("Light") { Components = { new CanvasGroup { Alpha = 0.45f } } }.Fill().Holding(
                Kit.Picture("ui/glow", Palette.Gold).Sized(560, 330).Right(-90).With(new PulsingView())),
            Kit.Icon("ui/hand", 150).Right(36, -70).With(new IconArrowView()).Out(out IconArrowView tapping));
        tapping.SetPlayState(true);
        // The component sits on the outer node, so switching the inner holder off doesn't
        // deactivate the hint itself.
        return new Node("PrestigeHint").Fill().Holding(holder).With(new PrestigeGlowHint(holder, instrumentView));
    }
}
