using System.Globalization;
using Korvalith.Desktop.Host;
using Korvalith.Desktop.Sound;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Platform;
using Korvalith.LocalServices;

var content = Path.GetDirectoryName(SvgSprites.Shipped.Root)!;
var data = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Korvalith");
var device = new Device(CultureInfo.CurrentUICulture.TwoLetterISOLanguageName, Browser.Open);
LocalGame? game = null;
using var window = new GameWindow();
window.Started += stage =>
{
    game = new LocalGame(stage, device, content, data, new Speakers());
    game.Open();
};
window.Paused += device.Pause;
window.Closing += () =>
{
    device.Quit();
    game?.Dispose();
};
window.Run();
