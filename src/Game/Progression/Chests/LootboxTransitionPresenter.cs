/*
 * Shows a closed chest that flies in from a given node while a shade fades in behind it, and then
 * asks for the chest's rewards. Show places the chest and starts a tween whose last step hides the
 * view. Hide fires GenerateChestRequest, so the request goes out however the view is closed. _data
 * ties the two together: Show sets it and Hide clears it, which makes one request for each
 * showing.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Chests;

/// <summary>Lets a chest fly to the middle of the screen, where it opens.</summary>
[AttributeViewType(ViewType.Window)]
public sealed class LootboxTransitionPresenter(Puppet chest, CanvasGroup shade) : BaseViewWithInput<LootboxTransitionPresenter.Data>
{
    /// <summary>
    /// Together with RestTime, the view stays up for 1.1 + 0.35 = 1.45 seconds unless it is hidden
    /// sooner.
    /// </summary>
    private const float FlightTime = 1.1f;
    private const float RestTime = 0.35f;
    private const float StartScale = 0.2f;

    private SignalBus _signals = null!;
    private IViewController _views = null!;
    private ChestSettingsRegistry _chests = null!;
    private Data? _data;

    public override ViewLayer ViewLayer => ViewLayer.Window;

    [Inject]
    public void Construct(SignalBus signals, IViewController views, ChestSettingsRegistry chests) => (_signals, _views, _chests) = (signals, views, chests);

    public override void Show(Data data)
    {
        base.Show(data);
        _data = data;
        // A chest without settings still flies, in the common skin.
        chest.SetSkin(_chests.GetById(data.Id)?.SkinName ?? "common");
        chest.Play("Closed", loops: true);
        // The start is set in world space, as StartTarget belongs to another part of the scene.
        // The flight then ends at the anchored zero, which is the centre of the "Place" node in
        // the template.
        var place = chest.Node;
        (place.WorldPosition, place.LocalScale, shade.Alpha) = (data.StartTarget.WorldPosition, new Vector3(StartScale), 0);
        Tweens.Sequence()
            .Append(place.MoveAnchoredTo(Vector2.Zero, FlightTime).SetEase(Ease.InOutSine))
            .Join(place.ScaleTo(1, FlightTime).SetEase(Ease.InOutBack))
            .Join(shade.FadeTo(1, FlightTime))
            .Wait(RestTime)
            .Call(() => _views.HideView(this))
            .For(this);
    }

    public override void Hide()
    {
        base.Hide();
        if (_data is { } data)
        {
            // Cleared before the signal is fired, so a handler that hides this view again can't
            // send a second request.
            _data = null;
            _signals.Fire(new ChestSignals.GenerateChestRequest { Param = data.Id, SourceType = data.SourceType, IsHeld = data.IsHeld });
        }
    }

    [Template]
    private static Node Template()
    {
        var chest = new Puppet { Data = PuppetLibrary.Shipped["chest"], Raycast = false };
        var shade = new CanvasGroup();
        return new Node("Transition").Fill().With(new LootboxTransitionPresenter(chest, shade)).Holding(
            new Node("Back") { Components = { shade } }.Fill().Holding(Kit.Shade()),
            new Node("Place").Sized(0, 0).Center(0, -200).Holding(new Node("Chest").Sized(0, 0).Center().With(chest)));
    }

    /// <param name="Id">The chest.</param>
    /// <param name="StartTarget">Where it comes from.</param>
    /// <param name="SourceType">Why the player gets it.</param>
    /// <param name="IsHeld">Whether he has it already and it only has to be opened.</param>
    public sealed record Data(string Id, Node StartTarget, SourceType SourceType, bool IsHeld = false);
}
