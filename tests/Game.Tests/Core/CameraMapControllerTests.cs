using System.Numerics;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Tests.Core;

public sealed class CameraMapControllerTests : IDisposable
{
    private readonly Stage _stage = new(new Vector2(1000, 2000));
    private readonly Node _middle = new Node("City").Sized(10, 10).Center(600, 900);
    private readonly Node _corner = new Node("Village").Sized(10, 10).TopLeft();
    private readonly ScrollView _map;
    private readonly CameraMapController _camera;

    public CameraMapControllerTests()
    {
        var content = new Node("Map").Sized(3000, 6000).Center().Holding(_middle, _corner);
        _map = new ScrollView { Content = content, Horizontal = true };
        _camera = new CameraMapController(_map);
        var view = new Node("View") { Components = { _map, _camera }, Children = { content } }.Fill();
        view.SetParent(_stage.Root);
        view.SetInjector(_ => { });
        _stage.Play(0.1);
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void ThePlaceStaysInTheMiddleWhileTheMapGrowsAndShrinks()
    {
        _camera.FindLocation(_middle, move: false);
        _camera.ZoomIn(2, _middle);
        _stage.Play(0.25);
        Assert.Equal(0, _middle.WorldPosition.Length(), 0.02);
        Assert.InRange(_map.Content.LocalScale.X, 1.2f, 1.8f);
        _stage.Play(0.5);
        Assert.Equal((2f, true), (_map.Content.LocalScale.X, _map.Elastic));
        Assert.Equal(0, _middle.WorldPosition.Length(), 0.02);
        _camera.ZoomOut();
        _stage.Play(0.6);
        Assert.Equal(1, _map.Content.LocalScale.X);
        Assert.Equal(0, _middle.WorldPosition.Length(), 0.02);
    }

    /// <summary>Also not when the player has dragged it away, or pulls it past its end as he presses the button.</summary>
    [Fact]
    public void NoZoomEverMakesTheMapJump()
    {
        Zoom(() => _camera.ZoomIn(2, _middle));
        _map.Content.AnchoredPosition += new Vector2(900, -1500);
        var seen = _map.Content.ToLocal(Vector3.Zero);
        Zoom(() => _camera.ZoomOut());
        Assert.Equal(0, _map.Content.ToWorld(seen).Length(), 0.02);
        Zoom(() => _camera.ZoomIn(2, _corner));
        _map.Content.AnchoredPosition += new Vector2(200, -300);
        Zoom(() => _camera.ZoomOut());

        void Zoom(Action zoom)
        {
            zoom();
            for (var frame = 0; frame < 60; frame++)
            {
                var place = _map.Content.ToLocal(Vector3.Zero);
                _stage.Play(1 / 60.0);

                // Of a screen that is 10 high.
                Assert.InRange(_map.Content.ToWorld(place).Length(), 0, 1);
            }
        }
    }

    [Fact]
    public void TheMapTravelsWithWhoeverItAccompaniesToTheEnd()
    {
        _camera.Accompany(_middle, seconds: 1);
        Travel(seconds: 0.9);
        Assert.Equal(0, _middle.WorldPosition.X, 0.02);
        Travel(seconds: 0.5);
        Assert.NotEqual(0, _middle.WorldPosition.X, 0.02);

        _camera.Accompany(_corner, seconds: 1);
        _stage.Play(0.5);
        var end = _map.Content.WorldPosition;
        Assert.True(_corner.WorldPosition.X < 0);
        _map.KeepWithinEnds();
        Assert.Equal(end, _map.Content.WorldPosition);

        void Travel(double seconds)
        {
            _middle.AnchoredPosition += new Vector2(150, 0);
            _stage.Play(seconds);
            _middle.AnchoredPosition += new Vector2(150, 0);
            _stage.Play(0.01);
        }
    }

    [Fact]
    public void TheWheelZoomsWhereThePointerIsAndNoFurtherThanAllowed()
    {
        _camera.WheelScale = 2;
        _map.Wheel = false;
        var pointer = new Vector2(300, 1200);
        var place = _map.Content.ToLocal(_stage.Screen.ToWorld(pointer));
        _stage.Pointers.Move(pointer);
        for (var notch = 0; notch < 9; notch++)
        {
            _stage.Pointers.Wheel(new Vector2(0, 1));
        }

        _stage.Play(2);
        Assert.Equal(2, _camera.Scale);
        Assert.Equal(place.X, _map.Content.ToLocal(_stage.Screen.ToWorld(pointer)).X, 1f);
        _stage.Pointers.Wheel(new Vector2(0, -20));
        _stage.Play(2);
        Assert.Equal(1, _camera.Scale);
    }

    [Fact]
    public void NoPlaceIsFoundBeyondTheEdgeOfTheMap()
    {
        _camera.ZoomIn(2, _corner);
        _stage.Play(1);
        var corner = _stage.Screen.GetScreenRect(_corner);
        Assert.Equal(0, corner.Min.X, 3f);
        Assert.Equal(2000, corner.Max.Y, 3f);
    }
}
