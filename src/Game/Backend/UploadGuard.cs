using Korvalith.Game.Core.Config;

namespace Korvalith.Game.Backend;

/// <summary>
/// Remembers which progress the backend holds, so that an upload never replaces one that could not be read yet
/// or a newer one that the player has still to choose from.
/// </summary>
internal sealed class UploadGuard
{
    private long? _held;

    public bool IsProgressKnown => _held is not null;

    public bool Allows(long version) => _held <= version;

    /// <summary>Another account may hold another progress.</summary>
    public void Forget() => _held = null;

    public void Remember(long version) => _held = version == Const.PLAYER_DATA_VERSION_FOR_REPLACE ? long.MaxValue : version;

    /// <summary>The player decided; whatever runs now counts.</summary>
    public void Lift()
    {
        if (_held is not null)
        {
            _held = long.MinValue;
        }
    }
}
