/*
 * Shows large effects, each over a background picture on the running level. The base class does
 * the common part in Build: it starts the level, covers its screens with the picture, lets a
 * moment pass and calls Run. Each page passes its name and picture to the base and overrides Run,
 * which brings the game into the state the effect needs and then asks for the effect over the
 * SignalBus. State has to be set before the effect is requested.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Currencies;
using Korvalith.Game.Data.Formulas;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Level;

namespace Korvalith.Gallery;

/// <summary>One of the large effects, over the screen on which players meet it.</summary>
internal abstract class OverlayPage(string name, string background) : IGalleryPage
{
    /// <summary>
    /// The name is a constructor parameter, so this base has no parameterless constructor and
    /// Pages.All passes over it. The derived pages have one and are found.
    /// </summary>
    public string Name => name;

    public void Build(Stage stage)
    {
        var game = KitStage.ShowLevel(stage);
        // The node named Screens must exist once the level is shown, or this throws. The picture
        // joins as its last child and so comes after what the level put there.
        stage.Root.Find("Screens")!.Children.Add(Kit.Picture(background).CoverAll());
        // Gives the level a tenth of a second with the new picture before the effect is requested.
        stage.Play(0.1);
        Run(game, stage);
    }

    protected abstract void Run(IContainer game, Stage stage);
}

internal sealed class StudioPartyPage() : OverlayPage("studio-party", "backgrounds/loft")
{
    protected override void Run(IContainer game, Stage stage)
    {
        // The studio is bought first, so the party is for one that the player owns. The short
        // version below runs its effect without a purchase.
        game.Resolve<StudioService>().PurchaseStudio("st2");
        game.Resolve<SignalBus>().RunEffectStudioPurchased("st2", isFullVersion: true);
    }
}

internal sealed class StudioShortPartyPage() : OverlayPage("studio-party-short", "backgrounds/pro_studio")
{
    protected override void Run(IContainer game, Stage stage) => game.Resolve<SignalBus>().RunEffectStudioPurchased("st3", isFullVersion: false);
}

internal sealed class SingleManagerPage() : OverlayPage("reward-manager", "backgrounds/garage")
{
    protected override void Run(IContainer game, Stage stage) =>
        game.Resolve<SignalBus>().RunEffectSingleReward(new RewardItem("m3", RewardTypes.Manager, new Currency(1)));
}

/// <summary>
/// Differs from the plain manager reward in two ways: everything is learned before the reward
/// comes, and the amount is 4 instead of 1.
/// </summary>
internal sealed class LearnedManagerPage() : OverlayPage("reward-manager-learned", "backgrounds/garage")
{
    protected override void Run(IContainer game, Stage stage)
    {
        ShopLearnedPage.LearnAll(game);
        game.Resolve<SignalBus>().RunEffectSingleReward(new RewardItem("m3", RewardTypes.Manager, new Currency(4)));
    }
}

internal sealed class SingleClothesPage() : OverlayPage("reward-clothes", "backgrounds/garage")
{
    protected override void Run(IContainer game, Stage stage) =>
        game.Resolve<SignalBus>().RunEffectSingleReward(new RewardItem("crown_Gold", RewardTypes.AvatarItem, new Currency(1)));
}

internal sealed class OwnedClothesPage() : OverlayPage("reward-clothes-owned", "backgrounds/garage")
{
    protected override void Run(IContainer game, Stage stage)
    {
        // The same item is applied to the avatar first, so the reward that follows is for
        // something the player already has.
        game.Resolve<SignalBus>().Fire(new AvatarSignal.ApplyAvatarItemRequest { Param = "crown_Gold" });
        game.Resolve<SignalBus>().RunEffectSingleReward(new RewardItem("crown_Gold", RewardTypes.AvatarItem, new Currency(1)));
    }
}

internal sealed class SingleCurrencyPage() : OverlayPage("reward-currency", "backgrounds/garage")
{
    /// <summary>
    /// For a currency reward the item id is the name of the currency type, here Hard.
    /// </summary>
    protected override void Run(IContainer game, Stage stage) =>
        game.Resolve<SignalBus>().RunEffectSingleReward(new RewardItem("Hard", RewardTypes.Currency, new Currency(150)));
}

internal sealed class ConcertWonPage() : OverlayPage("banner-won", "backgrounds/club_back")
{
    protected override void Run(IContainer game, Stage stage) => game.Resolve<SignalBus>().RunEffect(FXType.FXConcertSuccess, FXLayer.PopUp);
}

internal sealed class ConcertLostPage() : OverlayPage("banner-lost", "backgrounds/club_back")
{
    protected override void Run(IContainer game, Stage stage) => game.Resolve<SignalBus>().RunEffect(FXType.FXConcertEnded, FXLayer.PopUp);
}

internal sealed class CashRainPage() : OverlayPage("cash-rain", "backgrounds/garage")
{
    protected override void Run(IContainer game, Stage stage) => game.Resolve<SignalBus>().RunEffectCashRain();
}

internal sealed class WheelExpiredPage() : OverlayPage("wheel-expired", "backgrounds/garage")
{
    protected override void Run(IContainer game, Stage stage)
    {
        // This effect works together with a wheel button, so the page puts a stand-alone one under
        // Panels, 40 units below the top panel. The icon and its controller must be in place
        // before the effect is requested.
        var icon = Kit.RoundButton(ButtonLook.Gold, "ui/star_full", 130).TopRight(170, GameLevel.TopPanelHeight + 40);
        stage.Root.Find("Panels")!.Children.Add(icon.With(new WheelButtonEffectController(icon)));
        game.Resolve<SignalBus>().RunEffect(FXType.FXWheelExpired, FXLayer.Screen);
    }
}

internal sealed class ConcertTransitionPage() : OverlayPage("concert-transition", "backgrounds/garage")
{
    protected override void Run(IContainer game, Stage stage)
    {
        game.Resolve<SignalBus>().Fire(new FXSignals.ConcertTransition(1));
        // The arena goes into Screens after the garage and only once the transition has been
        // fired, so the change of screen happens under the running effect.
        stage.Root.Find("Screens")!.Children.Add(Kit.Picture("backgrounds/arena_back").CoverAll());
    }
}
