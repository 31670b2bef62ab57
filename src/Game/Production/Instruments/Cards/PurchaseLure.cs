using System.Numerics;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;

namespace Korvalith.Game.Production.Instruments.Cards;

/// <summary>Draws the eye to its button while the player can afford what it sells.</summary>
public sealed class PurchaseLure : Component, IUpdated
{
    private const float Period = 1.2f;
    private const float Swell = 0.07f;

    private float _seconds;

    public void Update(float seconds)
    {
        var isOpen = Node.Need<Button>().Interactable;
        _seconds = isOpen ? (_seconds + seconds) % Period : 0;
        Node.LocalScale = new Vector3(1 + (Swell * MathF.Pow(MathF.Sin(_seconds / Period * MathF.PI), 4)));
    }
}
