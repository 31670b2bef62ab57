/*
 * Shows a small card with a question mark in place of a manager, backed by his rarity and with a
 * hint on a tap. Template makes the view and its hint command, and Initialize ties both to a
 * manager, so it has to run each time the pooled view gets another one.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Managers.Cards;

/// <summary>Stands for a manager whom the player has yet to meet.</summary>
public sealed class UnknownManagerView : BasePoolable
{
    private ManagerSettingsRegistry _table = null!;
    private ViewConfig _viewConfig = null!;
    private Image _back = null!;
    private TextHintButtonCommand _hint = null!;

    public string ManagerId { get; private set; } = "";

    [Inject]
    public void Construct(ManagerSettingsRegistry table, ViewConfig viewConfig) => (_table, _viewConfig) = (table, viewConfig);

    public void Initialize(string managerId)
    {
        ManagerId = managerId;
        var rarity = _table.GetById(managerId)?.RarityType;
        _back.Sprite = _viewConfig.ManagerRarityBackgrounds.Of(rarity);
        // For m2 of rarity Common the text keys are m2Name and CommonManager. Without settings the
        // rarity is null and adds nothing, which leaves Manager.
        _hint.Initialize(TextHintType.None, $"{managerId}Name", $"{rarity}Manager");
    }

    [Template]
    private static Node Template()
    {
        // The hint is made along with the view because Initialize uses it, and the same instance
        // has to sit on the node to serve its button.
        var view = new UnknownManagerView { _hint = new TextHintButtonCommand(textViewType: nameof(BottomTextHintView)) };
        return new Node("Unknown") { Components = { new TouchArea(), new Engine.Ui.Button(), view._hint, view } }.Sized(58, 80).Holding(
            Kit.Picture("Rarity/card_Common").Fill().Out(out view._back),
            Kit.Icon("ui/question", 42).Center(0, 7));
    }
}
