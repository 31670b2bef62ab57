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
using Korvalith.Game.Ui.Commands;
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
    private const float AbilitiesWidth = 800;
    private const float AbilitiesTop = 76;
    private const float AbilitySize = 130;
    private const int MostAbilitiesInARow = 7;
    private const float HeightForTwoRows = 1.7f;
    private const float TopInStudio = 254;
    private const float TopOnStage = 440;

    private readonly List<AbilityView> _abilityViews = [];

    private StudioService _studios = null!;
    private GameScreenManager _screens = null!;
    private GeneralPool _pool = null!;
    private LocalizationService _texts = null!;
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
        Life.Add(Observable.Merge(
                screens.ActiveScreenTypeAsObservable.AsUnitObservable(),
                signals.GetStream<StudioSignals.StudioSwitched>().AsUnitObservable(),
                signals.GetStream<StudioSignals.StudioUpdated>().AsUnitObservable(),
                signals.GetStream<StudioSignals.TotalHypeChanged>().AsUnitObservable(),
                signals.GetStream<LocalizationSignals.LanguageChanged>().AsUnitObservable())
            .Subscribe(_ => Refresh()));
        ShowAbilities(slots.ActiveManagers);
    }

    protected override void OnCreated()
    {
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
        var isOwnStudio = !IsOnStage && _studios.IsStudioPurchased(_studios.GetStudioSettingsByIndex(_studios.CurrentStudioIndex)?.Id);
        Node.Top(IsOnStage ? TopOnStage : TopInStudio);
        Arrange();
        _abilities.SetActive(IsOnStage ? _isConcertOn : isOwnStudio);
        _concertHype.Holder.SetActive(IsOnStage && _isConcertOn && !_studios.ConcertTotalHype.IsZero());
        _studioHype.Holder.SetActive(!IsOnStage && !_studios.StudioTotalHype.IsZero());
        _studioCrit.Holder.SetActive(!IsOnStage && !_studios.StudioTotalCrit.IsZero());
        _studioHype.Text.Text = $"+{_studios.StudioTotalHype.ToAbbreviationWithoutDivider(CurrencyType.Nope)}%";
        _studioCrit.Text.Text = $"+{_studios.StudioTotalCrit.ToAbbreviation(CurrencyType.Inspiration)}";
        var unit = _texts.GetText("timeSpansShort").Split(':') is { Length: 4 } units ? units[3] : "s";
        _concertHype.Text.Text = $"{_studios.ConcertTotalHype.ToAbbreviation(CurrencyType.Inspiration)} / {unit}";
    }

    /// <summary>A large crew gets smaller buttons, which stay between those on either side; on stage, where it is urgent, a second row if it leaves the faces free.</summary>
    private void Arrange()
    {
        var grid = _abilities.Need<GridLayout>();
        var isTall = Stage.CanvasSize.Y > Stage.CanvasSize.X * HeightForTwoRows;
        var rows = IsOnStage && isTall && _abilityViews.Count > MostAbilitiesInARow ? 2 : 1;
        grid.Columns = Math.Max(1, (_abilityViews.Count + rows - 1) / rows);
        _abilities.Sized(grid.ContentSize(0), grid.ContentSize(1)).Top(AbilitiesTop);
        var scale = Math.Min(1, AbilitiesWidth / _abilities.Size.X);
        _abilities.LocalScale = new Vector3(scale);
        _abilityViews.ForEach(view => view.KeepTimerLegible(scale));
    }

    private void ShowAbilities(ManagerModel[] managers)
    {
        _pool.DespawnAll(_abilityViews);
        foreach (var manager in managers.Where(manager => manager.HasAbility))
        {
            var view = _pool.Spawn<AbilityView>(_abilities);
            view.Initialize(manager);
            _abilityViews.Add(view);
        }

        Refresh();
    }

    [Template($"{GameLevel.OverlaysFolder}/0")]
    private static Node Template()
    {
        var panel = new CrewPanel();
        panel._abilities = Kit.Grid(1, AbilitySize, AbilitySize, 24).Named("Abilities");
        return new Node("Crew") { Components = { new GameScreenView(ScreenType.Studio, ScreenType.Concert), panel } }.Sized(800, 206).Top(TopInStudio).Holding(
            Kit.Row(24).Named("Totals").Sized(620, 60).Top().Holding(
                Total("currency/Hype", TextHintType.CurrencyHype, out panel._concertHype),
                Total("currency/Hype", TextHintType.CurrencyHype, out panel._studioHype),
                Total("ui/hand", TextHintType.CurrencyCrit, out panel._studioCrit)),
            panel._abilities);
    }

    private static Node Total(string icon, TextHintType hint, out (Node Holder, Label Text) total)
    {
        var holder = Kit.Picture("ui/progress_frame").Sized(220, 58).With(new TouchArea(), new Button(), new TextHintButtonCommand(hint, nameof(BottomTextHintView)))
            .Holding(Kit.Icon(icon, 62).Left(-10), Kit.Value(TextLook.SmallNumber).Fill(54, 2, 14, 2).Out(out Label text));
        total = (holder, text);
        return holder;
    }
}
