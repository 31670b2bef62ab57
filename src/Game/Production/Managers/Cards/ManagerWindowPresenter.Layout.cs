/*
 * Builds the manager screen: a header with the title, the count and the missing managers, over a
 * scrolling grid of cards. Template stores the header and the list without placing them, and
 * Divide gives both their bounds. Divide therefore has to run before the screen can look right,
 * and again whenever someone goes missing or is found.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Managers.Cards;

public sealed partial class ManagerWindowPresenter
{
    private const float HeaderHeight = 270;
    private const float HeaderHeightOfAll = 150;

    [Template($"{GameLevel.ScreensFolder}/{nameof(ScreenType.Managers)}")]
    private static Node Template()
    {
        var view = new ManagerWindowPresenter();
        view._container = Kit.Grid(0, ManagerView.Width, ManagerView.Height, 16, 16);
        return new Node("Managers") { Components = { new Image { Color = Palette.Plum }, view } }.Fill().Holding(
            new Node("List").Holding(Kit.Scroll(view._container)).Out(out view._list),
            Header(view).Out(out view._header));
    }

    // With nobody left to find, the cards get the room of those who were missing.
    private void Divide(bool isAnyMissing)
    {
        // Both nodes use the same height, so they meet without a gap. Going from 270 to 150 gives
        // the list 120 more.
        var height = isAnyMissing ? HeaderHeight : HeaderHeightOfAll;
        _header.AcrossTop(height, GameLevel.TopPanelHeight);
        // Ends 16 below the upper edge of the bottom panel, so the list runs a little way under
        // it.
        _list.Fill(0, GameLevel.BottomPanelHeight - 16, 0, GameLevel.TopPanelHeight + height);
    }

    private static Node Header(ManagerWindowPresenter view) => new Node("Header").Holding(
        Kit.Panel(Surface.Dark).Fill(16, 6, 16, 10),
        Kit.Text(TextLook.Title.Left, "managersTitle").Sized(640, 80).TopLeft(56, 30),
        Kit.Picture("ui/progress_frame").Sized(220, 76).TopRight(52, 32).Holding(
            Kit.Icon("tabs/Managers", 92).Left(-20),
            Kit.Value(TextLook.Number).Fill(70, 6, 22, 6).Out(out view._count)),
        Missing());

    private static Node Missing()
    {
        // The inset of 250 clears the text below, which starts at 6, is 240 wide and so ends at
        // 246.
        var placeholders = Kit.Row(4).Fill(250, 0, 0, 0);
        // Packs the placeholders against the right end, centred in height.
        placeholders.Need<Engine.Layout.RowLayout>().Align = new(1, 0.5f);
        return new Node("Missing") { Components = { new AllManagersPresenter(placeholders) } }.AcrossBottom(112, 26, 50).Holding(
            Kit.Text(TextLook.NoteOnDark.Left, "managersMissing", wrap: true).Sized(240, 90).Left(6),
            placeholders);
    }
}
