using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Registries;

namespace Korvalith.Game.Progression.Road.Map;

/// <summary>How a city looks and what it is called.</summary>
public sealed record CityViewSetting(string Id, Sprite Sprite, string LocalizationKey) : IRegistryData
{
    public static string NameKeyOf(string cityId) => $"{cityId}Name";
}

/// <summary>Every city that there is a picture of.</summary>
public sealed class CityViewsRegistry(Stage stage) : RegistryListBase<CityViewSetting>(
    [.. stage.Sprites.Folder("Cities").Select(sprite => (sprite, id: sprite.Path.Split('/')[^1])).Select(city => new CityViewSetting(city.id, city.sprite, CityViewSetting.NameKeyOf(city.id)))]);
