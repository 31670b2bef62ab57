/*
 * Builds the guest's puppet with a microphone skin and keeps it singing in a loop from its
 * creation on.
 */
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Production.Concerts.Venue;

/// <summary>The guest star of some concerts.</summary>
public sealed class QuontoAnimationView(Puppet figure) : AnimationView(figure)
{
    public void Sing() => figure.Play("Sing", loops: true);

    protected override void OnCreated() => Sing();

    internal static Node Build(out QuontoAnimationView view)
    {
        var figure = new Puppet { Data = PuppetLibrary.Shipped["managers"], Raycast = false };
        figure.SetSkin("quonto", "Prop/microphone");
        // The node has no size of its own, so only the offset from the centre places it.
        return new Node("Quonto").Sized(0, 0).Center(-330, -400).With(figure, view = new QuontoAnimationView(figure));
    }
}
