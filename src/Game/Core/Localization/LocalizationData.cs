using Korvalith.Engine.Drawing;

namespace Korvalith.Game.Core.Localization;

/// <summary>A language that the game ships.</summary>
/// <param name="Code">Names the language in the saved progress.</param>
/// <param name="Title">The language's name in itself.</param>
/// <param name="Icon">Its flag.</param>
public sealed record LocalizationData(string Code, string Title, Sprite? Icon) : IRegistryData
{
    public string Id => Code;

    /// <summary>None until texts came for the language.</summary>
    public LocalizationSettings[]? Texts { get; set; }
}
