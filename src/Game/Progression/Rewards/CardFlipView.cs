using Korvalith.Engine.Scene;

namespace Korvalith.Game.Progression.Rewards;

/// <summary>Shows the back of a card while the card is turned away.</summary>
public sealed class CardFlipView(Node back) : Component, IUpdated
{
    public void Update(float seconds) => back.SetActive(MathF.Cos(Node.LocalEuler.Y * MathF.PI / 180) < 0);
}
