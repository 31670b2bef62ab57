/*
 * Turns the state of the wheel's boost, the tutorial and the ads bonus into what the window shows.
 * The presenter gets an initializer from the factory and calls Setup, which finds the boost, lets
 * the subclass's UpdateView set buttons and texts, and then sets the icon. Both subclasses write
 * the active state of the same seven nodes on each pass, so one can take over from the other
 * without leaving its buttons behind; a node added to one belongs in the other too.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;

namespace Korvalith.Game.Events.Wheel;

/// <summary>How far the boost has come that the wheel's window shows.</summary>
public enum EffectState
{
    /// <summary>
    /// No boost, or one that is neither active nor extended.
    /// </summary>
    Default = 0,
    /// <summary>
    /// Active and not yet extended, so the extension is still on offer.
    /// </summary>
    Bonus = 1,

    /// <summary>It was made to last longer, which can be had once.</summary>
    OverTime = 2,
}

public sealed class AdsWoFInitializerFactory(IContainer container)
    : AdsBehaviourFactory<IAdsViewInitializer<WheelOfFortuneWindowPresenter>, AdsWoFInitializer, NoAdsWoFInitializer>(container);

/// <summary>Decides which buttons and texts the wheel's window shows. The window asks on every second.</summary>
public abstract class BaseWoFInitializer(LocalizationService texts, TemporaryEffectInventory effects, GeneralSettings general)
    : IAdsViewInitializer<WheelOfFortuneWindowPresenter>
{
    protected const string FreeDescriptionKey = "WoFDefaultDescriptionNoAds";

    /// <summary>
    /// The presenter compares this with the current behaviour to tell whether its initializer still
    /// fits.
    /// </summary>
    public abstract AdsBehaviourType AdsBehaviourType { get; }

    public void Setup(WheelOfFortuneWindowPresenter window)
    {
        var boost = effects.FindWheelBonus(general);
        UpdateView(window, boost);
        window.ShowModifierIcon(boost?.Bonus.BonusValue.ToString(CultureInfo.InvariantCulture) ?? "");
    }

    protected abstract void UpdateView(WheelOfFortuneWindowPresenter window, TemporaryEffectModel? boost);

    // Inside a sentence and on a button a smaller unit that is zero only takes room.
    protected string InShort(double seconds)
    {
        var time = TimeSpan.FromSeconds(seconds).ToShortFormat(texts.GetText(LabelsContainer.TIME_FORMAT_KEY));
        return time.IndexOf(" 0", StringComparison.Ordinal) is > 0 and var end ? time[..end] : time;
    }

    /// <summary>
    /// In seconds; 0 when the effect has no settings.
    /// </summary>
    protected double ExtensionOf(TemporaryEffectModel boost) => effects.GetSettings(boost.Id)?.ExtendDuration ?? 0;
}

public sealed class AdsWoFInitializer(LocalizationService texts, TemporaryEffectInventory effects, GeneralSettings general, ITutorials tutorials)
    : BaseWoFInitializer(texts, effects, general)
{
    public override AdsBehaviourType AdsBehaviourType => AdsBehaviourType.Ads;

    /// <summary>
    /// Once the tutorial is passed, Default offers the spin, Bonus the respin and the extension,
    /// and OverTime the respin and cancel. Before that, Default offers the free spin, Bonus only
    /// the extension, with the glow, and OverTime only cancel.
    /// </summary>
    protected override void UpdateView(WheelOfFortuneWindowPresenter window, TemporaryEffectModel? boost)
    {
        var isTutorialPassed = tutorials.IsTutorialPassed<TutorialWheelOfFortune>();
        var state = GetCurrentEffectState(boost);
        window.ExtendTime.Text = boost is null ? "" : $"+{InShort(ExtensionOf(boost))}";
        window.ButtonEffect.SetActive(!isTutorialPassed && state == EffectState.Bonus);
        window.FreeSpinButton.Node.SetActive(!isTutorialPassed && state == EffectState.Default);
        window.SpinButton.Node.SetActive(isTutorialPassed && state == EffectState.Default);
        window.ReSpinAdButton.Node.SetActive(isTutorialPassed && state != EffectState.Default);
        window.ButtonAddTime.Node.SetActive(state == EffectState.Bonus);
        window.CancelButton.Node.SetActive(state == EffectState.OverTime);
        window.NoAdsBonusTimeHolder.SetActive(false);
        window.TextDescription.SetFormat(
            state switch
            {
                EffectState.Bonus => LocalizationConstants.WheelOfFortune.BonusDescriptionKey,
                EffectState.OverTime => LocalizationConstants.WheelOfFortune.ExtendedDescriptionKey,
                _ when !isTutorialPassed => FreeDescriptionKey,
                _ => LocalizationConstants.WheelOfFortune.DefaultDescriptionKey,
            },
            InShort(boost?.RemainTime.CurrentValue ?? 0));
    }

    /// <summary>
    /// The order matters: an extended boost may still be active, and testing for that first would
    /// offer the extension again.
    /// </summary>
    private static EffectState GetCurrentEffectState(TemporaryEffectModel? boost) => boost switch
    {
        null => EffectState.Default,
        { IsBonusExtended: true } => EffectState.OverTime,
        { IsBonusActive: true } => EffectState.Bonus,
        _ => EffectState.Default,
    };
}

public sealed class NoAdsWoFInitializer(LocalizationService texts, TemporaryEffectInventory effects, GeneralSettings general, NoAdsService noAds)
    : BaseWoFInitializer(texts, effects, general)
{
    public override AdsBehaviourType AdsBehaviourType => AdsBehaviourType.NoAds;

    /// <summary>
    /// The boost plays no part here. The ads bonus alone decides: while it cools down, the
    /// remaining time and cancel are shown, and otherwise the spin button and the glow.
    /// </summary>
    protected override void UpdateView(WheelOfFortuneWindowPresenter window, TemporaryEffectModel? boost)
    {
        var isWaiting = !noAds.IsEligibleAdsBonus(NoAdsRunWheelBehaviour.WOFAdType);
        window.NoAdsBonusTime.Text = InShort(noAds.GetAdsBonusCooldown(NoAdsRunWheelBehaviour.WOFAdType));
        window.NoAdsBonusTimeHolder.SetActive(isWaiting);
        window.CancelButton.Node.SetActive(isWaiting);
        window.ButtonEffect.SetActive(!isWaiting);
        window.SpinButton.Node.SetActive(!isWaiting);
        window.FreeSpinButton.Node.SetActive(false);
        window.ReSpinAdButton.Node.SetActive(false);
        window.ButtonAddTime.Node.SetActive(false);
        window.TextDescription.Id = isWaiting ? "WoFBonusDescriptionNoAds" : FreeDescriptionKey;
    }
}
