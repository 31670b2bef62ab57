/*
 * Shows one language as a selectable button with a title, an icon and a golden ground that marks
 * the selection. Template builds the nodes and fills the fields, Initialize then gives the row its
 * language, and ChangeState switches the mark. The view doesn't react to presses itself: whoever
 * uses it listens to EmitButton and reads LanguageCode.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Toggles;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Profile.Options;

public sealed class LanguageView : BasePoolable, ISelectableButton
{
    private Label _text = null!;
    private Image _icon = null!;
    private Node _selectedImage = null!;
    private Button _button = null!;

    public string LanguageCode { get; private set; } = "";

    public Button EmitButton => _button;

    public bool IsActiveToSelect => true;

    public void Initialize(string id, string languageTitle, Sprite? languageIcon)
    {
        LanguageCode = id;
        _text.Text = languageTitle;
        _icon.Sprite = languageIcon;
        // A pooled view may come back with the mark of its last use, so each start clears it.
        ChangeState(false);
    }

    public void ChangeState(bool isSelected) => _selectedImage.SetActive(isSelected);

    [Template]
    private static Node Template()
    {
        var view = new LanguageView();
        return Kit.Button(
            ButtonLook.Plum,
            Kit.Picture("ui/button_gold").Fill().Out(out view._selectedImage),
            Kit.Icon(size: 90).Left(34, 6).Out(out view._icon),
            Kit.Value(TextLook.Button.Left).Fill(150, 24, 40, 12).Out(out view._text)).Sized(780, 136).Out(out view._button).With(view);
    }
}
