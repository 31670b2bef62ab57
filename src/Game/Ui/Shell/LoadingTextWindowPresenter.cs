/*
 * Shows the start picture with a tip and a disc that turns until the window is hidden. Template
 * builds the nodes and hands tip and disc to the presenter; Construct then gives the tip its text
 * key. Show starts the spin and Hide ends it, both through _spin.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Shell;

/// <summary>Passes the time until the player's progress is there. What the start has to ask or tell lies above it.</summary>
[AttributeViewType(ViewType.Window)]
public sealed class LoadingTextWindowPresenter : BaseView
{
    private const float SecondsPerTurn = 3;

    private LocalizationText _loadingText = null!;
    private Node _loadingImage = null!;
    private Tween? _spin;

    public override ViewLayer ViewLayer => ViewLayer.Waiting;

    [Inject]
    public void Construct(GameContext gameContext) => _loadingText.Id = gameContext.GeneratedTooltipKey;

    public override void Show()
    {
        base.Show();
        // Show may come again without a Hide in between; two tweens would then turn the same disc.
        _spin?.Kill();
        _spin = _loadingImage.Spin(SecondsPerTurn);
    }

    public override void Hide()
    {
        // The spin loops for ever, so it has to be killed rather than waited for.
        _spin?.Kill();
        base.Hide();
    }

    [Template]
    private static Node Template() => StartPicture.Build(
            Kit.Icon("icons/vinyl_gold", 190).Named("Disc").Bottom(320).Out(out Node disc),
            StartPicture.Tip(out var tip))
        .With(new LoadingTextWindowPresenter { _loadingText = tip, _loadingImage = disc });
}
