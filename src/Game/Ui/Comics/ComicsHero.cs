/*
 * Shows the player's avatar as a pooled figure for as long as the node is enabled. OnEnabled
 * follows the avatar type, Show swaps the figure at each change, and OnDisabled ends the following
 * and gives the figure back to the pool.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Profile.Avatar.Figure;
using Korvalith.Game.Ui.Pools;
using R3;

namespace Korvalith.Game.Ui.Comics;

/// <summary>The player in a picture, with the face and the clothes of his own.</summary>
public sealed class ComicsHero : Component
{
    private const float Size = 0.9f;

    private readonly SerialDisposable _following = new();
    private AvatarService _avatar = null!;
    private GeneralPool _pool = null!;
    private IAvatarView? _figure;

    [Inject]
    public void Construct(AvatarService avatar, GeneralPool pool) => (_avatar, _pool) = (avatar, pool);

    /// <param name="feet">Where he stands, from the picture's lower left corner.</param>
    public static Node Build(Vector2 feet) =>
        new Node("Hero") { Components = { new ComicsHero() }, SizeDelta = Vector2.Zero, LocalScale = new Vector3(Size, Size, 1) }.BottomLeft(feet.X, feet.Y);

    /// <summary>
    /// The emitted value serves only as a signal; the type is read again from the property with the
    /// default, and repeats are dropped so that the same figure isn't spawned anew.
    /// </summary>
    protected override void OnEnabled() =>
        _following.Disposable = _avatar.CurrentAvatarType.Select(_ => _avatar.CurrentAvatarTypeOrDefaul).DistinctUntilChanged().Subscribe(Show);

    protected override void OnDisabled()
    {
        // Following ends first, so that no change of avatar can spawn a figure after the last one
        // is returned.
        _following.Disposable = null;
        _pool.Despawn(_figure);
        _figure = null;
    }

    private void Show(AvatarType type)
    {
        _pool.Despawn(_figure);
        _figure = _pool.Spawn<IAvatarView>(Node, type);
        _figure.Initialize(type, AnimationType.Default);
    }
}
