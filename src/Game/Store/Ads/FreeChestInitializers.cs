/*
 * Decides which of the shop's two free chests the panel offers and on what terms, once for players
 * who see ads and once for players with the no-ads status. Setup watches the chest inventory and
 * calls Build, which binds buttons and timers; from then on each change of a remaining time leads
 * to Refresh, which sets the panel anew. The subclasses supply BindAdChest and Refresh, and chests
 * are opened by a signal, not by the panel itself.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Ui.Presentation;
using R3;

namespace Korvalith.Game.Store.Ads;

public sealed class FreeChestViewInitializerFactory(IContainer container)
    : AdsBehaviourFactory<IAdsViewInitializer<FreeChestView>, AdsFreeChestViewInitializer, NoAdsFreeChestViewInitializer>(container);

/// <summary>Binds the panel to the two chests, and again whenever a load or a purchase replaces one of them.</summary>
public abstract class BaseFreeChestViewInitializer(
    ChestInventory chests, GeneralSettings general, SpriteResourcesService sprites, SignalBus signals, ViewConfig viewConfig)
    : IAdsViewInitializer<FreeChestView>, IDisposable
{
    /// <summary>
    /// Lasts from Setup to Dispose, while _built is replaced with each Build.
    /// </summary>
    private readonly SerialDisposable _models = new();
    private readonly SerialDisposable _built = new();

    public abstract AdsBehaviourType AdsBehaviourType { get; }

    protected FreeChestView View { get; private set; } = null!;

    protected ViewConfig ViewConfig => viewConfig;

    /// <summary>
    /// A missing chest gives null here and so counts as not ready.
    /// </summary>
    protected bool IsDailyReady => chests.GetModelById(general.ShopFreeChestId)?.CanOpen == true;

    /// <summary>
    /// Looked up at each use, because the inventory may have replaced the model since the last one.
    /// </summary>
    protected ChestModel? AdChest => chests.GetModelById(general.ShopFreeChestForAdId);

    public void Setup(FreeChestView view)
    {
        View = view;
        // The filter lets through timer chests in general, so a change to another chest of that
        // type rebuilds the panel too, which does no harm because Build starts by clearing the old
        // bindings.
        _models.Disposable = Observable.Merge(chests.ModelAdded, chests.ModelInitialized, chests.ModelRemoved)
            .Where(chest => chest.ChestType == ChestTypes.Timer)
            .Subscribe(_ => Build());
        Build();
    }

    public void Dispose()
    {
        _models.Dispose();
        _built.Dispose();
    }

    /// <summary>Follows what the panel shows beside the daily chest's time.</summary>
    protected abstract IDisposable BindAdChest(ChestModel adChest);

    protected abstract void Refresh();

    protected virtual void OpenAdChest()
    {
        // Closed before it is emptied, it opens by itself next time: nobody watches an ad twice for one chest.
        if (AdChest is { } chest)
        {
            chest.IsOwed = true;
        }

        Open(general.ShopFreeChestForAdId);
    }

    protected void ShowIcon(bool isAdChest) =>
        View.ChestIcon.Sprite = sprites.GetSprite(PathContainer.RESOURCES_FOLDER_CHESTS_SPRITES + chests.GetModelById(isAdChest ? general.ShopFreeChestForAdId : general.ShopFreeChestId)?.SkinName);

    private void Build()
    {
        // The old bindings must go before new ones are added. Otherwise OpenDaily would be on the
        // button twice for a while, and the late removal of the old handler could take the new one
        // with it.
        _built.Disposable = null;
        // The panel needs both chests. If one is missing it hides, and a later inventory event
        // builds it again.
        if (chests.GetModelById(general.ShopFreeChestId) is not { } daily || AdChest is not { } adChest)
        {
            PlatformLog.Warning("A free chest is missing");
            View.Node.SetActive(false);
            return;
        }

        View.Node.SetActive(true);
        View.OpenChestAdAction.Bind(AdType.AdFreeChestVideo, OpenAdChest);
        View.OpenChestButton.Click.Add(OpenDaily);
        View.TimeView.Initialize(daily.RemainTimeToCollect);
        _built.Disposable = Disposable.Combine(
            Disposable.Create(() => View.OpenChestButton.Click.Remove(OpenDaily)),
            BindAdChest(adChest),
            daily.RemainTimeToCollect.Subscribe(_ => Refresh()));
    }

    private void OpenDaily()
    {
        // The button shows the state of the last Refresh, so readiness is tested again at the tap.
        if (IsDailyReady)
        {
            Open(general.ShopFreeChestId);
        }
    }

    private void Open(string id)
    {
        signals.Fire(new ChestSignals.GenerateChestRequest { Param = id, SourceType = SourceType.FreeLootbox });
        // Shows the new state right after the request, without waiting for a timer to change.
        Refresh();
    }
}

/// <summary>The daily chest when it is ready; else the other one for an ad.</summary>
public sealed class AdsFreeChestViewInitializer(
    ChestInventory chests, GeneralSettings general, SpriteResourcesService sprites, SignalBus signals, ViewConfig viewConfig)
    : BaseFreeChestViewInitializer(chests, general, sprites, signals, viewConfig)
{
    public override AdsBehaviourType AdsBehaviourType => AdsBehaviourType.Ads;

    protected override IDisposable BindAdChest(ChestModel adChest)
    {
        View.AdsTimeView.Initialize(adChest.RemainTimeToCollect);
        return adChest.RemainTimeToCollect.Subscribe(_ => Refresh());
    }

    protected override void Refresh()
    {
        // The daily chest goes first. While it waits, an ad chest that can open shows its button
        // beside the daily countdown; if both wait, both countdowns show and no button does.
        var isForAd = !IsDailyReady && AdChest?.CanOpen == true;
        View.OpenChestAdAction.Node.SetActive(isForAd);
        View.AdsTimerIcon.Sprite = ViewConfig.AdsImage;
        View.FreeTimerHolder.SetActive(!IsDailyReady);
        View.AdsTimerHolder.SetActive(!isForAd && !IsDailyReady);
        View.OpenChestButton.Node.SetActive(IsDailyReady);
        View.TitleText.Id = isForAd ? "freeChest" : "dailyFreeChest";
        ShowIcon(isForAd);
    }
}

/// <summary>The better chest without an ad, as often as its cooldown allows; the daily one meanwhile.</summary>
public sealed class NoAdsFreeChestViewInitializer(
    ChestInventory chests, GeneralSettings general, SpriteResourcesService sprites, SignalBus signals, ViewConfig viewConfig, NoAdsService noAds)
    : BaseFreeChestViewInitializer(chests, general, sprites, signals, viewConfig)
{
    public override AdsBehaviourType AdsBehaviourType => AdsBehaviourType.NoAds;

    protected override IDisposable BindAdChest(ChestModel adChest)
    {
        var cooldown = noAds.GetAdsBonusCooldownAsObservable(AdType.AdFreeChestVideo);
        View.AdsTimeView.Initialize(cooldown);
        // Each call for the cooldown starts its own one-second interval, so the property is
        // disposed together with its subscription; otherwise each rebuild would leave one running.
        return Disposable.Combine(cooldown, cooldown.Subscribe(_ => Refresh()));
    }

    protected override void OpenAdChest()
    {
        // Restarted before the chest opens, because the Refresh at the end of opening must already
        // find the bonus on cooldown; otherwise the button would stay.
        noAds.RestartAdsBonusCooldown(AdType.AdFreeChestVideo);
        base.OpenAdChest();
    }

    protected override void Refresh()
    {
        // Three cases: bonus free, the better chest with its button; bonus cooling and daily chest
        // ready, the daily chest with its button beside the cooldown; neither, the better chest's
        // icon and the cooldown alone.
        var isFree = noAds.IsEligibleAdsBonus(AdType.AdFreeChestVideo);
        View.OpenChestAdAction.Node.SetActive(isFree);
        View.FreeTimerHolder.SetActive(false);
        View.AdsTimerIcon.Sprite = ViewConfig.TimerImage;
        View.AdsTimerHolder.SetActive(!isFree);
        View.OpenChestButton.Node.SetActive(!isFree && IsDailyReady);
        View.TitleText.Id = "freeChest";
        ShowIcon(isAdChest: isFree || !IsDailyReady);
    }
}
