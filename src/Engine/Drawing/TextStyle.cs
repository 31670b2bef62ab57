using Korvalith.Engine.Geometry;

namespace Korvalith.Engine.Drawing;

/// <summary>How a text is set. The stroke runs around the letters, outside their shape.</summary>
public readonly record struct TextStyle(float Size, bool Bold = true, TextAlign Align = TextAlign.Center, float StrokeWidth = 0, Color StrokeColor = default, float LineSpacing = 1);
