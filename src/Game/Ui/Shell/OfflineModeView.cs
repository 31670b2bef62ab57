using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Ui.Shell;

/// <summary>Stands beside the studio while there is no internet or the backend doesn't answer, and says so when pressed.</summary>
public sealed class OfflineModeView : Component
{
    private const string ConnectionKey = "noConnection";
    private const float MessageFont = 60;

    [Inject]
    public void Construct(OfflineService offline, SignalBus signalBus, LocalizationService localization)
    {
        Life.Add(offline.OfflineModeStream.Prepend(Unit.Default).Subscribe(_ => Node.SetActive(offline.IsOfflineMode)));
        Node.Need<Button>().Click.Add(() => signalBus.RunEffectMessage(
            FontType.WhiteOutline, FXLayer.PopUp, System.Numerics.Vector3.Zero, localization.GetText(ConnectionKey), Palette.Coral, MessageFont));
    }

    [Template($"{GameLevel.RightButtonsFolder}/99_Offline")]
    private static Node Template() => Kit.RoundButton(ButtonLook.Grey, "ui/offline", 112).With(new OfflineModeView());
}
