/*
 * Holds what the cities on the map have in common: picture, quest mark, press and size. A derived
 * template calls Build, which creates the parts; injection then brings the services, and
 * Initialize gives the city its id, place and look. From there on Refresh follows the quests of
 * that city until OnDespawn.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Buttons;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using R3;
using static Korvalith.Game.Ui.Presentation.ViewConfig;

namespace Korvalith.Game.Progression.Road.Map;

/// <summary>A city on the map, which calls the player when it has quests.</summary>
public abstract class BaseCityView : BasePoolable
{
    private const float SmallestMark = 62;

    /// <summary>
    /// Holds one subscription at a time: setting a new one disposes the last.
    /// </summary>
    private readonly SerialDisposable _updates = new();
    private CustomActionButtonCommand _press = null!;
    private Image _notification = null!;
    private ViewConfig _viewConfig = null!;

    public string CityId { get; private set; } = "";

    protected SignalBus Signals { get; private set; } = null!;

    protected QuestService Quests { get; private set; } = null!;

    protected CityViewsRegistry Looks { get; private set; } = null!;

    protected Image Picture { get; private set; } = null!;

    [Inject]
    public void ConstructCity(SignalBus signals, QuestService quests, CityViewsRegistry looks, ViewConfig viewConfig)
    {
        (Signals, Quests, Looks, _viewConfig) = (signals, quests, looks, viewConfig);
        Life.Add(_updates);
    }

    public virtual void Initialize(RoadToGloryCitySettings city, Vector2 position)
    {
        // Set before the subscription below, whose filter and first Refresh read it.
        CityId = city.Id;
        Node.AnchoredPosition = position;
        // A city without a look of its own takes the first one, so the registry must not be empty.
        Picture.Sprite = (Looks.GetById(city.Id) ?? Looks.GetItems()[0]).Sprite;
        // Prepend makes Refresh run at once, without waiting for the first change.
        _updates.Disposable = Quests.ContainerUpdated.Where(id => id == CityId).Prepend(CityId).Subscribe(_ => Refresh());
    }

    /// <summary>Shows it as wide as that on the screen, with a mark that can always be seen.</summary>
    public void Resize(float width, float mapScale)
    {
        // Take a city built 440 wide, a width of 220 and a map scale of 2: scale is 0.5 and the
        // node gets 0.25, which the map doubles. The mark should be 62, so its 88 are scaled by
        // about 1.41 to make up for the 0.5.
        var scale = width / Node.SizeDelta.X;
        Node.LocalScale = new Vector3(scale / mapScale);
        _notification.Node.LocalScale = new Vector3(MarkOf(width) / scale / _notification.Node.SizeDelta.X);
    }

    public override void OnDespawn(Node? parent)
    {
        // Null ends the subscription but leaves the holder usable, so a city from the pool can be
        // initialized again.
        _updates.Disposable = null;
        base.OnDespawn(parent);
    }

    protected virtual void Refresh()
    {
        var ids = Quests.GetActiveQuestIdsInContainer(CityId);
        _notification.Node.SetActive(ids.Count > 0);
        // One completed quest is enough for the Completed icon, even among new ones.
        _notification.Sprite = _viewConfig.GetQuestNotification(ids.Any(Quests.IsQuestCompleted) ? QuestNotificationType.Completed : QuestNotificationType.NewAvailable)?.Icon;
    }

    /// <param name="view">The view that the city belongs to.</param>
    /// <param name="width">Of the picture, whose lower edge lies on the road.</param>
    protected static Node Build(BaseCityView view, float width)
    {
        // Keeps the proportions of 440 by 370. The picture is then raised by half its height less
        // 3.5% of its width, so its lower edge lies 15.4 below the node's centre at full size.
        var height = width * 370 / 440;
        var picture = Kit.Icon().Fill().Out(out Image image);
        // A property can't be passed as out, hence the local.
        view.Picture = image;
        view._press = new CustomActionButtonCommand();
        return new Node("City").Sized(width, height).With(view).Holding(
            new Node("CityImage") { Components = { new TouchArea(), new CustomButton { Slab = picture }, view._press }, Children = { picture } }
                .Sized(width, height).Center(0, (height / 2) - (width * 0.035f)),
            Kit.Icon(size: MarkOf(width)).Named("Notification").Center(width * 0.36f, height * 0.86f).Out(out view._notification));
    }

    protected void OnPressed(Action action) => _press.Bind(action);

    /// <summary>
    /// A fifth of the width, but at least 62: 440 gives 88, while 220 would give 44 and gets 62.
    /// </summary>
    private static float MarkOf(float width) => Math.Max(width * 0.2f, SmallestMark);
}
