/*
 * Tells how the screen lies; Screen counts a square as Portrait.
 */
namespace Korvalith.Engine.Scene;

public enum Orientation
{
    Portrait,
    Landscape,
}
