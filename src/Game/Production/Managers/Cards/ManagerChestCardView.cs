/*
 * Shows a rarity and an expected number of cards, without naming a manager. Initialize fills both
 * the extended and the simplified part, so SetSimplifyView can switch between them at any later
 * time without new data. Each spawn from the pool begins with the extended part, so a caller who
 * wants the simple one asks for it after spawning.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Managers.Cards;

/// <summary>Promises cards of a rarity, whoever will be on them.</summary>
public sealed class ManagerChestCardView : BasePoolable, IEnumView<RarityTypes>
{
    private ViewConfig _viewConfig = null!;
    private Image _back = null!;
    private Label _amount = null!;
    private Label _simplifiedAmount = null!;
    private LocalizationText _rarity = null!;
    private Node _extended = null!;
    private Node _simplified = null!;
    private TextHintButtonCommand _hint = null!;

    public RarityTypes RarityType { get; set; }

    [Inject]
    public void Construct(ViewConfig viewConfig) => _viewConfig = viewConfig;

    public void Initialize(RarityTypes value, double averageValue)
    {
        RarityType = value;
        // Both labels get the same text, whichever is visible. An average is rounded to a whole
        // number, and halves go to the even neighbour: 2.4 gives x2, 2.5 also gives x2, and 3.5
        // gives x4.
        _amount.Text = _simplifiedAmount.Text = string.Create(CultureInfo.InvariantCulture, $"x{Math.Round(averageValue)}");
        // The name of the enum value serves as the text key, so renaming a rarity also means
        // renaming its text.
        _rarity.Id = value.ToString();
        _back.Sprite = _viewConfig.ManagerRarityMini.Of(value);
        _hint.Initialize(value.ToManagerTextHintType());
    }

    public override void OnSpawn(Node? parent)
    {
        // A pooled card may come back from a place that had simplified it, so the choice is undone
        // on each spawn.
        SetSimplifyView(false);
        base.OnSpawn(parent);
    }

    public void SetSimplifyView(bool simplify)
    {
        // Exactly one of the two parts is active. The picture of the rarity lies outside both and
        // stays.
        _simplified.SetActive(simplify);
        _extended.SetActive(!simplify);
    }

    [Template]
    private static Node Template()
    {
        // The hint command is made before the nodes because the same object has to be a component
        // of the card and the field that Initialize sets up.
        var view = new ManagerChestCardView { _hint = new TextHintButtonCommand() };
        return Kit.Card(width: 210, height: 220).With(new Engine.Ui.Button(), view._hint, view).Holding(
            Kit.Icon(size: 96).Top(16).Out(out view._back),
            new Node("Extended").Fill().Out(out view._extended).Holding(
                Kit.Text(TextLook.Note.Sized(36)).AcrossBottom(46, 62, 28).Out(out view._rarity),
                Kit.Value(TextLook.Name).AcrossBottom(48, 20, 12).Out(out view._amount)),
            new Node("Simplified").Fill().Asleep().Out(out view._simplified).Holding(
                Kit.Value(TextLook.Name).AcrossBottom(60, 30, 12).Out(out view._simplifiedAmount)));
    }
}
