/*
 * Joins a puppet's clothes and its movement behind one interface, for figures that a pool lends
 * out. Initialize dresses the figure and starts its idling; OnDespawn ends both, so that a figure
 * in the pool neither follows the wardrobe nor changes animations on a timer. A subclass names its
 * puppet through Build.
 */
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Profile.Avatar.Figure;

/// <summary>A figure that stands on its node's origin. It dances and follows the wardrobe until it goes back to its pool.</summary>
public abstract class AbstractAvatarView : BasePoolable, IAvatarView
{
    private AvatarClothView Clothes => Node.Need<AvatarClothView>();

    private AvatarAnimationView Animation => Node.Need<AvatarAnimationView>();

    public virtual void Initialize(AvatarType avatarType, AnimationType animationType)
    {
        Clothes.Initialize(avatarType.GetAvatarSkin());
        Animation.Initialize(animationType);
    }

    public void PlayInstrument(string prop, string animation)
    {
        Clothes.Hold(prop);
        Animation.Keep(animation);
    }

    public void PutInstrumentAway()
    {
        // Without this check a figure that holds nothing, such as a dancer on stage, would be sent
        // into studio idling.
        if (Clothes.IsHolding)
        {
            Clothes.Hold("");
            Animation.Initialize(AnimationType.Studio);
        }
    }

    public virtual void SetAnimationSpeed(int speed) => Animation.SetSpeed(speed);

    public override void OnDespawn(Node? parent)
    {
        base.OnDespawn(parent);
        Clothes.Clear();
        Animation.Clear();
    }

    protected static Node Build(AbstractAvatarView view, string puppet)
    {
        var figure = new Puppet { Data = PuppetLibrary.Shipped[puppet], Raycast = false };
        // The parts share one node, where Need looks for them, and one puppet.
        return new Node(puppet) { Components = { view, figure, new AvatarClothView(figure), new AvatarAnimationView(figure) } };
    }
}
