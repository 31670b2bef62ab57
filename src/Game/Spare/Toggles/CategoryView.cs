/*
 * Ties a category's id to a selectable button, which Initialize makes active before it sets the
 * title.
 */
namespace Korvalith.Game.Ui.Toggles;

/// <summary>Chooses what a list shows.</summary>
public sealed class CategoryView : SingleSelectableButtonView
{
    public string? CategoryId { get; private set; }

    public void Initialize(string categoryId, string categoryName)
    {
        IsActiveView = true;
        CategoryId = categoryId;
        Initialize(categoryName);
    }
}
