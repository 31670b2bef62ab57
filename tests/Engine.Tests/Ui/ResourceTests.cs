/*
 * Sprites read from a folder, templates looked up by path and pooled nodes are checked for order,
 * identity and cleanup. The sprite test writes real files into a temporary folder and deletes it
 * even when an assertion fails; the other test works in memory.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Tests.Ui;

public sealed class ResourceTests
{
    [Fact]
    public void SpritesAreMeasuredAndFoldersComeInNaturalOrder()
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            Directory.CreateDirectory(Path.Combine(folder.FullName, "city"));
            // Plain text order would give 1, 10, 5 and creation order 10, 5, 1, so only a numeric
            // order passes.
            foreach (var number in (int[])[10, 5, 1])
            {
                File.WriteAllText(Path.Combine(folder.FullName, $"city/b_{number}.svg"), $"<svg width=\"{number}\" height=\"20\"/>");
            }

            // Cut off in the middle of its tag; the listing below has to come without it instead
            // of failing.
            File.WriteAllText(Path.Combine(folder.FullName, "city/broken.svg"), "<svg");
            File.WriteAllText(Path.Combine(folder.FullName, "slices.json"), "{\"city/b_5\": [1, 2, 3, 4]}");
            var sprites = new SvgSprites(folder.FullName);
            Assert.Equal(["city/b_1", "city/b_5", "city/b_10"], sprites.Folder("city").Select(sprite => sprite.Path));
            // The size comes from the width and height in the file, the borders from the entry in
            // slices.json.
            Assert.Equal(new Sprite("city/b_5", new(5, 20), new Borders(1, 2, 3, 4)), sprites.Find("city/b_5"));
            Assert.Null(sprites.Find("city/b_7"));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    [Fact]
    public void TemplatesBuildAnewAndPoolsHandOutTheSameObjectAgain()
    {
        var templates = new Templates();
        templates.Add("Prefabs/Views/Row10", () => new Node("row"));
        templates.Add("Prefabs/Views/Row9", () => new Node("row"));
        templates.Add("Prefabs/Windows/Shop", () => new Node("shop"));
        Assert.Equal(["Prefabs/Views/Row9", "Prefabs/Views/Row10"], templates.Under("Prefabs/Views"));
        Assert.NotSame(templates.Instantiate("Prefabs/Windows/Shop"), templates.Instantiate("Prefabs/Windows/Shop"));

        var resets = 0;
        var pool = new MemoryPool<Node>(() => templates.Instantiate("Prefabs/Views/Row9"), initial: 1, maxIdle: 1, reset: _ => resets++, discard: node => node.Destroy());
        var (one, two) = (pool.Spawn(), pool.Spawn());
        Assert.NotSame(one, two);
        pool.Despawn(one);
        // A node already back in the pool is refused, as it could otherwise be handed to two
        // users.
        Assert.Throws<InvalidOperationException>(() => pool.Despawn(one));
        pool.Despawn(two);
        // The first node fills the single idle place, so the second is discarded, which destroys
        // it here.
        Assert.True(two.IsDestroyed);
        Assert.Same(one, pool.Spawn());
        Assert.Equal(3, resets);
    }
}
