using Korvalith.Desktop.Host;
using Korvalith.Engine.Scene;

namespace Korvalith.Desktop.Tests;

public class GameWindowTests(GraphicsThread graphics)
{
    [Fact]
    public Task Closing_pauses_then_runs_the_frame_that_saves_then_ends() => graphics.Run(() =>
    {
        var told = new List<string>();
        using var window = new GameWindow();
        window.Paused += paused => told.Add(paused ? "pause" : "resume");
        window.Closing += () => told.Add("end");
        window.Started += stage => stage.On(FramePhase.EndOfFrame, _ => told.Add("frame"));
        window.RunOneFrame();
        told.Clear();

        window.Close();
        window.RunOneFrame();
        window.RunOneFrame();
        Assert.Equal(["pause", "frame", "end"], told);
    });
}
