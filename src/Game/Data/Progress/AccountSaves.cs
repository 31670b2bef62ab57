namespace Korvalith.Game.Data.Progress;

/// <summary>
/// Remembers the last saves that this device sent to the account or found there. Several, because an upload may arrive although its
/// answer doesn't. The memory lies in the saved progress itself, so the two never tell different stories.
/// </summary>
public sealed class AccountSaves
{
    private const int Kept = 8;

    private string[] _known = [];

    public void Load(PlayerData progress) => _known = progress.SavesOnAccount ?? [];

    /// <param name="progress">What is about to be written.</param>
    /// <param name="isForAccount">
    /// Then it names itself, too: nobody can tell what a killed program still sent. It isn't remembered yet, as the writing may fail.
    /// </param>
    public void Save(PlayerData progress, bool isForAccount) => progress.SavesOnAccount = isForAccount ? [.. _known, NameOf(progress)] : _known;

    public void Remember(PlayerData save)
    {
        var name = NameOf(save);
        _known = [.. _known.Where(known => known != name).TakeLast(Kept - 1), name];
    }

    /// <summary>Whether the account holds what this device never saw. A progress without the memory can only go by the number of saves.</summary>
    public bool IsAnother(PlayerData remote, PlayerData local) =>
        _known.Length == 0 ? remote.Version > local.Version : !_known.Append(NameOf(local)).Contains(NameOf(remote));

    private static string NameOf(PlayerData save) => $"{save.Version}-{(long)save.Timestamp}";
}
