/*
 * Builds a row of pooled day views around the gift now due, and hands a collected chest on to the
 * lootbox transition. Template creates the presenter with its button command, which Construct
 * needs in place to bind Open. Show rebuilds the row at each opening from the counts in
 * WelcomeBackService, and Open collects and then closes. The views stay in _days until the hide
 * animation has ended.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.WelcomeBack;

/// <summary>Shows the row of gifts and lets the player open the one of the day.</summary>
public sealed class WelcomeBackGiftWindowPresenter : AnimatedPopUpView
{
    private readonly List<DaysGiftView> _days = [];
    private WelcomeBackService _welcomeBack = null!;
    private GeneralPool _pool = null!;
    private SpriteResourcesService _sprites = null!;
    private IViewController _views = null!;
    private Image _chest = null!;
    private Node _daysHolder = null!;
    private LocalizationText _description = null!;
    private CustomActionButtonCommand _open = null!;

    [Inject]
    public void Construct(WelcomeBackService welcomeBack, GeneralPool pool, SpriteResourcesService sprites, IViewController views)
    {
        (_welcomeBack, _pool, _sprites, _views) = (welcomeBack, pool, sprites, views);
        _open.Bind(Open);
    }

    public override void Show()
    {
        var last = _welcomeBack.GiftsCount - 1;
        // The index of the next gift equals the number awarded. With 7 gifts and all 7 awarded,
        // the minimum of 7 and 6 keeps it at 6, as 7 would be out of range for GetGiftChestId.
        var current = Math.Min(_welcomeBack.GiftsAwarded, last);
        _description.Id = current == last ? "WBGiftLastDayDescription" : "WBGiftDescription";
        _chest.Sprite = _sprites.GetRewardSprite(RewardTypes.Lootbox, _welcomeBack.GetGiftChestId(current));
        // Open switches this node off, so a window that is shown again has to switch it back on.
        _chest.Node.SetActive(true);
        // Views still held from an earlier Show go back first, so that the new row isn't built on
        // top of them.
        _pool.DespawnAll(_days);
        for (var day = 0; day <= last; day++)
        {
            var view = _pool.Spawn<DaysGiftView>(_daysHolder);
            view.Initialize(day, current, isLast: day == last, _welcomeBack.GetGiftChestId(day));
            _days.Add(view);
        }

        base.Show();
        _days.Select(day => day.Node).PopIn(delay: 0.25f);
    }

    protected override void OnEndAnimatingHide()
    {
        // The row is given back only now, so that it stays in sight while the window closes.
        _pool.DespawnAll(_days);
        base.OnEndAnimatingHide();
    }

    private void Open()
    {
        // CollectGift checks again whether a gift is due, since the connection may have dropped
        // while the window was open. With null nothing is awarded and the window just closes; with
        // an id the gift is already counted, so the transition only has to show it.
        if (_welcomeBack.CollectGift() is { } chestId)
        {
            _chest.Node.SetActive(false);
            _views.ShowView<LootboxTransitionPresenter, LootboxTransitionPresenter.Data>(new(chestId, _chest.Node, SourceType.WelcomeBackGift, IsHeld: true));
        }

        _views.HideView(this);
    }

    [Template]
    private static Node Template()
    {
        // The view exists before its nodes, because the Out calls below write straight into its
        // fields.
        var view = new WelcomeBackGiftWindowPresenter { _open = new CustomActionButtonCommand() };
        var frame = Kit.Frame(
            Kit.Text(TextLook.Title, "WBGiftTitle").Fill(60, 16, 60, 10),
            Kit.Showcase(Palette.Gold, Kit.Icon(size: 380).Center(0, 10).Out(out view._chest)).AcrossTop(470),
            Kit.Text(TextLook.Name, wrap: true).AcrossTop(120, 492, 20).Out(out view._description),
            Kit.Row(30).Named("Days").AcrossTop(220, 630).Out(out view._daysHolder),
            Kit.Button(ButtonLook.Lime, "openChest").Sized(520, 150).Bottom().With(view._open));
        return Kit.PopUp(frame.Sized(960, 1260).Center()).With(view).Holding(
            new Node("Confetti") { Components = { new Particles(ParticleLooks.FallingConfetti) } }.Sized(0, 0).Top(-40));
    }
}
