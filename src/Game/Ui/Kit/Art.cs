using System.Collections.Concurrent;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui;

/// <summary>The pictures of the kit and of the templates.</summary>
public static class Art
{
    private static readonly ConcurrentDictionary<string, bool> _missed = [];

    public static Sprite? Find(string path)
    {
        var sprite = (Stage.Current?.Sprites ?? SvgSprites.Shipped).Find(path);
        if (sprite is null && _missed.TryAdd(path, true))
        {
            PlatformLog.Warning($"There is no picture \"{path}\"");
        }

        return sprite;
    }

    /// <summary>The picture that stands for a currency wherever no settings are at hand.</summary>
    public static Sprite? Of(CurrencyType currency) => Find($"currency/{currency}");
}
