/*
 * Names three vertical settings; Top is zero, hence the enum's default.
 */
namespace Korvalith.Engine.Drawing;

public enum VerticalAlign
{
    Top,
    Middle,
    Bottom,
}
