using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Studios.Room;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Profile.Nickname;

/// <summary>Keeps the label beside it at the player's name.</summary>
public sealed class AvatarNicknameView : Component
{
    [Inject]
    public void Construct(PlayerModel player)
    {
        // A name may hold angle brackets.
        var label = Node.Need<Label>();
        label.Rich = false;
        Life.Add(player.AvatarNicknameReactiveProperty.Subscribe(_ => label.Text = player.AvatarNickname ?? ""));
    }

    /// <summary>The sign at the player's feet. A press on it opens the window with the name.</summary>
    [Template($"{GameLevel.ScreensFolder}/Studio/3")]
    private static Node Sign() => new Node("Nickname").AcrossTop(StudioView.Height).With(new OwnStudioView()).Holding(
        Kit.Picture("ui/progress_frame").Named("Sign").Sized(330, 64).Bottom(142).With(new TouchArea(), new Button(), new EditAvatarNicknameButtonCommand(), new ShowViewButtonCommand(nameof(EditNicknameWindowPresenter))).Holding(
            Kit.Value(TextLook.SmallNumber).Fill(20, 4, 58, 4).With(new AvatarNicknameView()),
            Kit.Icon("ui/edit", 44).Right(12)));
}

/// <summary>Shows what is below it only where the player's figure stands: in studios that the label owns.</summary>
public sealed class OwnStudioView : Component
{
    [Inject]
    public void Construct(SignalBus signals, StudioService studios) =>
        Life.Add(Observable.Merge(
                signals.GetStream<GameSignals.GameOnSignal>().AsUnitObservable(),
                signals.GetStream<StudioSignals.StudioSwitched>().AsUnitObservable(),
                signals.GetStream<StudioSignals.StudioUpdated>().AsUnitObservable())
            .Select(_ => studios.IsStudioPurchased(studios.GetStudioSettingsByIndex(studios.CurrentStudioIndex)?.Id))
            .Subscribe(Show));

    private void Show(bool isOwned)
    {
        foreach (var child in Node.Children)
        {
            child.SetActive(isOwned);
        }
    }
}

/// <summary>Marks the button that opens the window with the name.</summary>
public sealed class EditAvatarNicknameButtonCommand : Component;
