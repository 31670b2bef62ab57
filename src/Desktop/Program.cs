using Korvalith.Desktop.Gallery;
using Korvalith.Desktop.Host;

if (args is ["gallery", .. var rest])
{
    return GalleryCommand.Run(rest);
}

using var window = new GameWindow(stage => new PaintingPage().Build(stage));
window.Run();
return 0;
