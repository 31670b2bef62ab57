namespace Korvalith.Game.Backend.Sync;

/// <summary>The window that tells the player of a network problem.</summary>
public interface INetworkErrorNotice
{
    /// <summary>False during a tutorial, before the first one has been passed, in a running concert and under another message.</summary>
    bool IsWelcome { get; }

    void Show(string details);
}
