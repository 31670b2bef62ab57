using Korvalith.Desktop.Host;
using Korvalith.Engine.Scene;
using Korvalith.Gallery;

namespace Korvalith.Desktop.Tests;

public class GalleryTests(GraphicsThread graphics)
{
    [Fact]
    public async Task Every_page_plays_without_an_error()
    {
        var problems = new List<string>();
        await graphics.Run(() =>
        {
            var offscreen = graphics.Offscreen;
            using var view = new StageView(offscreen.Device);
            foreach (var page in Pages.All)
            {
                using var stage = new Stage(StageView.Phone, problem => problems.Add($"{page.Name}: {problem}"));
                view.Serve(stage);
                stage.Guard(() => page.Build(stage));
                stage.Play(1);
            }
        });

        Assert.True(problems.Count == 0, string.Join(Environment.NewLine, problems));
    }
}
