/*
 * Offers the chest of a won milestone concert. Each change of the concert's state leads to
 * TryShow, which opens the panel while such a win is unconfirmed and closes it once it isn't. The
 * button runs ShowReward, which asks for the chest to be opened but leaves the panel up; it goes
 * when the state moves on. Template builds the nodes and fills the component's fields while doing
 * so.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Concerts.Levels;

/// <summary>Hands over the chest of a tour's last concert, whenever the player is ready for it.</summary>
public sealed class CompleteConcertPanel : Component
{
    private const float FigureFadeTime = 1.5f;
    private const float EntranceTime = 0.4f;
    private const float ButtonRim = 40;

    private Node _holder = null!;
    private CanvasGroup _content = null!;
    private CanvasGroup _figure = null!;
    private Button _continue = null!;
    private Image _chest = null!;
    private SignalBus _signals = null!;
    private ConcertService _concerts = null!;
    private GeneralConcertSettings _settings = null!;
    private SpriteResourcesService _sprites = null!;
    private GameScreenManager _screens = null!;

    [Inject]
    public void Construct(
        SpriteResourcesService sprites, SignalBus signals, ConcertService concerts, GeneralConcertSettings settings, GameScreenManager screens)
    {
        (_sprites, _signals, _concerts, _settings, _screens) = (sprites, signals, concerts, settings, screens);
        // The timer fires once, two frames in, for a chest that was already waiting when the panel
        // was made and brings no state change.
        Life.Add(concerts.CurrentConcertStateChanged.Merge(Observable.TimerFrame(2)).Subscribe(_ => TryShow()));
    }

    protected override void OnCreated() => _continue.Click.Add(ShowReward);

    private void TryShow()
    {
        if (_concerts is { CurrentConcertState: ConcertState.Completed, IsMilestoneConcert: true })
        {
            Show();
        }
        else if (_holder.ActiveSelf)
        {
            Hide();
        }
    }

    // On stage the cheer over the concert comes first, and the curtain hides the change.
    private void Show()
    {
        _holder.SetActive(true);
        // The last chest may have left the figure faded or still fading, so its tween is stopped
        // before the alpha is restored.
        Tweens.KillTarget(_figure);
        _figure.Alpha = 1;
        // ShowReward switched the button off for the previous chest.
        _continue.Interactable = true;
        (_content.Alpha, _content.Answers) = (0, false);
        // With an end delay of 2 and a fade of 1, for example, the panel waits 2 + 1 / 2 = 2.5
        // seconds, the middle of the fade. On other screens it comes at once.
        var cheer = _screens.ActiveScreenType == ScreenType.Concert ? _settings.ConcertEndDelay + (_settings.ConcertFadeDuration / 2) : 0;
        // The content answers only after its entrance, so a player who is still tapping for hype
        // doesn't take the chest by accident.
        _content.FadeTo(1, EntranceTime).SetDelay(cheer).OnComplete(() => _content.Answers = true);
        _chest.Node.SetActive(true);
        _chest.Sprite = _sprites.GetRewardSprite(RewardTypes.Lootbox, _concerts.CurrentConcertSettings!.ChestId);
        _signals.Fire(new ConcertSignals.ShowLevelPanelRequest(success: true));
    }

    private void Hide()
    {
        Tweens.KillTarget(_figure);
        // The entrance may still be waiting; left alive, it would go on fading and make the
        // content answer after the panel has closed.
        Tweens.KillTarget(_content);
        _holder.SetActive(false);
        _signals.Fire<ConcertSignals.HideLevelPanelRequest>();
    }

    private void ShowReward()
    {
        // One press asks for one chest; the button stays off until Show runs again.
        _continue.Interactable = false;
        // The picture makes room for the chest that the signal asks for, while the figure fades
        // out more slowly.
        _chest.Node.SetActive(false);
        _signals.Fire(new ChestSignals.ShowConcertChestRequest(_concerts.CurrentConcertSettings!.ChestId));
        _figure.FadeTo(0, FigureFadeTime);
    }

    [Template($"{GameLevel.OverlaysFolder}/1")]
    private static Node Template()
    {
        // Created before the nodes, because they write themselves into its fields as they are
        // built.
        var panel = new CompleteConcertPanel();
        var content = new Node("Content") { Components = { new CanvasGroup() } }.Fill().Out(out panel._content).Holding(
            Kit.Shade(),
            new Node("Prize").Fill(0, ConcertLevelPanel.Top, 0, GameLevel.TopPanelHeight).Holding(
                new Node("Room").Sized(1100, 1160).Center().With(new FitParent(ParentFit.Shrink)).Holding(
                    Kit.Picture("ui/rays").Sized(1100, 1100).Center(190, -60),
                    Kit.Picture("Tutorial/full_quonto").Sized(420, 840).Center(-300, -120).With(new CanvasGroup()).Out(out panel._figure),
                    Kit.Icon(size: 480).Center(190, -60).Out(out panel._chest),
                    Kit.Text(TextLook.Title, "concertChestWon").Sized(1000, 100).Top(20))),
            Kit.Button(ButtonLook.Lime, "concertChestTake").Sized(560, 150).Bottom(GameLevel.BottomPanelHeight + ButtonRim).Named("TakeChest").Out(out panel._continue));
        // Only the holder sleeps. The panel's own node isn't switched by Show or Hide, which act
        // on the holder inside it.
        panel._holder = new Node("Holder").Fill().Asleep().Holding(content);
        return new Node("CompletePanel").Fill().With(panel).Holding(panel._holder);
    }
}
