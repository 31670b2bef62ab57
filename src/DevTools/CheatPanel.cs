using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.DevTools;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Buttons;
using Korvalith.Game.Ui.Presentation;
using R3;

namespace Korvalith.DevTools;

/// <summary>Asks for the panel at its cheats.</summary>
public sealed class OpenCheatPanel;

/// <summary>Asks for the panel at what it knows about the game.</summary>
public sealed class OpenDevInfoPanel;

/// <summary>Brings the panel and the lines above the screens into a game whose developers' switches are on.</summary>
public sealed class DevKitRule(Stage stage, GameConfig config, DebugSettings? settings = null) : IInitializable
{
    public void Initialize()
    {
        if (settings is { IsDebugSettingsEnabled: true })
        {
            // What is tried out here must not count among what players do.
            config.SetEnvironment("DEV", config.BundleId);
            stage.Persistent.Children.Add(CheatPanel.Build(settings.IsShowBug));
        }
    }
}

/// <summary>All the developers' tools behind tabs, over whatever the game shows. In production it stays closed.</summary>
public sealed class CheatPanel : Component
{
    private const int AboveEverything = 90;

    private readonly (string Name, Func<Node> Build)[] _pages =
    [
        ("Cheats", CheatsPage.Build), ("Keys", KeysPage.Build), ("State", FactsPage.Build), ("Services", ServicesPage.Build), ("Log", LogPage.Build),
    ];

    private readonly List<CustomButton> _tabs = [];
    private CheatService _cheatService = null!;
    private GameConfig _gameConfig = null!;
    private Node _hud = null!;
    private Node _holder = null!;
    private Node _row = null!;
    private Node _page = null!;

    public bool IsOpen => _holder.ActiveSelf;

    /// <summary>What the screen showed before the panel covered it, as a JPEG file.</summary>
    public byte[]? Seen { get; private set; }

    [Inject]
    public void Construct(SignalBus signals, GameConfig gameConfig, CheatService cheatService)
    {
        (_gameConfig, _cheatService) = (gameConfig, cheatService);
        Life.Add(signals.GetStream<OpenCheatPanel>().Subscribe(_ => Open(0)));
        Life.Add(signals.GetStream<OpenDevInfoPanel>().Subscribe(_ => Open(2)));
        Life.Add(signals.GetStream<GameSignals.BugReportActivityChanged>().Subscribe(change => _hud.SetActive(change.IsActive)));
        for (var i = 0; i < _pages.Length; i++)
        {
            var place = i;
            var tab = Kit.Button(ButtonLook.Plum, Kit.Value(TextLook.SmallNumber, _pages[i].Name).Fill(8, 18, 8, 8)).Sized(192, 96).Named(_pages[i].Name);
            _tabs.Add(tab.Need<CustomButton>());
            _tabs[i].Click.Add(() => Open(place));
            _row.Children.Add(tab);
        }
    }

    public void Open(int page)
    {
        if (_gameConfig.CurrentEnvironment == Const.PROD_ENV)
        {
            PlatformLog.Warning("The developers' panel stays closed in production");
            return;
        }

        if (!IsOpen && Stage.Screen.TakeSnapshot() is not null)
        {
            Seen = Stage.Screen.Camera!.Encode();
        }

        _cheatService.SetLockCheatKeys(this, true);
        _holder.SetActive(true);
        foreach (var old in _page.Children.ToArray())
        {
            old.Destroy();
        }

        _page.Children.Add(_pages[page].Build());
        for (var i = 0; i < _tabs.Count; i++)
        {
            _tabs[i].SetBacklight(i == page);
        }
    }

    public void Close()
    {
        _holder.SetActive(false);
        _cheatService.SetLockCheatKeys(this, false);
    }

    /// <param name="showsHud">Whether the lines over the screens are there from the beginning.</param>
    public static Node Build(bool showsHud = true)
    {
        var panel = new CheatPanel();
        var close = Kit.RoundButton(ButtonLook.Coral, "ui/close", 92).TopRight(4, 4).Named("Close");
        close.Need<Button>().Click.Add(panel.Close);
        var holder = new Node("Holder").Fill().Holding(
            Kit.Shade(0.98f),
            Kit.Row(8).Named("Tabs").Sized(1000, 100).TopLeft(8, 4).Out(out panel._row),
            close,
            new Node("Page").Fill(16, 16, 16, 112).Out(out panel._page)).Asleep().Out(out panel._holder);
        (panel._hud = DebugHUD.Build()).SetActive(showsHud);
        return new Node("DeveloperTools")
        {
            Components = { new CanvasScaler(), new CanvasView() },
            Children = { new Node("Sheet") { Components = { new Canvas { OverrideSorting = true, Order = AboveEverything }, panel, new LessonFacts() }, Children = { panel._hud, holder } }.Fill() },
        };
    }
}
