/*
 * Keeps ad buttons in step with whether the player has bought the game free of ads. Each command
 * passes itself to an AdsButtonDress and calls its Setup from Bind. On each status event the dress
 * has the factory create the initializer for the current behaviour, which sets the icon and
 * decides whether the button can be pressed. Replaced initializers are disposed of, so only the
 * latest one controls the button.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using R3;

namespace Korvalith.Game.Store.Ads;

/// <summary>A button that gives something for an ad.</summary>
public interface IAdsButton
{
    Button AdsButton { get; }

    Node WatchAdsIcon { get; }
}

/// <summary>Dresses such a button for players with ads or without.</summary>
public interface IAdsButtonInitializer : IAdsBehaviour, IDisposable
{
    void Setup(IAdsButton adsButton, AdType adType);
}

public sealed class AdsButtonInitializerFactory(IContainer container)
    : AdsBehaviourFactory<IAdsButtonInitializer, AdsButtonInitializer, NoAdsButtonInitializer>(container);

/// <summary>The button can be pressed while an ad is ready.</summary>
public sealed class AdsButtonInitializer(IAdsHandler provider) : IAdsButtonInitializer
{
    /// <summary>
    /// Replaced on each Setup, so the button follows one ad type at a time.
    /// </summary>
    private readonly SerialDisposable _availability = new();

    public AdsBehaviourType AdsBehaviourType => AdsBehaviourType.Ads;

    public void Setup(IAdsButton adsButton, AdType adType)
    {
        Kit.ShowIcon(adsButton.WatchAdsIcon, true);
        _availability.Disposable = provider.IsAdAvailableAsObservable(adType).Subscribe(isAvailable => adsButton.AdsButton.Interactable = isAvailable);
    }

    public void Dispose() => _availability.Dispose();
}

/// <summary>
/// Needs no ad, so it sets the button once and has nothing to follow or dispose of.
/// </summary>
public sealed class NoAdsButtonInitializer : IAdsButtonInitializer
{
    public AdsBehaviourType AdsBehaviourType => AdsBehaviourType.NoAds;

    public void Setup(IAdsButton adsButton, AdType adType)
    {
        Kit.ShowIcon(adsButton.WatchAdsIcon, false);
        // Set explicitly because an AdsButtonInitializer may have left the button disabled while
        // no ad was ready.
        adsButton.AdsButton.Interactable = true;
    }

    public void Dispose()
    {
    }
}

/// <summary>Keeps a button in the dress of the player's status, which may change while the button is seen.</summary>
internal sealed class AdsButtonDress(IAdsButton button, AdsButtonInitializerFactory initializers, NoAdsService noAds) : IDisposable
{
    private readonly SerialDisposable _initializer = new();
    private readonly SerialDisposable _statusWatch = new();

    /// <summary>
    /// The event only triggers the work; the behaviour is read from the service. Calling Setup
    /// again with another ad type replaces the watch, and so the type that later events use.
    /// </summary>
    public void Setup(AdType adType) => _statusWatch.Disposable = noAds.HasNoAdsStatus.Subscribe(_ =>
    {
        var initializer = initializers.Create(noAds.CurrentAdsBehaviour);
        // Stored before the new Setup runs, which disposes of the old initializer first. After a
        // purchase the old availability subscription is then gone and can't switch the button off
        // again.
        _initializer.Disposable = initializer;
        initializer.Setup(button, adType);
    });

    public void Dispose()
    {
        // The watch ends first, so no status event can create another initializer while the last
        // one is being disposed of.
        _statusWatch.Dispose();
        _initializer.Dispose();
    }
}

/// <summary>Plays an ad and then acts.</summary>
public sealed class AdActionButtonCommand
    : SignalActionAndStructParamButtonCommand<AdsSignals.AdStructParamWithActionRequest, AdType>, IAdsButton
{
    /// <summary>
    /// Set in Construct, which therefore has to run before Bind.
    /// </summary>
    private AdsButtonDress _dress = null!;

    public Button AdsButton => Button;

    /// <summary>
    /// Looked up by name on each access, so the button's node has to hold one named "Icon".
    /// </summary>
    public Node WatchAdsIcon => Node.Find("Icon")!;

    [Inject]
    public void Construct(AdsButtonInitializerFactory initializers, NoAdsService noAds) =>
        Life.Add(_dress = new AdsButtonDress(this, initializers, noAds));

    public override void Bind(AdType data, Action? action)
    {
        base.Bind(data, action);
        _dress.Setup(data);
    }
}

/// <summary>Plays an ad, gives the reward and then acts.</summary>
public sealed class AdActionRewardButtonCommand
    : SignalStructClassParamsWithActionButtonCommand<AdsSignals.AdActionRewardRequest, AdType, RewardItem>, IAdsButton
{
    private AdsButtonDress _dress = null!;

    public Button AdsButton => Button;

    public Node WatchAdsIcon => Node.Find("Icon")!;

    [Inject]
    public void Construct(AdsButtonInitializerFactory initializers, NoAdsService noAds) =>
        Life.Add(_dress = new AdsButtonDress(this, initializers, noAds));

    public override void Bind(AdType data, RewardItem? data1, Action? action)
    {
        // The parameters are bound before the dress is set up, so the button has its data by the
        // time it may become pressable.
        base.Bind(data, data1, action);
        _dress.Setup(data);
    }
}
