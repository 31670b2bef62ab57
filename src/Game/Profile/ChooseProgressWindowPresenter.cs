/*
 * Asks the player to choose between the save on the device and the one from the server. Show
 * pauses game time and gives each card its save and a callback. A tap leads to Choose, which
 * clears both cards, closes the window, asks by signal for the chosen save to take over and lets
 * time run again. The pause and its end lie in different methods, so a way of closing added later
 * must send the unpause too.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Profile;

/// <summary>Lets the player keep one of two saves. Game time waits for the choice.</summary>
public sealed class ChooseProgressWindowPresenter : AnimatedPopUpWithInputView<ChooseProgressWindowPresenter.Data>
{
    private IViewController _viewController = null!;
    private PlayerProgressView _remoteProgressView = null!;
    private PlayerProgressView _localProgressView = null!;

    public override ViewLayer ViewLayer => ViewLayer.Global;

    [Inject]
    public void Construct(IViewController viewController) => _viewController = viewController;

    public override void Show(Data data)
    {
        SignalBus.Fire<TimeSignals.PauseTimeRequest>();
        // Equal versions favour the device: with 7 on both sides the local card gets the flag.
        var isRemoteNewer = data.RemoteData.Version > data.LocalData.Version;
        _remoteProgressView.Initialize(data.RemoteData, isRemoteNewer, () => Choose(data.RemoteData, "has chosen remote"));
        _localProgressView.Initialize(data.LocalData, !isRemoteNewer, () => Choose(data.LocalData, "has chosen local"));
        // Opens the window only once both cards are filled.
        Show();
    }

    private void Choose(PlayerData chosen, string note)
    {
        new Log().PlayerData().Custom(note).PrintLog();
        _remoteProgressView.Clear();
        _localProgressView.Clear();
        _viewController.HideView(this);
        SignalBus.Fire(new ProgressSignals.ReplacePlayerData(chosen, isLocal: true));
        // Sent last, so time isn't released before the replacement has been asked for.
        SignalBus.Fire<TimeSignals.UnpauseTimeRequest>();
    }

    [Template]
    private static Node Template()
    {
        var cards = Kit.Row(40).Fill(0, 20, 0, 150).Holding(
            PlayerProgressView.Build("progressOnDevice", out var local),
            PlayerProgressView.Build("progressOnServer", out var remote));
        var question = Kit.Text(TextLook.Body, "chooseProgressMessage", wrap: true).AcrossTop(130, rim: 20);
        return Kit.PopUp(Kit.Frame(Kit.Text(TextLook.Title, "chooseProgressTitle").Fill(60, 16, 60, 10), question, cards).Sized(1040, 1160))
            .With(new ChooseProgressWindowPresenter { _localProgressView = local, _remoteProgressView = remote });
    }

    /// <summary>
    /// Both saves have the same type, so swapping them still compiles but offers each under the
    /// other's heading.
    /// </summary>
    public sealed record Data(PlayerData LocalData, PlayerData RemoteData);
}
