using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Comics;

/// <summary>The end of a label and the beginning of the next.</summary>
[AttributeViewType(ViewType.Window)]
public sealed class PrestigeComicsPresenter : BaseView
{
    private ComicsRunner _comicsRunner = null!;
    private IViewController _viewController = null!;

    public override ViewLayer ViewLayer => ViewLayer.Window;

    [Inject]
    public void Construct(IViewController viewController) => _viewController = viewController;

    public override void Show()
    {
        base.Show();
        _comicsRunner.StartFlow(() => _viewController.HideView(this));
    }

    [Template]
    private static Node Template() =>
        ComicsCover.Build(ComicsRunner.Build(ComicsPageItem.Build(Frame(1), Frame(2), Frame(3))).Out(out ComicsRunner runner))
            .With(new PrestigeComicsPresenter { _comicsRunner = runner });

    private static Node Frame(int number) => ComicsFrameItem.Build($"Comics/prestige_{number}", $"comicsPrestige{number}", 640);
}
