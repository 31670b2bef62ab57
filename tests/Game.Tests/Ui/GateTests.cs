using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Gates;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Toggles;

namespace Korvalith.Game.Tests.Ui;

public sealed class GateTests : IDisposable
{
    private readonly Lessons _lessons = new();
    private readonly Concerts _concerts = new();
    private readonly WidgetWorld _world;

    public GateTests() => _world = new WidgetWorld(composer =>
    {
        composer.InstanceAs<ITutorials>(_lessons);
        composer.InstanceAs<IConcerts>(_concerts);
        composer.InstanceAs(new PrestigeService(
            new PrestigeItemInventory(_ => null!, new PrestigeItemDataAdapter([])),
            new PrestigeCurrencyGeneratorInventory(_ => null!, new PrestigeCurrencyGeneratorsDataAdapter([])),
            new PrestigeItemSettingsRegistry(),
            new PrestigeCurrencyGeneratorsSettingsRegistry(),
            new PrestigeSettings()));
        composer.InstanceAs(new GeneralSettings { MaxInstrumentsLevel = 10 });
        composer.InstanceAs<InstrumentSettings[]>([new InstrumentSettings { Id = "a" }, new InstrumentSettings { Id = "b" }]);
        composer.Product(typeof(InstrumentModel));
        composer.Single<InstrumentDataAdapter>();
        composer.Single<InstrumentInventory>();
        composer.Single<GameScreenManager>(eager: true);
    });

    public void Dispose() => _world.Dispose();

    [Fact]
    public void ALessonOpensItsTabWhileItRunsAndForGoodOnceItIsPassed()
    {
        var tab = new ToggleButtonCommand();
        var target = new Node("Target");
        _world.Add(new Node("Tab").With(new Button(), tab, new TutorialUnlocksTab(tab, typeof(TutorialShop)), new TutorialUnlocksSceneObject(target, typeof(TutorialShop)) { InvertLogic = true }));
        Assert.Equal((false, true), (tab.IsAvailable, target.ActiveSelf));
        Start<TutorialShop>();
        Assert.Equal((true, false), (tab.IsAvailable, target.ActiveSelf));
        Start<TutorialCasino>();
        Assert.Equal((false, true), (tab.IsAvailable, target.ActiveSelf));
        _lessons.Passed = TutorialIds.Of<TutorialShop>();
        _world.Signals.Fire(new TutorialSignals.TutorialProgressUpdated());
        Start<TutorialCasino>();
        Assert.Equal((true, false), (tab.IsAvailable, target.ActiveSelf));
    }

    [Fact]
    public void EnoughInstrumentsShowANodeOnItsOwnScreenOnly()
    {
        var here = _world.Add(new Node("Here").With(new UnlocksWhenInstrumentsBought(2)));
        var elsewhere = _world.Add(new Node("Elsewhere").With(new UnlocksWhenInstrumentsBought(2), new GameScreenView(ScreenType.Shop)));
        var instruments = _world.Get<InstrumentInventory>();
        instruments.CreateModelById("a");
        Assert.False(here.ActiveSelf);
        instruments.CreateModelById("b");
        Assert.Equal((true, false), (here.ActiveSelf, elsewhere.ActiveSelf));
        _world.Signals.Fire(new Game.Core.Signals.SignalsToView.SelectScreenRequest(ScreenType.Shop));
        Assert.True(elsewhere.ActiveSelf);
    }

    [Fact]
    public void AConcertLevelOrANewLabelOpensATab()
    {
        var tab = new ToggleButtonCommand();
        _concerts.ConcertLevel = 2;
        _world.Add(new Node("Tab").With(new Button(), tab, new UnlocksTabAfterConcert(3, tab)));
        Assert.False(tab.IsAvailable);
        Win(3);
        Assert.True(tab.IsAvailable);
        Win(0);
        Assert.False(tab.IsAvailable);
        _world.Get<PrestigeService>().PrestigeReset();
        Assert.True(tab.IsAvailable);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AButtonWaitsUntilTheLessonIsOverUnlessTheLessonNeedsIt(bool looksDisabled)
    {
        var (area, button) = (new TouchArea(), new Button());
        _world.Add(new Node("Guarded").With(area, button, new TutorialDisableButton(typeof(TutorialShop)) { VisualizeDisabling = looksDisabled }));
        Assert.Equal((true, true), (button.Interactable, area.Raycast));
        Begin<TutorialCasino>();
        Assert.Equal((!looksDisabled, looksDisabled), (button.Interactable, area.Raycast));
        _lessons.Running.Value = false;
        Begin<TutorialShop>();
        Assert.Equal((true, true), (button.Interactable, area.Raycast));
    }

    private void Begin<T>()
        where T : ITutorialScenario
    {
        Start<T>();
        _lessons.Running.Value = true;
    }

    private void Win(int level)
    {
        _concerts.ConcertLevel = level;
        _world.Signals.Fire(new ConcertSignals.ConcertUpdated());
    }

    private void Start<T>()
        where T : ITutorialScenario
    {
        _lessons.ActiveTutorialId = TutorialIds.Of<T>();
        _world.Signals.Fire(new TutorialSignals.TutorialStarted(TutorialIds.Of<T>()));
    }
}
