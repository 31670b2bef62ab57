/*
 * Shows a batch of new managers as cards, one at a time, with a swing-in entrance, confetti and a
 * sound. Show stores the ids and resets the index. ShowNext then either presents the id at the
 * index and moves on, or hides the window once the ids have run out. The next button calls the
 * same ShowNext, so a press on the last card closes the window. Template has to run before
 * Construct, because Construct adds its handler to the button that Template stored.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Managers.Cards;

/// <summary>Celebrates new managers, one after another.</summary>
[AttributeViewType(ViewType.Window)]
public sealed class ManagerUnlockedWindowPresenter : BaseAnimatedViewWithInput<ManagerUnlockedWindowPresenter.Data, FadeViewAnimation>
{
    // The card itself is no measure: it swings past its size before it rests.
    private const double TimeToSee = 0.5;

    private SignalBus _signals = null!;
    private IViewController _views = null!;
    private SpriteResourcesService _sprites = null!;
    private ViewConfig _viewConfig = null!;
    private ManagerSettingsRegistry _table = null!;
    private string[] _ids = [];
    /// <summary>
    /// Points at the next id to present, not at the one on screen. With two ids it is 1 while the
    /// first card shows and 2 while the second does, and then a press closes the window.
    /// </summary>
    private int _index;
    /// <summary>
    /// Clock time at which the current card began its entrance; presses are ignored until TimeToSee
    /// has passed since.
    /// </summary>
    private double _cameAt;
    /// <summary>
    /// Kept so that the next card or a hide can stop a sequence that is still running.
    /// </summary>
    private Tween? _entrance;

    private Node _card = null!;
    private Node _speech = null!;
    private Image _back = null!;
    private Image _icon = null!;
    private Image _rays = null!;
    private LocalizationText _name = null!;
    private LocalizationText _profession = null!;
    private LocalizationText _motto = null!;
    private Button _next = null!;

    public override ViewLayer ViewLayer => ViewLayer.Window;

    [Inject]
    public void Construct(SignalBus signals, IViewController views, SpriteResourcesService sprites, ViewConfig viewConfig, ManagerSettingsRegistry table)
    {
        (_signals, _views, _sprites, _viewConfig, _table) = (signals, views, sprites, viewConfig, table);
        // Added here and not in Show, since one more handler per show would move on several cards
        // at a press.
        _next.Click.Add(() =>
        {
            // The second half of a double click is meant for the manager before.
            if (Stage.Clock.Seconds - _cameAt >= TimeToSee)
            {
                ShowNext();
            }
        });
    }

    public override void Show(Data data)
    {
        base.Show(data);
        (_ids, _index) = (data.Ids, 0);
        // An empty array hides the window at once, as index 0 already reaches the length.
        ShowNext();
    }

    public override void Hide()
    {
        // The confetti call sits 0.25 s into the sequence and must not go off once the window is
        // being hidden.
        _entrance?.Kill();
        base.Hide();
    }

    /// <summary>
    /// The fade drives the canvas group that Template puts on this view's node with alpha 0, so the
    /// window is unseen until it fades in.
    /// </summary>
    protected override void InitializeAnimation() => Animation = new FadeViewAnimation(Node.Need<CanvasGroup>());

    private void ShowNext()
    {
        if (_index >= _ids.Length)
        {
            _views.HideView(this);
            return;
        }

        Present(_ids[_index++]);
    }

    private void Present(string managerId)
    {
        // An id that the registry doesn't know is shown as Common, so the back and the rays still
        // get a look.
        var rarity = _table.GetById(managerId)?.RarityType ?? RarityTypes.Common;
        _icon.Sprite = _sprites.GetRewardSprite(RewardTypes.Manager, managerId);
        _back.Sprite = _viewConfig.ManagerRarityBackgrounds.Of(rarity);
        _rays.Color = Palette.Of(rarity).WithAlpha(0.55f);
        // The text keys come from the id: m2 gives m2Name, m2Profession and m2Motto, so the
        // localization has to follow the same pattern.
        _name.Id = $"{managerId}Name";
        _profession.Id = $"{managerId}Profession";
        _motto.Id = $"{managerId}Motto";
        Enter();
    }

    private void Enter()
    {
        // The last entrance may still be running: it takes 0.8 s, while the button already works
        // after 0.5 s.
        _entrance?.Kill();
        _cameAt = Stage.Clock.Seconds;
        // The nodes serve every card in turn and were left upright at full size, so the start pose
        // is set again each time.
        _card.LocalScale = new Vector3(0.1f);
        _card.LocalEuler = new Vector3(0, 0, -25);
        _speech.LocalScale = Vector3.Zero;
        _signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_LOOTBOX_WIN_MANAGER));
        // The card grows and turns together from 0 to 0.5 s, with the confetti halfway at 0.25 s.
        // The speech panel follows from 0.5 to 0.8 s, since Append starts where the joined pair
        // ends.
        _entrance = Tweens.Sequence()
            .Append(_card.ScaleTo(1, 0.5f).SetEase(Ease.OutBack))
            .Join(_card.TurnTo(Vector3.Zero, 0.5f).SetEase(Ease.OutBack))
            .InsertCall(0.25f, () => _signals.RunEffect(FXType.FXConfetti, FXLayer.Window, _card.WorldPosition))
            .Append(_speech.ScaleTo(1, 0.3f).SetEase(Ease.OutBack));
    }

    [Template]
    private static Node Template()
    {
        var view = new ManagerUnlockedWindowPresenter();
        var next = Kit.Button(ButtonLook.Gold, "managerWelcome").Sized(560, 150).Bottom(340);
        view._next = next.Need<Button>();
        return new Node("Unlocked") { Components = { new CanvasGroup { Alpha = 0 }, view } }.Fill().Holding(
            Kit.Shade(0.88f),
            Kit.Picture("ui/rays").Named("Rays").Sized(1900, 1900).Center(0, 190).With(new TurningView()).Out(out view._rays),
            new Node("Welcome").FitAll().Holding(
                Kit.Text(TextLook.Title.Sized(84).In(Palette.Gold), "managerJoined").AcrossTop(120, 330, 40),
                Kit.Picture("Rarity/card_Common").Sized(630, 870).Center(0, 230).Out(out view._card).Out(out view._back).Holding(
                    Kit.Icon().Sized(490, 588).Bottom(208).Out(out view._icon),
                    Kit.Text(TextLook.Name.Sized(56)).AcrossBottom(100, 74, 76).Out(out view._name)),
                Kit.Panel(Surface.Cream).Sized(900, 260).Bottom(600).Out(out view._speech).Holding(
                    Kit.Text(TextLook.Note.Sized(40)).AcrossTop(56, 34, 40).Out(out view._profession),
                    Kit.Text(TextLook.Name, wrap: true).Fill(50, 40, 50, 94).Out(out view._motto)),
                next));
    }

    /// <summary>
    /// The managers to present, in the order of the array.
    /// </summary>
    public sealed record Data(string[] Ids);
}
