using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Tests.Ui;

public sealed class SpriteResourcesTests : IDisposable
{
    private readonly WidgetWorld _world = new();
    private readonly SpriteResourcesService _sprites;

    public SpriteResourcesTests()
    {
        _world.Stage.Sprites = new Shelf("Buildings/b_0", "Buildings/b_1", "Buildings/b_5", "Buildings/b_10", "Buildings/b_roof", "Chests/golden");
        var chests = new ChestSettingsRegistry();
        chests.UpdateData(new GameData { Chests = [new ChestSettings { Id = "c1", SkinName = "golden" }] });
        _sprites = new SpriteResourcesService(_world.Stage, _world.Get<ViewConfig>(), chests);
    }

    public void Dispose() => _world.Dispose();

    [Theory]
    [InlineData(7, "b_5")]
    [InlineData(5, "b_5")]
    [InlineData(12, "b_10")]
    [InlineData(0, "b_0")]
    public void ABuildingShowsItsLatestMilestone(int value, string name) =>
        Assert.Equal($"Buildings/{name}", _sprites.GetSpriteByLowerValue(SpriteResourcesService.Buildings, "b_", value)?.Path);

    [Theory]
    [InlineData(RewardTypes.Lootbox, "c1", "Chests/golden")]
    [InlineData(RewardTypes.Lootbox, "c2", null)]
    [InlineData(RewardTypes.Currency, "Hard", "currency/Hard")]
    public void ARewardHasThePictureOfWhatItGives(RewardTypes type, string source, string? path) =>
        Assert.Equal(path, _sprites.GetRewardSprite(type, source)?.Path);

    private sealed class Shelf(params string[] paths) : ISpriteSource
    {
        public Sprite? Find(string path) => paths.Contains(path) ? new Sprite(path, Vector2.One) : SvgSprites.Shipped.Find(path);

        public IReadOnlyList<Sprite> Folder(string path) => [.. paths.Where(known => known.StartsWith(path, StringComparison.Ordinal)).Select(Find).OfType<Sprite>()];
    }
}
