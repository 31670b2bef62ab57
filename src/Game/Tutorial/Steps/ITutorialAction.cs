namespace Korvalith.Game.Tutorial.Steps;

/// <summary>A part of a lesson. It is run once and disposed with its lesson, however that ends.</summary>
public interface ITutorialAction : IDisposable
{
    /// <summary>Whether the lesson can't go on from here.</summary>
    bool IsFailed { get; }

    /// <summary>Tells developers what is going on.</summary>
    IReadOnlyDictionary<string, string> Args { get; }

    /// <summary>Ends when the action is done or the token is cancelled, which is no error.</summary>
    Task Fire(CancellationToken token = default);

    /// <summary>Ends what the action waits for.</summary>
    void Skip();
}
