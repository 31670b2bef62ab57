namespace Korvalith.Engine.Scene;

/// <summary>How far an asynchronous scene load has come.</summary>
public sealed class SceneLoading
{
    public float Progress { get; private set; }

    public bool IsDone { get; private set; }

    /// <summary>Why the scene could not be loaded.</summary>
    public Exception? Error { get; private set; }

    internal void Finish()
    {
        Progress = 1;
        IsDone = true;
    }

    internal void Fail(Exception error)
    {
        Error = error;
        IsDone = true;
    }
}
