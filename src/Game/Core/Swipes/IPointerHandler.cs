namespace Korvalith.Game.Core.Swipes;

/// <summary>Hides with what the player touches the screen.</summary>
public interface IPointerHandler
{
    /// <summary>What went down in this frame.</summary>
    IReadOnlyList<Pointer> GetPointersDown();

    /// <summary>What went up in this frame.</summary>
    IReadOnlyList<Pointer> GetPointersUp();
}
