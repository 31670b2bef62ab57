using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Buttons;
using R3;

namespace Korvalith.Game.Production.Prestige.NewLabel;

/// <summary>Opens its button once there is something to gain from a new label, and lets it shine once that is worth a building.</summary>
public sealed class StartNewLabelButtonView : Component
{
    [Inject]
    public void Construct(PrestigeService prestige, NextBuilding next) => Life.Add(next.Changed.Subscribe(_ =>
    {
        var button = Node.Need<CustomButton>();
        button.Interactable = prestige.KeptPrestigePoints.CurrentValue > Currency.Zero;
        button.Slab.Need<Image>().Sprite = Art.Find(next.CanBuildAfterReset ? "ui/button_gold" : "ui/button_plum");
    }));
}
