using System.Numerics;

namespace Korvalith.Engine.Drawing;

/// <summary>A picture by its path, with its natural size in canvas units and the borders that keep their size when it is stretched.</summary>
public sealed record Sprite(string Path, Vector2 Size, Borders Borders = default);
