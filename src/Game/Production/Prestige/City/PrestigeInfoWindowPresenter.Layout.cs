/*
 * Builds the node tree of the building window and hands its parts to the presenter's fields.
 * Template makes the presenter first, then the frame with title, showcase, text, bonuses and
 * buttons, and at last puts the presenter on the pop-up. Showcase sets the building among lights
 * whose groups the presenter fades later. The presenter uses these fields without null checks, so
 * each has to be filled here.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Game.Production.Bonuses.List;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Prestige.City;

public sealed partial class PrestigeInfoWindowPresenter
{
    [Template]
    private static Node Template()
    {
        // The commands and the particles exist before the nodes, because the price buttons and the
        // stars node take them from the view.
        var view = new PrestigeInfoWindowPresenter
        {
            _upgrade = new UpgradePrestigeItemButtonCommand(),
            _purchase = new CustomActionButtonCommand(),
            _stars = new Particles(ParticleLooks.Stars) { PlaysOnAwake = false },
        };
        var bonuses = new Node("Bonuses") { Components = { new ColumnLayout { Spacing = 8, Stretch = true } } }.Sized(880, 0).Fitting(height: true);
        bonuses.With(view._bonuses = new BonusesTabPresenter(bonuses));
        // Both price buttons and the text for the last level share one spot, which works because
        // UpdateWindowView activates just one of them at a time.
        var frame = Kit.MessageFrame(
            Kit.WindowTitle().Out(out view._title),
            Showcase(view).Sized(880, 600),
            Kit.Panel(Surface.Inset).Sized(880, 184).Holding(Kit.Text(TextLook.Name.Sized(40), wrap: true).Fill(34, 20, 34, 20).Out(out view._text)),
            bonuses,
            new Node("Buttons").Sized(880, 176).Holding(
                Kit.PriceButton(ButtonLook.Gold, "buildBuilding", out view._purchasePrice, view._purchase).Named("PurchaseButton").Sized(520, 176).Center(),
                Kit.PriceButton(ButtonLook.Lime, "upgradeBuilding", out view._upgradePrice, view._upgrade).Sized(520, 176).Center(),
                Kit.Text(TextLook.Heading.In(Palette.Gold), "buildingComplete").Fill().Out(out view._maxLevel)));
        return Kit.PopUp(frame.Sized(960, 1480).Center().Holding(Kit.CloseButton())).With(view);
    }

    private static Node Showcase(PrestigeInfoWindowPresenter view)
    {
        // The picture has a stub with a group of its own, so it can fade and leap without the
        // lights. The clip holds in lights that are larger than the 880 by 600 stage.
        var stage = Kit.Panel(Surface.InsetDark).Named("Stage").With(new ClipRect()).Holding(
            Light("ui/glow", 900, out view._staticFlashGroup),
            Light("ui/rays", 1100, out view._raysGroup),
            new Node("Stub") { Components = { new CanvasGroup() } }.Sized(460, 480).Center(0, 38).Out(out Node stub).Out(out view._buildingGroup)
                .Holding(Kit.Icon("Buildings/1").Fill().Out(out view._building)),
            Light("ui/glow", 1300, out view._flashGroup),
            new Node("Stars") { Components = { view._stars } }.Sized(0, 0).Center(),
            Kit.Text(TextLook.Heading.In(Palette.Gold)).AcrossBottom(70, 14, 30).Out(out view._level));
        view.StubHolder = stub;
        view._raysGroup.Node.With(new TurningView(36));
        return stage;
    }

    private static Node Light(string picture, float size, out CanvasGroup group)
    {
        // Starts dark, so no light shows until UpdateWindowView or ShowAnimation raises it.
        group = new CanvasGroup { Alpha = 0 };
        return Kit.Picture(picture, Palette.Gold).Sized(size, size).Center().With(group);
    }
}
