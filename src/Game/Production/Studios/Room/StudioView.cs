/*
 * Shows the studio that is being looked at: its background, the player's avatar, up to four
 * managers and a dark fade if it isn't purchased. SwitchStudio sets _settings, on which the rest
 * depends, and then calls ShowManagers. Other signals call ShowManagers directly to match the
 * views with the slots again. Each manager view handles its own walk and speech, and this class
 * tells it who stands there and whether to walk in. Template creates the views, and OnCreated adds
 * sleeping copies of the pictures to come.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Studios.Room;

/// <summary>The room behind the Studio screen, with everybody in it.</summary>
public sealed class StudioView : Component
{
    /// <summary>How much of the screen shows the room.</summary>
    public const float Height = 1180;

    // The rug of every studio lies at this height of its picture.
    private const float RugInPicture = 0.28f;

    /// <summary>
    /// The index is the slot number that ManagerSlotService is asked for, in the order of the
    /// places in Template.
    /// </summary>
    private InteractableManagerView[] _managerViews = [];
    private Image _background = null!;
    private Node _avatar = null!;
    private Node _fade = null!;
    private Node _ahead = null!;
    private SignalBus _signals = null!;
    private StudioService _studios = null!;
    private ManagerSlotService _slots = null!;
    private ManagerInventory _managers = null!;
    private GameScreenManager _screens = null!;
    private ViewConfig _viewConfig = null!;
    private StudioBonusSettingsRegistry _bonuses = null!;
    private LocalizationService _texts = null!;
    /// <summary>
    /// Null until the first StudioSwitched, and again if the index has no settings.
    /// </summary>
    private StudioSettings? _settings;

    private bool IsPurchased => _studios.IsStudioPurchased(_settings?.Id);

    [Inject]
    public void Construct(
        SignalBus signals,
        StudioService studios,
        ManagerSlotService slots,
        ManagerInventory managers,
        GameScreenManager screens,
        ViewConfig viewConfig,
        StudioBonusSettingsRegistry bonuses,
        LocalizationService texts)
    {
        (_signals, _studios, _slots, _managers) = (signals, studios, slots, managers);
        (_screens, _viewConfig, _bonuses, _texts) = (screens, viewConfig, bonuses, texts);
        Life.Add(signals.GetStream<StudioSignals.StudioSwitched>().Subscribe(switched => SwitchStudio(switched.Index)));
        Life.Add(signals.GetStream<StudioSignals.StudioUpdated>().Subscribe(_ => ShowManagers()));
        // A newcomer walks in only while the Studio screen is active, so a change of screen gives
        // those who are still waiting another chance.
        Life.Add(signals.GetStream<SignalsToView.SelectScreenRequest>().Subscribe(_ => ShowManagers()));
        Life.Add(signals.GetStream<StudioSignals.ShowLevelUpStudio>().Subscribe(OnShowLevelupStudioSignal));
        // Slot changes are followed from the first GameOnSignal. The inner subscription joins Life
        // too, so it ends with the component.
        Life.Add(signals.GetStream<GameSignals.GameOnSignal>().Take(1).Subscribe(_ => Life.Add(slots.StudioSlotsChanged.Subscribe(_ => ShowManagers()))));
    }

    // What sleeps has its pictures drawn while the player looks elsewhere. Else he would find people without heads in the next studio.
    protected override void OnCreated()
    {
        foreach (var room in _viewConfig.Studios)
        {
            _ahead.Children.Add(new Node("NextRoom") { Components = { new Image { Sprite = room } } }.Fill());
        }

        // The index stays below the studio count, which is why the settings are taken as present
        // here, unlike in SwitchStudio.
        for (var i = 0; i < _studios.TotalStudiosCount; i++)
        {
            foreach (var id in _studios.GetStudioSettingsByIndex(i)!.ManagerIds)
            {
                var puppet = new Puppet { Data = PuppetLibrary.Shipped["managers"] };
                puppet.SetSkin(id);
                _ahead.Children.Add(new Node("NextManager") { Components = { puppet } });
            }
        }
    }

    private void SwitchStudio(int index)
    {
        _settings = _studios.GetStudioSettingsByIndex(index);
        // Without a picture for this index the previous background stays.
        _background.Sprite = _viewConfig.Studios.ElementAtOrDefault(index) ?? _background.Sprite;
        // Avatar and fade exclude each other: the player stands in purchased rooms, and the others
        // are darkened.
        _avatar.SetActive(IsPurchased);
        _fade.SetActive(!IsPurchased);
        ShowManagers();
    }

    private void ShowManagers()
    {
        if (_settings is null)
        {
            return;
        }

        for (var i = 0; i < _managerViews.Length; i++)
        {
            var id = _slots.GetManagerBySlot(_settings.Id, i);
            // A manager in the slot is shown if the studio is purchased and the inventory holds
            // that manager. Otherwise the empty id below hides the place.
            var isHere = IsPurchased && _managers.ContainsModel(id);
            _managerViews[i].Init(isHere ? id : "");
            // Init has to come first, since it activates the holder and sets the skin for the
            // walk.
            if (isHere && !_studios.HasShown(id) && _screens.ActiveScreenType == ScreenType.Studio)
            {
                // The id is marked as shown on arrival, so later refreshes leave the manager in
                // place. It is declared inside the loop, which gives each callback its own.
                _managerViews[i].ShowUpSequence(() => _studios.AddToShown(id));
            }
        }
    }

    private void OnShowLevelupStudioSignal(StudioSignals.ShowLevelUpStudio levelUp)
    {
        // Ids without settings drop out at OfType. Each remaining bonus fills its value into the
        // text under its id plus "Description", and the lines are joined into one message.
        var texts = levelUp.BonusesIds.Select(_bonuses.GetById).OfType<StudioBonusSettings>()
            .Select(bonus => string.Format(null, _texts.GetText($"{bonus.Id}Description"), bonus.Bonus.BonusValue));
        _signals.RunEffectStudioBonusUnlocked(string.Join('\n', texts));
    }

    [Template($"{GameLevel.ScreensFolder}/Studio/1")]
    private static Node Template()
    {
        var view = new StudioView();
        var background = Kit.Picture("backgrounds/garage").CoverAll(RugInPicture).Out(out view._background);
        // Asleep, so these copies serve the preparation in OnCreated and aren't part of the
        // visible room.
        background.Children.Add(view._ahead = new Node("Ahead").Fill().Asleep());
        // Negative values of Right are left of the middle, so slots 0 and 2 stand left and 1 and 3
        // right. The second pair stands lower, further out and slightly larger, as if nearer to
        // the viewer.
        var places = new (float Right, float Up, float Scale)[] { (-242, 240, 0.72f), (242, 240, 0.72f), (-336, 152, 0.76f), (336, 152, 0.76f) };
        var crew = new Node("Managers").Fill();
        view._managerViews = new InteractableManagerView[places.Length];
        for (var i = 0; i < places.Length; i++)
        {
            crew.Holding(InteractableManagerView.Build(places[i].Right, places[i].Up, places[i].Scale, out view._managerViews[i]));
        }

        var avatar = StudioAvatarView.Build().Bottom(215);
        view._avatar = avatar;
        // Takes no touches itself, and sleeps until SwitchStudio finds a studio that isn't
        // purchased.
        view._fade = new Node("Fade") { Components = { new Image { Color = Palette.Night.WithAlpha(0.72f), Raycast = false } } }.Fill().Asleep();
        // The order of the children matters: the tap area comes before the crew, whose buttons
        // need their own touches, and the fade comes last to darken everybody.
        return new Node("Room") { Components = { new ClipRect() } }.AcrossTop(Height).With(view).Holding(
            background,
            new Node(nameof(StudioTapInteraction)) { Components = { new TouchArea(), new StudioTapInteraction() } }.Fill(),
            crew,
            avatar,
            view._fade);
    }
}
