using Korvalith.DevTools;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Store;
using Korvalith.Game.Tests.Core;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Tests.Ui;

public sealed class ButtonCommandTests : IDisposable
{
    private readonly WidgetWorld _world = new();
    private readonly List<object> _fired = [];

    public void Dispose() => _world.Dispose();

    [Fact]
    public void EveryClickFiresASignalOfItsOwnWithTheBoundPayload()
    {
        var command = new UpgradeInstrumentButtonCommand();
        var button = Add<InstrumentSignals.UpgradeRequest>(command);
        command.Bind("guitar", "UnclesGuitar");
        button.Press();
        button.Press();
        Assert.Equal(2, _fired.Distinct().Count());
        Assert.All(_fired.Cast<InstrumentSignals.UpgradeRequest>(), signal => Assert.Equal(("guitar", "UnclesGuitar"), (signal.InstrumentId, signal.InstrumentName)));
    }

    [Fact]
    public void ACommandWithoutItsPayloadFiresNothingAndSaysSo()
    {
        using var log = new RecordedLog();
        var quest = new CollectQuestRewardButtonCommand();
        var item = new PurchaseItemButtonCommand();
        var instrument = new UpgradeInstrumentButtonCommand();
        var buttons = new[]
        {
            Add<QuestSignals.CollectQuestRewardRequest>(quest), Add<GameSignals.PurchaseItemRequest>(item), Add<InstrumentSignals.UpgradeRequest>(instrument),
        };
        quest.Bind("q1");
        quest.Unbind();
        item.Bind(StoreTypes.Chests, "c1");
        item.Unbind();
        instrument.Bind("guitar", null);
        Array.ForEach(buttons, button => button.Press());

        const string Message = " -> object of signal is null! Signal was NOT fired!";
        Assert.Empty(_fired);
        Assert.Equal(
            [$"warning CollectQuestRewardRequest{Message}", $"error PurchaseItemRequest{Message}", $"error UpgradeRequest{Message}"],
            log.Lines.Where(line => line.Contains("->", StringComparison.Ordinal)));
    }

    [Fact]
    public void CommandsFireWhatTheyWereBuiltWith()
    {
        Add<StudioSignals.SwitchStudio>(new SwitchStudioButtonCommand(-1)).Press();
        Add<PrestigeSignals.PurchasePrestigeItemRequest>(new BuyPrestigeItemButtonCommand()).Press();
        Add<ManagerSignals.PurchaseManagerPackRequest>(new TEMP_PurchaseManagerPackButtonCommand()).Press();
        Assert.Equal(-1, ((StudioSignals.SwitchStudio)_fired[0]).UpdateIndex);
        Assert.Null(((PrestigeSignals.PurchasePrestigeItemRequest)_fired[1]).ItemId);
        Assert.Equal("mp0", ((ManagerSignals.PurchaseManagerPackRequest)_fired[2]).PackId);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void ALockedCommandIgnoresClicksUnlessItIgnoresTheLock(bool ignoresLocking, int runs)
    {
        var command = new CountingCommand(ignoresLocking);
        var button = Add<AudioSignals.PlayAudioRequest>(command);
        command.SetLockingState(true);
        button.Press();
        Assert.Equal(runs, command.Runs);
    }

    [Theory]
    [InlineData(0.1, 1 / 60f, 1)]
    [InlineData(0.5, 1 / 60f, 3)]
    [InlineData(0.25, 0.25f, 1)]
    public void AHeldButtonRepeatsItsCommand(double seconds, float frame, int runs)
    {
        var command = new CountingCommand();
        var node = _world.Add(new Node("Button").With(new TouchArea(), new Button(), command, new ContinuousButtonCommand()));
        var place = _world.Stage.Screen.GetScreenRect(node).Center;
        _world.Stage.Pointers.Press(place);
        _world.Stage.Play(seconds, frame);
        _world.Stage.Pointers.Release(place);
        _world.Stage.Play(0.3);
        Assert.Equal(runs, command.Runs);
    }

    [Fact]
    public void AnEnumerationIsWalkedRoundAndRound()
    {
        var button = new Button();
        var cycle = new CycleButton();
        _world.Signals.Subscribe<Chosen>(signal => _fired.Add(signal.Param));
        _world.Add(new Node("Button").With(new TouchArea(), button, cycle));
        Assert.Equal(AudioType.Music, cycle.Current);
        for (var i = 0; i < 4; i++)
        {
            button.Press();
        }

        Assert.Equal([AudioType.Sound, AudioType.Speech, AudioType.Music, AudioType.Sound], _fired.Cast<AudioType>());
    }

    [Fact]
    public void AToggleThatIsOnSoundsAtOnce()
    {
        _world.Signals.Subscribe<AudioSignals.PlayAudioRequest>(signal => _fired.Add(signal.Keys[0]));
        var toggle = new Toggle { IsOn = true };
        _world.Add(new Node("Toggle").With(toggle, new AudioPlayToggleCommand("tap")));
        toggle.IsOn = false;
        toggle.IsOn = true;
        Assert.Equal(["tap", "tap"], _fired);
    }

    [Theory]
    [InlineData("c1", false, true)]
    [InlineData("c1", true, false)]
    [InlineData("quonto", false, false)]
    public void TheWayOutOfAConcertAppearsAMomentAfterItsBeginning(string concertId, bool tutorialRuns, bool appears)
    {
        var concerts = new Concerts { CurrentConcertSettings = new ConcertSettings { Id = concertId } };
        var lessons = new Lessons();
        lessons.Running.Value = tutorialRuns;
        using var world = new WidgetWorld(composer =>
        {
            composer.InstanceAs<ITutorials>(lessons);
            composer.InstanceAs<IConcerts>(concerts);
        });
        var exit = world.Add(new Node("Exit").With(new Button(), new ExitConcertButtonCommand()));
        concerts.Enter(ConcertState.Pending);
        world.Stage.Play(0.7);
        Assert.False(exit.ActiveSelf);
        world.Stage.Play(0.2);
        Assert.Equal(appears, exit.ActiveSelf);

        concerts.Enter(ConcertState.Pending);
        concerts.Enter(ConcertState.Failed);
        world.Stage.Play(1);
        Assert.False(exit.ActiveSelf);
    }

    private Button Add<TSignal>(AbstractButtonCommand command)
        where TSignal : class
    {
        _world.Signals.Subscribe<TSignal>(_fired.Add);
        return _world.Add(new Node("Button").With(new TouchArea(), new Button(), command)).Need<Button>();
    }

    private sealed class CountingCommand(bool ignoresLocking = false) : AbstractButtonCommand
    {
        public int Runs { get; private set; }

        public override bool IgnoreLocking => ignoresLocking;

        public override void Activate() => Runs++;
    }

    private sealed class Chosen : ISignalEnumParam<AudioType>
    {
        public AudioType Param { get; set; }
    }

    private sealed class CycleButton : AbstractEnumButton<Chosen, AudioType>;
}
