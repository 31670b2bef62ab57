/*
 * Shows the crew's hype and crit totals and a pooled button for each ability of the active
 * managers, on both the Studio and the Concert screen. Changes of the slots rebuild the buttons
 * through ShowAbilities, while the other signals go straight to Refresh. Refresh reads the totals
 * and the screen type, decides what is visible and calls Arrange, which places and scales the
 * buttons in rows. Arrange also runs when the stage is resized. Template builds the nodes first
 * and leaves them in the panel's fields, which Refresh and Arrange rely on.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Managers.Abilities;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Studios.Room;

/// <summary>What the crew adds to taps and concerts, and the abilities that it waits to use: in the studio and on stage.</summary>
public sealed class CrewPanel : Component
{
    private const float AbilitiesTop = 76;
    private const float AbilitySize = 130;
    /// <summary>
    /// With more buttons than this the crew counts as large, so seven still share one row and the
    /// eighth brings tighter gaps, a smaller scale and perhaps a second row.
    /// </summary>
    private const int MostAbilitiesInARow = 7;

    // Two of eight, of which the second leaves four free for the player's head.
    private const int MostAbilitiesAboveHead = 8;

    private const float RowGap = 24;
    /// <summary>
    /// A canvas counts as tall when its height exceeds this multiple of its width: at a width of
    /// 1000 it must be higher than 1700.
    /// </summary>
    private const float HeightForTwoRows = 1.7f;
    private const float TopInStudio = 254;
    private const float TopOnStage = 440;
    private const float WidthOnTallStage = 800;

    private readonly List<AbilityView> _abilityViews = [];

    private StudioService _studios = null!;
    private GameScreenManager _screens = null!;
    private GeneralPool _pool = null!;
    private LocalizationService _texts = null!;
    /// <summary>
    /// Follows the Show and Hide signals of the ability view, because the Concert screen can be
    /// active while no concert is running. It has no effect in the studio.
    /// </summary>
    private bool _isConcertOn;

    private Node _abilities = null!;
    private (Node Holder, Label Text) _concertHype;
    private (Node Holder, Label Text) _studioHype;
    private (Node Holder, Label Text) _studioCrit;

    [Inject]
    public void Construct(
        SignalBus signals, StudioService studios, ManagerSlotService slots, GameScreenManager screens, GeneralPool pool, LocalizationService texts)
    {
        (_studios, _screens, _pool, _texts) = (studios, screens, pool, texts);
        Life.Add(signals.GetStream<ViewSignals.AbilityViewSignals.Show>().Subscribe(_ => OnConcert(true)));
        Life.Add(signals.GetStream<ViewSignals.AbilityViewSignals.Hide>().Subscribe(_ => OnConcert(false)));
        Life.Add(slots.StudioSlotsChanged.Subscribe(_ => ShowAbilities(slots.ActiveManagers)));
        // None of these signals carries a value that is used. Each makes Refresh read everything
        // again, so their order doesn't matter.
        Life.Add(Observable.Merge(
                screens.ActiveScreenTypeAsObservable.AsUnitObservable(),
                signals.GetStream<StudioSignals.StudioSwitched>().AsUnitObservable(),
                signals.GetStream<StudioSignals.StudioUpdated>().AsUnitObservable(),
                signals.GetStream<StudioSignals.TotalHypeChanged>().AsUnitObservable(),
                signals.GetStream<LocalizationSignals.LanguageChanged>().AsUnitObservable())
            .Subscribe(_ => Refresh()));
        // The subscription above reports changes, so the managers who are already active are shown
        // here.
        ShowAbilities(slots.ActiveManagers);
    }

    protected override void OnCreated()
    {
        // The local keeps the very stage that was subscribed to, so that the handler is removed
        // from the same object when the component's life ends.
        var stage = Stage;
        stage.Resized += Arrange;
        Life.Add(Disposable.Create(() => stage.Resized -= Arrange));
    }

    private bool IsOnStage => _screens.ActiveScreenType == ScreenType.Concert;

    private void OnConcert(bool isOn)
    {
        _isConcertOn = isOn;
        Refresh();
    }

    private void Refresh()
    {
        // An index without settings gives a null id, which is passed on to IsStudioPurchased as it
        // is.
        var isOwnStudio = !IsOnStage && _studios.IsStudioPurchased(_studios.GetStudioSettingsByIndex(_studios.CurrentStudioIndex)?.Id);
        Node.Top(IsOnStage ? TopOnStage : TopInStudio);
        Arrange();
        // On stage the abilities wait for the concert to start. In the studio they need the
        // looked-at studio to be purchased.
        _abilities.SetActive(IsOnStage ? _isConcertOn : isOwnStudio);
        _concertHype.Holder.SetActive(IsOnStage && _isConcertOn && !_studios.ConcertTotalHype.IsZero());
        _studioHype.Holder.SetActive(!IsOnStage && !_studios.StudioTotalHype.IsZero());
        _studioCrit.Holder.SetActive(!IsOnStage && !_studios.StudioTotalCrit.IsZero());
        _studioHype.Text.Text = $"+{_studios.StudioTotalHype.ToAbbreviationWithoutDivider(CurrencyType.Nope)}%";
        _studioCrit.Text.Text = $"+{_studios.StudioTotalCrit.ToAbbreviation(CurrencyType.Inspiration)}";
        // The text must split at its colons into exactly four parts, of which the last is the unit
        // here. Any other count falls back to "s".
        var unit = _texts.GetText("timeSpansShort").Split(':') is { Length: 4 } units ? units[3] : "s";
        _concertHype.Text.Text = $"{_studios.ConcertTotalHype.ToAbbreviation(CurrencyType.Inspiration)} / {unit}";
    }

    /// <summary>A large crew gets smaller buttons and a second row, which leaves the faces free: in the studio it makes way for the player's head.</summary>
    private void Arrange()
    {
        var isLarge = _abilityViews.Count > MostAbilitiesInARow;
        var isTall = Stage.CanvasSize.Y > Stage.CanvasSize.X * HeightForTwoRows;
        // In the studio a large crew gets eight columns whatever the canvas. On a tall stage it is
        // halved and rounded up, so nine abilities make rows of five and four. Otherwise one row
        // holds them all, and the minimum of 1 keeps the division for the scale valid when there
        // are no abilities.
        var columns = isLarge switch
        {
            true when !IsOnStage => MostAbilitiesAboveHead,
            true when isTall => (_abilityViews.Count + 1) / 2,
            _ => Math.Max(1, _abilityViews.Count),
        };
        var step = AbilitySize + (isLarge ? 12 : 24);
        var width = Stage.CanvasSize.X - (2 * (IsOnStage ? 40 : GameLevel.SideButtonsWidth));
        // Shrinks the rows until they fit, but never enlarges them. Ten abilities on a stage 1080
        // wide that isn't tall take 10 * 142 = 1420, and 1000 / 1420 gives about 0.7. On a tall
        // stage five columns take 710 of 800, so the cap of 0.9 applies.
        var scale = Math.Min(isLarge ? 0.9f : 1, (IsOnStage && isTall ? WidthOnTallStage : width) / (columns * step));
        _abilities.LocalScale = new Vector3(scale);
        for (var i = 0; i < _abilityViews.Count; i++)
        {
            var (row, place) = (i / columns, i % columns);
            var inRow = Math.Min(columns, _abilityViews.Count - (row * columns));
            var free = columns - inRow;
            // Spreads the free columns of a row that isn't full. Take ten abilities in the studio:
            // the second row has two, so six are free. Place 0 stays in column 0 and place 1 moves
            // to column 7, at x = -497 and 497, with the gap between them. On stage three free
            // columns go before both, which centres them at -71 and 71.
            var before = IsOnStage ? free / 2f : place < (inRow + 1) / 2 ? 0 : free;
            _abilityViews[i].Node.Center((before + place - ((columns - 1) / 2f)) * step, -((row + 0.5f) * (AbilitySize + RowGap)));
            // The timer is told the scale of its parent, since that shrinks it along with the
            // button.
            _abilityViews[i].KeepTimerLegible(scale);
        }
    }

    private void ShowAbilities(ManagerModel[] managers)
    {
        // Nothing in this class clears the list separately, so the rebuild counts on DespawnAll to
        // empty it as well as to return the views.
        _pool.DespawnAll(_abilityViews);
        foreach (var manager in managers.Where(manager => manager.HasAbility))
        {
            var view = _pool.Spawn<AbilityView>(_abilities);
            view.Initialize(manager);
            _abilityViews.Add(view);
        }

        // The number of buttons decides columns and scale, so the layout has to be done again
        // after each rebuild.
        Refresh();
    }

    [Template($"{GameLevel.OverlaysFolder}/0")]
    private static Node Template()
    {
        var panel = new CrewPanel();
        // The same panel serves both screens, and Refresh moves it between its two heights.
        return new Node("Crew") { Components = { new GameScreenView(ScreenType.Studio, ScreenType.Concert), panel } }.Sized(830, 206).Top(TopInStudio).Holding(
            // With every boost at once the tags get smaller, or they would lie under the round buttons.
            Kit.Row(14).Named("Totals").Sized(830, 60).Fitting(width: true).With(new FitParent(ParentFit.Shrink)).Top().Holding(
                Total("currency/Hype", TextHintType.CurrencyHype, out panel._concertHype),
                Total("currency/Hype", TextHintType.CurrencyHype, out panel._studioHype),
                Total("ui/hand", TextHintType.CurrencyCrit, out panel._studioCrit),
                Kit.Row(14).Named("Boosts").Sized(0, 60).Fitting(width: true).With(new GameScreenView(ScreenType.Studio), new TemplateSlot(GameLevel.BoostsFolder))),
            new Node("Abilities").Sized(0, 0).Top(AbilitiesTop).Out(out panel._abilities));
    }

    /// <summary>
    /// Returns the holder for the row and also hands out holder and label together, so that Refresh
    /// can hide the whole tag and not just its number.
    /// </summary>
    private static Node Total(string icon, TextHintType hint, out (Node Holder, Label Text) total)
    {
        var holder = Kit.Picture("ui/progress_frame").Sized(180, 58).With(new TouchArea(), new Button(), new TextHintButtonCommand(hint, nameof(BottomTextHintView)))
            .Holding(Kit.Icon(icon, 62).Left(-10), Kit.Value(TextLook.SmallNumber).Fill(54, 2, 14, 2).Out(out Label text));
        total = (holder, text);
        return holder;
    }
}
