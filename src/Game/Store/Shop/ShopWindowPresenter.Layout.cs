/*
 * Builds the shop screen: a scrolling list of departments beneath an awning, and a text for when
 * none is open. A table of records sets the order and shape of the departments, and each record
 * builds its heading, its grid and the holder that later fills the grid with cards. The template
 * gathers those holders into _departments, through which the rest of the class fills and refreshes
 * them.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Shop;

public sealed partial class ShopWindowPresenter
{
    private const float Gap = 24;
    private const float AwningHeight = 112;
    /// <summary>
    /// 1125 less a gap on both sides: 1125 - 48 = 1077.
    /// </summary>
    private const float ShelfWidth = 1125 - (2 * Gap);

    [Template($"{GameLevel.ScreensFolder}/{nameof(ScreenType.Shop)}")]
    private static Node Template()
    {
        // Listed from top to bottom as on the screen. A department without a currency keeps Nope,
        // which the scroll controller skips when it looks for a target.
        Department[] departments =
        [
            new("shopOffers", StoreTypes.SpecialOffer, Columns: 1, CardHeight: 500),
            new("shopChests", StoreTypes.Chests, Columns: 2, CardHeight: 430),
            new("shopManagers", StoreTypes.Managers, Columns: 3, CardHeight: 540),
            new("shopClothes", StoreTypes.Clothes, Columns: 3, CardHeight: 540),
            new("shopHard", StoreTypes.HardCoins, Columns: 3, CardHeight: 510, CurrencyType.Hard),
            new("shopCash", StoreTypes.SpecialCoins, Columns: 3, CardHeight: 470, CurrencyType.Cash),
            new("shopContracts", StoreTypes.Contract, Columns: 1, CardHeight: 400, CurrencyType.Talent),
            new("shopNoAds", StoreTypes.NoAdsOffer, Columns: 1, CardHeight: 400),
            new("shopTickets", StoreTypes.InGameEventCurrency, Columns: 3, CardHeight: 470, CurrencyType.Ticket),
        ];
        var view = new ShopWindowPresenter();
        // The empty node, 112 - 24 = 88 high, keeps the first shelf from starting under the
        // awning.
        var list = Kit.Column(30, Gap).Holding(new Node("BelowAwning").Sized(ShelfWidth, AwningHeight - Gap), FreeChestView.Build(ShelfWidth))
            .Holding([.. departments.Select(department => department.Build())]);
        // Has to be set before OnCreated, which goes through this array to listen to the
        // departments and fill them.
        view._departments = [.. list.AllInChildren<AbstractShopHolderView>()];

        // Within the list, which then scrolls there too.
        var scroll = Kit.Scroll(list).With(new ShopScrollControllerView(AwningHeight + Gap)).Holding(new Node("Awning").AcrossTop(AwningHeight).With(new TouchArea()));
        scroll.Need<ScrollView>().CoveredAbove = AwningHeight;
        return new Node("Shop") { Components = { new Image { Color = Palette.Plum }, view } }.Fill().Holding(
            new Node("List").Fill(0, GameLevel.BottomPanelHeight - 16, 0, GameLevel.TopPanelHeight).Holding(scroll),
            Kit.Picture("Store/awning").AcrossTop(AwningHeight, GameLevel.TopPanelHeight),
            Kit.Text(TextLook.BodyOnDark, "shopEmpty", wrap: true).Sized(800, 200).Center().Asleep().Out(out view._infoText));
    }

    /// <param name="TitleKey">Its name.</param>
    /// <param name="StoreType">What it sells.</param>
    /// <param name="Columns">How many cards stand side by side.</param>
    /// <param name="CardHeight">How high they are.</param>
    /// <param name="Currency">What players come here for who are short of it.</param>
    private sealed record Department(string TitleKey, StoreTypes StoreType, int Columns, float CardHeight, CurrencyType Currency = CurrencyType.Nope)
    {
        public Node Build()
        {
            // Adding one gap before dividing makes up for the last column, which has none after
            // it. Three columns give 1101 / 3 - 24 = 343, and 3 * 343 + 2 * 24 is 1077 again.
            var shelf = Kit.Grid(Columns, ((ShelfWidth + Gap) / Columns) - Gap, CardHeight, Gap).Fitting(width: true, height: true);
            // Holder and currency mark share this node, so a department that hides itself also
            // drops out of the scroll controller's search, which wants active nodes.
            return Kit.Column(8).Named(StoreType.ToString()).Fitting(height: true).With(Holder(shelf), new TargetCurrencyView(Currency)).Holding(
                new Node("Title").Sized(ShelfWidth, 130).Holding(
                    Kit.Picture("ui/ribbon").Sized(700, 126).Center().Holding(Kit.Text(TextLook.Heading, TitleKey).Fill(130, 34, 130, 16))),
                shelf);
        }

        /// <summary>
        /// Tickets depend on whether the event has a use for them; the other departments open as
        /// soon as they have a row.
        /// </summary>
        private AbstractShopHolderView Holder(Node shelf) =>
            StoreType == StoreTypes.InGameEventCurrency ? new XmasShopHolderView(StoreType, shelf) : new ShopHolderView(StoreType, shelf);
    }
}
