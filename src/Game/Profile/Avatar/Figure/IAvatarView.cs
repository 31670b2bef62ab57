using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Profile.Avatar.Figure;

/// <summary>The player's figure. <see cref="GeneralPool"/> keeps one kind for each <see cref="AvatarType"/>.</summary>
public interface IAvatarView : IPoolable
{
    void Initialize(AvatarType avatarType, AnimationType animationType);

    /// <param name="prop">What the figure holds.</param>
    /// <param name="animation">How it is played.</param>
    void PlayInstrument(string prop, string animation);

    /// <summary>Back to idling, if it played something.</summary>
    void PutInstrumentAway();

    /// <param name="speed">Taps a second.</param>
    void SetAnimationSpeed(int speed);
}
