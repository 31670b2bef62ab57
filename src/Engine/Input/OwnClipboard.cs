namespace Korvalith.Engine.Input;

/// <summary>Copies within the game, where no system's clipboard is at hand.</summary>
public sealed class OwnClipboard : IClipboard
{
    public string Text { get; set; } = "";
}
