/*
 * Moves one character endlessly along the way points of a city. Walk takes the doors, dresses the
 * figure at random and starts Stroll, which idles, walks to a linked point and begins again from
 * there. On reaching a door, ComeOut puts the character at a door picked at random. Disabling
 * stops the movement, and enabling starts a new stroll from a door.
 */
using System.Numerics;
using Korvalith.Engine;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Road.Map;

/// <summary>Somebody who strolls through a city: stands about, walks on, goes in at one door and comes out of another.</summary>
public sealed class CharacterView : BasePoolable
{
    private const float Size = 0.17f;

    private static readonly string[] _idles = ["Idle_Back_L", "Idle_Back_R", "Idle_Front_L", "Idle_Front_R"];
    /// <summary>
    /// Prefixes of skin names; Walk picks one skin for each, so both figures need at least one skin
    /// per prefix.
    /// </summary>
    private static readonly string[] _clothes = ["SkinType/", "LowerBody/", "UpperBody/"];

    private Puppet _figure = null!;
    private CharacterSettings _settings = null!;
    private WayPoint[] _doors = [];
    private Tween? _step;

    [Inject]
    public void Construct(CharacterSettings settings) => _settings = settings;

    /// <param name="doors">Where people come and go.</param>
    public void Walk(WayPoint[] doors)
    {
        _doors = doors;
        // The figure comes before the skins, which are picked from its own data.
        _figure.Data = PuppetLibrary.Shipped[SharedRandom.Range(0, 2) == 0 ? "male" : "female"];
        _figure.SetSkin([.. _clothes.Select(part => Pick([.. _figure.Data.Skins.Keys.Where(skin => skin.StartsWith(part, StringComparison.Ordinal)).Order()]))]);
        Run(Stroll());
    }

    protected override void OnEnabled()
    {
        // Before the first Walk there are no doors, and ComeOut would have nothing to pick from.
        if (_doors.Length > 0)
        {
            Run(Stroll());
        }
    }

    protected override void OnDisabled() => _step?.Kill();

    /// <summary>The way one looks while walking from one place to another.</summary>
    internal static string WalkBetween(Vector2 from, Vector2 to) => (from - to) switch
    {
        { X: <= 0, Y: < 0 } => "Walk_Back_R",
        { X: >= 0, Y: < 0 } => "Walk_Back_L",
        { X: > 0, Y: > 0 } => "Walk_Front_R2",
        { X: < 0, Y: > 0 } => "Walk_Front_R",
        { X: > 0 } => "Walk_Front_R2",
        _ => "Walk_Front_R",
    };

    /// <summary>
    /// The upper bound is exclusive, so each item can come up, but the list must not be empty.
    /// </summary>
    private static T Pick<T>(IReadOnlyList<T> items) => items[SharedRandom.Range(0, items.Count)];

    private IEnumerator<Wait> Stroll()
    {
        var place = ComeOut();
        while (true)
        {
            var next = Pick(place.NextWayPoints);
            _figure.Play(Pick(_idles), loops: true);
            yield return Wait.Seconds(SharedRandom.Range(_settings.MinIdleSeconds, _settings.MaxIdleSeconds));

            // The upper bound is kept at least 1 above the lower, so settings of 40 and 30 give a
            // range from 40 to 41.
            var speed = SharedRandom.Range(_settings.MinWalkSpeed, Math.Max(_settings.MinWalkSpeed + 1, _settings.MaxWalkSpeed));
            // A distance of 100 at speed 50 takes 2 seconds. The move and the wait below share
            // this time, so the next idle begins on arrival.
            var seconds = Vector2.Distance(place.Position, next.Position) / speed;
            _figure.Play(WalkBetween(place.Position, next.Position), loops: true);
            _step = Node.MoveAnchoredTo(next.Position, seconds).SetEase(Ease.Linear);
            yield return Wait.Seconds(seconds);
            // Behind a door the walk goes on from a random one, which may be the same.
            place = next.SpawnPoint ? ComeOut() : next;
        }
    }

    private WayPoint ComeOut()
    {
        var door = Pick(_doors);
        // A move still under way would pull the character off the door again.
        _step?.Kill();
        Node.LocalScale = new Vector3(Size);
        Node.AnchoredPosition = door.Position;
        return door;
    }

    [Template]
    private static Node Template()
    {
        // The puppet starts with the male data only until Walk chooses.
        var view = new CharacterView { _figure = new Puppet { Data = PuppetLibrary.Shipped["male"], Raycast = false } };
        return new Node("Character") { Components = { view, view._figure } };
    }
}
