namespace Korvalith.Engine.Platform;

/// <summary>Where diagnostic lines end up. Accepts lines from any thread.</summary>
public interface IPlatformLog
{
    void Info(string line);

    void Warning(string line);

    void Error(string line);
}
