using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Toggles;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Profile.Avatar.Wardrobe;

/// <summary>A piece of clothing that can be picked, or an empty place for one.</summary>
public sealed class AvatarItemView : BasePoolable, ISelectableButton
{
    public const float Side = 190;

    private AvatarItemPicture _picture = null!;
    private Node _selectedFrame = null!;

    public string Id { get; private set; } = "";

    public Button EmitButton { get; private init; } = null!;

    public bool IsActiveToSelect => Id.Length > 0;

    /// <param name="id">Empty for an empty place.</param>
    /// <param name="rarityIndication">Without it the piece is shown for itself, and can't be picked.</param>
    public void Initialize(string id, bool rarityIndication)
    {
        Id = id;
        EmitButton.Enabled = rarityIndication;
        ChangeState(false);
        _picture.Show(id, rarityIndication);
    }

    public void ChangeState(bool isSelected) => _selectedFrame.SetActive(isSelected);

    [Template]
    private static Node Template()
    {
        var view = new AvatarItemView { EmitButton = new Button() };
        return new Node("AvatarItem").Sized(Side, Side).With(new TouchArea(), view.EmitButton, view).Holding(
            AvatarItemPicture.Build(out view._picture),
            Kit.Picture("ui/frame_selected").Fill(-6).Asleep().Out(out view._selectedFrame));
    }
}
