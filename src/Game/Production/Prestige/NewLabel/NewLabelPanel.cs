/*
 * Builds the panel that shows the prestige points set aside, the sum the player would own after a
 * reset, and the button that leads to the confirm window. It keeps no state: the views attached to
 * the nodes subscribe to the prestige service and refresh the texts and the button themselves.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Production.Prestige.NewLabel;

/// <summary>Stands above the city: the fame that waits, and the way to it.</summary>
public static class NewLabelPanel
{
    public const float Height = 250;

    public static Node Build() => new Node("NewLabel").Holding(
        Kit.Panel(Surface.Dark).Fill(16, 6, 16, 10),
        Kit.Icon(CurrencyType.Prestige, 150).Left(44, 4),
        Kit.Text(TextLook.NoteOnDark.Left, "newLabelWaiting").Sized(420, 46).TopLeft(214, 34),
        Kit.Value(TextLook.Title.Left.In(Palette.Gold)).Sized(420, 80).TopLeft(214, 78).With(new EarnedPrestigePointsView()),
        Kit.Text(TextLook.NoteOnDark.Left).Sized(420, 46).TopLeft(214, 160).With(new PrestigePointsAfterResetView()),
        Kit.Button(ButtonLook.Gold, "startNewLabel").Sized(400, 140).Right(48, 2)
            .With(new StartNewLabelButtonView(), new ShowViewButtonCommand(nameof(PrestigeConfirmWindowPresenter))));
}
