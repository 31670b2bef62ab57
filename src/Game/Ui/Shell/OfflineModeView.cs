/*
 * Puts a grey round button among the level's right-hand buttons and ties it to the offline mode.
 * The base view gets the stream of changes through Follow and the present state through IsActive.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Shell;

/// <summary>Stands beside the studio while there is no internet or the backend doesn't answer.</summary>
public sealed class OfflineModeView : BaseOfflineView
{
    private OfflineService _offline = null!;

    protected override bool IsActive => _offline.IsOfflineMode;

    [Inject]
    public void Construct(OfflineService offline)
    {
        // Stored before Follow, because IsActive reads it and would fail on null if the stream
        // gave a value at once.
        _offline = offline;
        Follow(offline.OfflineModeStream);
    }

    [Template($"{GameLevel.RightButtonsFolder}/99_Offline")]
    private static Node Template() => Kit.RoundButton(ButtonLook.Grey, "ui/offline", 112).With(new OfflineModeView());
}
