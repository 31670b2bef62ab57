/*
 * Names the horizontal settings of a text; TextStyle defaults to Center.
 */
namespace Korvalith.Engine.Drawing;

public enum TextAlign
{
    Left,
    Center,
    Right,
}
