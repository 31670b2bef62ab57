using Korvalith.Desktop.Gallery;
using Korvalith.Desktop.Host;

if (args is ["gallery", .. var rest])
{
    return GalleryCommand.Run(rest);
}

using var window = new GameWindow();
window.Started += new KitPage().Build;
window.Run();
return 0;
