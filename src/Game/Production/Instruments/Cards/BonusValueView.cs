using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Production.Instruments.Cards;

/// <summary>What milestones have added to one power of an instrument.</summary>
public sealed class BonusValueView(Label text, Node icon) : Component
{
    public Node Icon => icon;

    public void Show(string value)
    {
        text.Text = value;
        Node.SetActive(true);
    }

    public void Hide() => Node.SetActive(false);
}
