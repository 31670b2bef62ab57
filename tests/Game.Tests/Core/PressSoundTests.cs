using Korvalith.Engine.Audio;
using Korvalith.Engine.Audio.Synth;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Audio;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Profile.Options;
using Korvalith.Game.Tests.Ui;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Toggles;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Core;

public sealed class PressSoundTests : IDisposable
{
    private readonly GameHarness _game = new GameHarness().Start();
    private readonly Node _level;
    private readonly List<string> _heard = [];

    public PressSoundTests()
    {
        _level = _game.AddLevel();
        _game.Play(1);
        _game.Signals.Subscribe<AudioSignals.PlayAudioRequest>(sound => _heard.AddRange(sound.Keys));
    }

    private Node Root => _game.Stage.Root;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ATabIsHeardWhenItOpensItsScreenAndNotAgainWhileThatIsOpen()
    {
        var shop = _level.Find("Tabs")!.Find("Shop")!;
        Assert.Equal(["switchTab"], Press(shop));
        Assert.Empty(Press(shop));
    }

    [Fact]
    public void WhatSoundsByItselfGetsNoSecondSound()
    {
        Assert.Equal(["popupOpen"], Press(_level.Find(nameof(SettingsWindowPresenter))!));
        var window = Root.AllInChildren<SettingsWindowPresenter>().Single().Node;
        Assert.Equal(["button"], Press(window.Find("music")!.Find("Button")!));
        Assert.Equal(["popupClose"], Press(window.Find("Close")!));

        var step = _level.Find("UpgradeStep")!;
        step.SetActive(true);
        Assert.Equal(["button"], Press(step));
    }

    [Fact]
    public void SwitchesAndTheTabsOfAWindowAreHeardAsWell()
    {
        Show(Kit.Row().Holding(Kit.PanelTab("", out var first), Kit.PanelTab("", out var second)).With(new ToggleGroupHandler([first, second], [null, null])));
        first.IsOn = true;
        Assert.Empty(_heard);
        Assert.Equal(["switchTab"], Press(second.Node));
        Assert.Empty(Press(second.Node));
        Assert.Equal(["button"], Press(Show(Kit.Switch(out _).Sized(200, 90))));
    }

    [Fact]
    public void APressIsHeardOnlyIfItCounts()
    {
        var presses = 0;
        var button = Show(Kit.Button(ButtonLook.Gold, "")).Need<Button>();
        Assert.Empty(Press(button.Node));

        button.Click.Add(() => presses++);
        Assert.Equal(["button"], Press(button.Node));
        button.Interactable = false;
        Assert.Empty(Press(button.Node));
        (button.Interactable, button.IsWary) = (true, true);
        button.SellAnew();
        Assert.Empty(Press(button.Node));
        Assert.Equal(1, presses);
    }

    [Fact]
    public void WhoCantPayHearsTheRefusal()
    {
        var button = Show(Kit.PriceButton(ButtonLook.Gold, "", out ButtonWithPriceView price, new CustomActionButtonCommand()));
        price.BindToPrice(new PricePair(CurrencyType.Prestige, new Currency(50)));
        Assert.Equal(["button"], Press(button));
    }

    [Fact]
    public void MusicThatAPressBeginsDoesntStandForItsSound()
    {
        var library = new ClipLibrary(Path.GetDirectoryName(SvgSprites.Shipped.Root)!, "");
        new PressSoundRule(_game.Signals, _game.Stage, new AudioSettingsRegistry(library, new AudioMixer(null, _game.Stage.Clock, AudioChannels.Names))).Initialize();
        var start = Show(Kit.Button(ButtonLook.Gold, "").With(new AudioPlayButtonCommand("musicConcert1")));
        Assert.Equal(["musicConcert1", "button"], Press(start));
    }

    private Node Show(Node node)
    {
        var place = new Node("Test").With(new Canvas { OverrideSorting = true, Order = short.MaxValue }).Fill().Holding(node.Center());
        _level.Children.Add(place);
        _game.Play(0.1);
        return node;
    }

    private string[] Press(Node button)
    {
        _heard.Clear();
        _game.Stage.Tap(button);
        var heard = _heard.ToArray();
        _game.Play(1);
        return heard;
    }
}
