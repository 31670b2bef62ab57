using System.Globalization;
using Korvalith.Desktop.Host;
using Korvalith.Desktop.Sound;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Settings;
using Korvalith.Game.Data.Json;
using Korvalith.Game.Ui.Shell;
using Korvalith.LocalServices;
using Microsoft.Xna.Framework.Graphics;

var content = Path.GetDirectoryName(SvgSprites.Shipped.Root)!;
var data = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Korvalith");
var language = CultureInfo.CurrentUICulture.TwoLetterISOLanguageName;
var device = new Device(language, Browser.Open);
using var folderLock = FolderLock.TryTake(data);
if (folderLock is null)
{
    // Small, so as not to hide the window that it tells of.
    var notice = new GameWindow(shareOfMonitor: 0.45f);
    notice.Started += stage => stage.Root.Children.Add(AlreadyRunning.Build(Text("alreadyRunning"), Text("ok"), notice.Close));
    Run(notice);
    return 1;
}

#if DEBUG
Korvalith.Game.DevTools.IDevTools? devTools = new Korvalith.DevTools.DevToolsInstaller();
#else
Korvalith.Game.DevTools.IDevTools? devTools = null;
#endif
LocalGame? game = null;
// Never disposed of: closing the graphics library may never return on a busy machine, and the system closes it with the process.
var window = new GameWindow(Path.Combine(data, "window"));
window.Started += stage =>
{
    game = new LocalGame(stage, device, content, data, new Speakers(), folderLock, devTools);
    game.Open();
};
window.Paused += device.Pause;
window.Closing += () =>
{
    device.Quit();
    game?.Dispose();
};
return Run(window) ? 0 : 1;

string Text(string key) => BalanceFiles.ReadText(content, language, key);

bool Run(GameWindow window)
{
    if (!Sdl.HasDisplay)
    {
        Console.Error.WriteLine(Text("noDisplay"));
        return false;
    }

    XServer.OutliveRefusals(window);
    try
    {
        window.Run();
        return true;
    }
    catch (NoSuitableGraphicsDeviceException problem)
    {
        var message = Text("noOpenGL");
        PlatformLog.Error($"No graphics device: {problem.GetBaseException().Message} ({Sdl.LastError})");
        // The message waits for somebody. Meanwhile the player may start the game anew, and the system may end this one.
        folderLock?.Dispose();
        Console.Error.WriteLine(message);
        window.Dispose();
        Sdl.ShowError("Korvalith", message);
        return false;
    }
}
