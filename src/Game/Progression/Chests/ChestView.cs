/*
 * Shows a chest's picture with a round information button. Template builds the nodes, Construct
 * connects the button, and Initialize sets the chest, which may change when the pooled view is
 * used again.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Chests;

/// <summary>A chest among other rewards, with a button that tells what may be in it.</summary>
public sealed class ChestView : BasePoolable
{
    private SpriteResourcesService _sprites = null!;
    private Image _chest = null!;
    private Button _information = null!;

    public string Id { get; private set; } = "";

    [Inject]
    public void Construct(SpriteResourcesService sprites, IViewController views)
    {
        _sprites = sprites;
        // The handler reads Id at the moment of the click, so it is connected once and still opens
        // the window for the chest shown last. Before Initialize the id is empty and a click does
        // nothing.
        _information.Click.Add(() =>
        {
            if (Id.Length > 0)
            {
                // The second value is a key made from the id, such as "abcName" for a chest "abc".
                views.ShowView(typeof(ChestInfoWindowPresenter), new ChestInfoWindowPresenter.Data(Id, $"{Id}Name"));
            }
        });
    }

    public void Initialize(string chestId)
    {
        Id = chestId;
        _chest.Sprite = _sprites.GetRewardSprite(RewardTypes.Lootbox, chestId);
    }

    [Template]
    private static Node Template()
    {
        var view = new ChestView();
        return new Node("Chest") { Components = { view } }.Sized(190, 190).Holding(
            Kit.Icon(size: 180).Center().Out(out view._chest),
            Kit.RoundButton(ButtonLook.Sky, "ui/info", 72).TopRight(-8, -8).Out(out view._information));
    }
}
