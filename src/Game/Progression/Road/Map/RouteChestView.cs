/*
 * Shows a route's reward as a picture that can be pressed, either to ask for the reward or to look
 * into the chest. Build makes the nodes, and Show sets their state from the service for one route.
 * Nothing here listens for changes, so the caller must call Show again after a concert or a
 * collected reward.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Buttons;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Road.Map;

/// <summary>The reward that waits where a route ends. Before that a touch tells what may be in it.</summary>
public sealed class RouteChestView : Component
{
    private readonly CustomActionButtonCommand _press = new();
    private SpriteResourcesService _sprites = null!;
    private RoadToGloryService _road = null!;
    private SignalBus _signals = null!;
    private IViewController _views = null!;
    private Image _picture = null!;
    private Node _glow = null!;
    private Beckoning _beckoning = null!;

    [Inject]
    public void Construct(SpriteResourcesService sprites, RoadToGloryService road, SignalBus signals, IViewController views) =>
        (_sprites, _road, _signals, _views) = (sprites, road, signals, views);

    public void Show(RoadToGloryRouteSettings route)
    {
        var isWaiting = _road.CanCollectRouteReward(route.Id);
        _picture.Sprite = _sprites.GetRewardSprite(route.RewardType, route.RewardId);
        // Hides the whole view once the reward is collected, button included.
        Node.SetActive(!_road.IsRouteRewardCollected(route.Id));
        _glow.SetActive(isWaiting);
        _beckoning.Switch(isWaiting);
        // The press keeps the route it was bound with, so showing another route has to bind anew.
        _press.Bind(() => Press(route));
    }

    internal static Node Build(out RouteChestView view)
    {
        view = new RouteChestView();
        var picture = Kit.Icon().Fill();
        // The same picture is the image that Show changes, the node that beckons and the slab of
        // the button; replacing it means replacing it in these places together.
        view._picture = picture.Need<Image>();
        view._beckoning = new Beckoning(picture, 0.5f);
        return new Node("Chest").Sized(150, 150).With(view).Holding(
            Kit.Picture("ui/glow", Palette.Gold).Fill(-70).Out(out view._glow),
            new Node("Button") { Components = { new TouchArea(), new CustomButton { Slab = picture, UseAnimations = false }, view._press }, Children = { picture } }.Fill());
    }

    private void Press(RoadToGloryRouteSettings route)
    {
        // Asks the service again instead of relying on what Show saw, since the reward may have
        // become due or been collected in between. A due reward goes before the chest's
        // description; this sends a request and records nothing itself.
        if (_road.CanCollectRouteReward(route.Id))
        {
            _signals.Fire(new RoadToGlorySignals.CollectRouteRewardRequest { Param = route.Id });
        }
        else if (route.RewardType == RewardTypes.Lootbox)
        {
            _views.ShowView(typeof(ChestInfoWindowPresenter), new ChestInfoWindowPresenter.Data(route.RewardId, "rtgchestName"));
        }
    }
}
