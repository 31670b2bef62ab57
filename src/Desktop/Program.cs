using Korvalith.Desktop.Gallery;

return args is ["gallery", .. var rest] ? GalleryCommand.Run(rest) : 0;
