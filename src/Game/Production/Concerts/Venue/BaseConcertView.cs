/*
 * Keeps the lights and the crowd of a venue in step with the taps. PlayAnimation sets the tempo of
 * both and switches between the idle and the active dance when the taps start or stop. Subclasses
 * stand for one type of concert each and use Build to put scenery, lights and crowd together.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Production.Concerts.Venue;

/// <summary>A place to play: its scenery, its lights and the people who came. They rest until somebody taps.</summary>
public abstract class BaseConcertView(ConcertType concertType, Puppet lights, Crowd crowd) : AnimationView(lights)
{
    private const string IdleAnimation = "Idle Dance";
    private const string ActiveAnimation = "Dance1";

    /// <summary>
    /// The dance now playing. It begins as idle to match what OnCreated starts.
    /// </summary>
    private string _lastAnimation = IdleAnimation;

    public ConcertType ConcertType => concertType;

    /// <summary>The first row, whose hands the player raises.</summary>
    public required Sprite? FirstRow { get; init; }

    public override void PlayAnimation(int speedValue)
    {
        base.PlayAnimation(speedValue);
        // The base class only knows the lights, so the crowd gets its tempo here. Four taps a
        // second give 1 + 0.05 * 4 = 1.2.
        crowd.TimeScale = SpeedOf(speedValue);
        var animation = speedValue > 0 ? ActiveAnimation : IdleAnimation;
        // Going from three taps to four changes only the tempo. Playing the same dance again at
        // each change would start it over.
        if (animation != _lastAnimation)
        {
            _lastAnimation = animation;
            lights.Play(animation, loops: true);
            crowd.Play(animation);
        }
    }

    protected override void OnCreated() => lights.Play(_lastAnimation, loops: true);

    /// <summary>
    /// The subclass passes a function to create itself, because the lights and the crowd it needs
    /// are only made in here.
    /// </summary>
    protected static Node Build(Func<Puppet, Crowd, Sprite?, BaseConcertView> make, ConcertType type, string scenery, string light, params int[] rows)
    {
        var lights = new Puppet { Data = PuppetLibrary.Shipped["stageLights"], Raycast = false };
        // The skin goes by the name of the enum member, so renaming a member changes which skin is
        // looked up.
        lights.SetSkin(type.ToString());
        var crowd = new Crowd { Data = PuppetLibrary.Shipped["fan"], Rows = rows, Light = Color.Hex(light) };
        return new Node(scenery).Fill().With(make(lights, crowd, Art.Find($"backgrounds/{scenery}_front"))).Holding(
            Kit.Picture($"backgrounds/{scenery}_back").Center(),
            new Node("Lights").Sized(0, 0).Center(0, -390).With(lights),
            new Node("Crowd").Sized(0, 0).Center(0, -830).With(crowd));
    }
}
