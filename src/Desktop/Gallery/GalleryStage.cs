using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;

namespace Korvalith.Desktop.Gallery;

/// <summary>Where a page is set up.</summary>
public sealed record GalleryStage(Stage Stage, ISpriteSource Sprites, ITextSetter Texts);
