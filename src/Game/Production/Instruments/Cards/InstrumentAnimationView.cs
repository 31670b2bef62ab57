/*
 * Runs the tweens of one instrument card: icon blinks, the purchase beam, and a sequence that
 * hides the card's contents to show texts about unlocked bonuses. Initialize sets the resting
 * look, and BindSettings names the instrument, without which no bonus text appears. The two
 * sequences sit in fields and the blinks in a dictionary, so a new run can end the old one and
 * StopAllEffects can reach them.
 */
using System.Globalization;
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Ui.Effects;

namespace Korvalith.Game.Production.Instruments.Cards;

/// <summary>What happens on an instrument's card when it is bought and when its milestones are reached.</summary>
public sealed class InstrumentAnimationView : Component
{
    private const float FlareAnimationDuration = 0.7f;
    private const float BlinkIconDuration = 0.21f;
    private const float BlinkIconScale = 0.2f;
    private const float CanvasFadeDuration = 0.5f;
    private const float TextFadeDuration = 0.3f;
    private const float DurationPerText = 1;
    private const float InvisibleFade = 0;
    private const float VisibleFade = 1;

    /// <summary>
    /// Keeps the last blink of an icon even after it has finished, until the next blink replaces it
    /// or StopAllEffects clears it.
    /// </summary>
    private readonly Dictionary<Node, Tween> _blinks = [];
    private SignalBus _signals = null!;
    private InstrumentBonusTable _bonuses = null!;
    private LocalizationService _texts = null!;
    private InstrumentSettings? _settings;
    private Tween? _bonusSequence;
    private Tween? _purchaseSequence;

    public required CanvasGroup Info { get; init; }

    public required CanvasGroup Bonuses { get; init; }

    public required Label BonusText { get; init; }

    public required Image Frame { get; init; }

    /// <summary>A beam of light that crosses the card.</summary>
    public required Image Flare { get; init; }

    public required Node TapIcon { get; init; }

    public required Node HypeIcon { get; init; }

    public required Node TunesIcon { get; init; }

    [Inject]
    public void Construct(SignalBus signals, InstrumentBonusTable bonuses, LocalizationService texts) => (_signals, _bonuses, _texts) = (signals, bonuses, texts);

    /// <summary>
    /// Restores the alphas, the text and the beam. StopAllEffects resets only scales, so a card
    /// stopped in the middle of a fade depends on this call for the rest.
    /// </summary>
    public void Initialize()
    {
        Info.Alpha = Bonuses.Alpha = VisibleFade;
        HideBonusText();
        Frame.Color = Color.White.WithAlpha(InvisibleFade);
        Flare.Node.SetActive(false);
    }

    public void BindSettings(InstrumentSettings settings) => _settings = settings;

    public void RunTapBonusIconEffect() => Blink(TapIcon);

    public void RunHypeBonusIconEffect() => Blink(HypeIcon);

    public void RunTunesBonusIconEffect() => Blink(TunesIcon);

    public void ShowPurchaseEffect()
    {
        _purchaseSequence?.Kill();
        var flare = Flare.Node;
        flare.SetActive(true);
        // An earlier run has moved the beam, so it goes back to its start before crossing again.
        flare.AnchoredPosition = Vector2.Zero;
        _signals.RunEffect(FXType.FXConfetti, FXLayer.Screen, TunesIcon.WorldPosition);
        // The beam travels left by the card's width plus its own: 1000 and 200 give -1200.
        var end = new Vector2(-(Node.Size.X + flare.Size.X), 0);
        _purchaseSequence = Tweens.Sequence()
            .Append(flare.MoveAnchoredTo(end, FlareAnimationDuration).SetEase(Ease.Linear))
            .Join(Node.PunchScale(new Vector3(0.06f, 0.06f, 0), FlareAnimationDuration, vibrato: 3, elasticity: 0.5f))
            .Call(() => flare.SetActive(false));
    }

    public void ShowUpgradeEffect(Node level)
    {
        Blink(level);
        Blink(TunesIcon);
        _signals.RunEffect(FXType.FXStarsButton, FXLayer.Screen, TunesIcon.WorldPosition);
    }

    /// <summary>
    /// Waits for one blink, fades the contents out while the frame appears, plays the texts one by
    /// one and then fades back. The last text is faded out here, because Texts hides a text only
    /// when another follows.
    /// </summary>
    public void RunBonusUnlockingEffect(IReadOnlyList<LevelBonus> unlocked)
    {
        _bonusSequence?.Kill();
        // A run killed midway may leave its text visible, so the text is blanked before the new
        // sequence starts.
        HideBonusText();
        _bonusSequence = Tweens.Sequence()
            .Wait(BlinkIconDuration)
            .Append(Bonuses.FadeTo(InvisibleFade, CanvasFadeDuration))
            .Join(Info.FadeTo(InvisibleFade, CanvasFadeDuration))
            .Join(Frame.FadeTo(VisibleFade, CanvasFadeDuration))
            .Append(Texts(unlocked))
            .Append(Bonuses.FadeTo(VisibleFade, CanvasFadeDuration))
            .Join(Info.FadeTo(VisibleFade, CanvasFadeDuration))
            .Join(BonusText.FadeTo(InvisibleFade, TextFadeDuration))
            .Join(Frame.FadeTo(InvisibleFade, CanvasFadeDuration));
    }

    public void StopAllEffects()
    {
        _bonusSequence?.Kill();
        _purchaseSequence?.Kill();
        // The scales are set by hand, so that a punch killed midway cannot leave the card or an
        // icon stretched.
        Node.LocalScale = Vector3.One;
        foreach (var (icon, blink) in _blinks)
        {
            blink.Kill();
            icon.LocalScale = Vector3.One;
        }

        // Without this, the next Blink would find a killed tween and try to complete it.
        _blinks.Clear();
    }

    private void HideBonusText() => (BonusText.Text, BonusText.Color) = ("", Color.White.WithAlpha(InvisibleFade));

    /// <summary>
    /// Completes a running blink instead of killing it, so the icon is at the end of its punch
    /// before the next one starts and quick repeats do not add up.
    /// </summary>
    private void Blink(Node icon)
    {
        if (_blinks.Remove(icon, out var running))
        {
            running.Complete();
        }

        _blinks[icon] = icon.PunchScale(new Vector3(BlinkIconScale), BlinkIconDuration, vibrato: 1);
    }

    /// <summary>
    /// Chains one text for each bonus id and skips groups that have none. Two texts take 0.3 + 1 +
    /// 0.3 + 0.3 + 1 = 2.9 seconds, and the last one is still visible at the end.
    /// </summary>
    private Sequence Texts(IReadOnlyList<LevelBonus> unlocked)
    {
        var sequence = Tweens.Sequence();
        var isFirst = true;
        foreach (var bonuses in unlocked.GroupBy(bonus => bonus.BonusId))
        {
            if (TextOf([.. bonuses]) is not { Text.Length: > 0 } text)
            {
                continue;
            }

            if (!isFirst)
            {
                sequence.Append(BonusText.FadeTo(InvisibleFade, TextFadeDuration).SetEase(Ease.OutBack));
            }

            // Cleared only once a text is really added, so skipped groups at the start cause no
            // needless fade.
            isFirst = false;
            // The text changes inside Call, when the sequence gets there; set directly, it would
            // change while the sequence is still being built, and the last group would win.
            sequence
                .Call(() => (BonusText.Text, BonusText.Color) = (text.Text, text.Color.WithAlpha(InvisibleFade)))
                .Append(BonusText.FadeTo(VisibleFade, TextFadeDuration).SetEase(Ease.InBack))
                .Wait(DurationPerText);
        }

        return sequence;
    }

    /// <summary>
    /// Takes the row and look from the first bonus, which serves for the whole group because its
    /// members share a BonusId. The array must not be empty, which GroupBy ensures. The result is
    /// null without bound settings, a row or a look.
    /// </summary>
    private (string Text, Color Color)? TextOf(LevelBonus[] bonuses)
    {
        if (_settings is null || _bonuses.GetRow(bonuses[0]) is not { } row || _bonuses.GetLook(row) is not { } look)
        {
            return null;
        }

        // Milestones unlocked together share one text: gains of 2 and 3 are shown as 5.
        var value = bonuses.Aggregate(Currency.Zero, (sum, bonus) => sum + ValueOf(row, _settings, bonus));
        var format = _texts.GetText(look.FlyingTextKey);
        // The number of values differs by case: the instrument multiplier passes a name and then
        // an amount, the others a single value, so the localized format must have placeholders to
        // match.
        var text = (row.Bonus.BonusType, row.UpgradeCategory) switch
        {
            (BonusTypes.IncomeMultiplier, UpgradeCategories.Instruments) =>
                Fill(format, _texts.GetText(_settings.Name), value.ToAbbreviation(CurrencyType.Inspiration)),
            (BonusTypes.IncomeMultiplier, UpgradeCategories.AllManagers) => Fill(format, value.ToInteger()),
            (BonusTypes.IncomeTapMultiplier, _) => Fill(format, value.ToAbbreviation(CurrencyType.Inspiration)),
            _ => Fill(format, value),
        };
        return (text, look.Color);
    }

    private static string Fill(string format, params object[] values) => string.Format(CultureInfo.InvariantCulture, format, values);

    /// <summary>
    /// Multipliers show what this milestone adds for this instrument; other types show the fixed
    /// value of the row.
    /// </summary>
    private Currency ValueOf(InstrumentBonuses row, InstrumentSettings settings, LevelBonus bonus) =>
        row.Bonus.BonusType is BonusTypes.IncomeMultiplier or BonusTypes.IncomeTapMultiplier
            ? _bonuses.GetDelta(row, settings, bonus) : new Currency(row.Bonus.BonusValue);
}
