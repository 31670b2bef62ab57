using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Events.Wheel;

/// <summary>A lamp on the rim of the wheel of fortune, or on its pointer.</summary>
public sealed class BulbView : BasePoolable
{
    private const float Radius = 414;
    private const float AngleBetweenBulbs = 360f / WheelFace.Bulbs;

    private ViewConfig.BulbIcon[] _icons = [];
    private ViewConfig.BulbIcon? _look;

    /// <param name="isOnSpin">Whether it takes its place on the rim.</param>
    /// <param name="number">Clockwise; the second one is at the top.</param>
    /// <param name="bulbIcons">One look for each kind of sector.</param>
    public void Init(bool isOnSpin, int number, ViewConfig.BulbIcon[] bulbIcons)
    {
        _icons = bulbIcons;
        if (isOnSpin)
        {
            var (sin, cos) = MathF.SinCos((number - 1) * AngleBetweenBulbs * MathF.PI / 180);
            Node.AnchoredPosition = new Vector2(sin, cos) * Radius;
        }

        SetType(WheelFace.KindOf(number / WheelFace.BulbsPerSector));
        Switch(false);
    }

    public void SetType(int type) => _look = _icons.ElementAtOrDefault(type) ?? _look;

    public void Switch(bool isOn) => Node.Need<Image>().Sprite = isOn ? _look?.BulbOn : _look?.BulbOff;

    [Template]
    private static Node Template() => Kit.Icon(size: 64).Named("Bulb").Center().With(new BulbView());
}
