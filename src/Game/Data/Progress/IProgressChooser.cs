namespace Korvalith.Game.Data.Progress;

/// <summary>
/// Lets the player choose between the progress of this device and that of the backend. The choice comes back as
/// <see cref="ProgressSignals.ReplacePlayerData"/>.
/// </summary>
public interface IProgressChooser
{
    void Choose(PlayerData local, PlayerData remote);
}
