// Passes the command line to the gallery and returns its result as the exit code.
return Korvalith.Gallery.GalleryCommand.Run(args);
