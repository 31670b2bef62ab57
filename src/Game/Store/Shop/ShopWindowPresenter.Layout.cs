using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Shop;

public sealed partial class ShopWindowPresenter
{
    private const float Gap = 24;
    private const float ShelfWidth = 1125 - (2 * Gap);

    [Template($"{GameLevel.ScreensFolder}/{nameof(ScreenType.Shop)}")]
    private static Node Template()
    {
        var chests = Department("shopChests", StoreTypes.Chests, columns: 2, cardHeight: 430, out var chestShelf);
        var view = new ShopWindowPresenter { _departments = [chestShelf] };
        var list = Kit.Column(30, Gap).Holding(chests);
        return new Node("Shop") { Components = { new Image { Color = Palette.Plum }, view } }.Fill().Holding(
            new Node("List").Fill(0, GameLevel.BottomPanelHeight - 16, 0, GameLevel.TopPanelHeight).Holding(Kit.Scroll(list)),
            Kit.Text(TextLook.BodyOnDark, "shopEmpty", wrap: true).Sized(800, 200).Center().Asleep().Out(out view._infoText));
    }

    private static Node Department(string titleKey, StoreTypes storeType, int columns, float cardHeight, out AbstractShopHolderView holder)
    {
        var shelf = Kit.Grid(columns, ((ShelfWidth + Gap) / columns) - Gap, cardHeight, Gap).Fitting(width: true, height: true);
        return Kit.Column(8).Named(storeType.ToString()).Fitting(height: true).With(holder = new ShopHolderView(storeType, shelf)).Holding(
            new Node("Title").Sized(ShelfWidth, 130).Holding(
                Kit.Picture("ui/ribbon").Sized(640, 126).Center().Holding(Kit.Text(TextLook.Heading, titleKey).Fill(130, 34, 130, 16))),
            shelf);
    }
}
