/*
 * Names the moments at which Stage resumes routines; conditions are tested at Time.
 */
namespace Korvalith.Engine.Scene;

internal enum WaitKind
{
    Time,
    FixedStep,
    EndOfFrame,
}
