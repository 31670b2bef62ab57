using Korvalith.Engine.Scene;
using Korvalith.Game.Profile.Avatar.Choice;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Gallery;

internal sealed class AvatarChoicePage : IGalleryPage
{
    public string Name => "avatar-choice";

    public void Build(Stage stage) => StudioPage.Show(stage).Resolve<IViewController>().ShowView<AvatarChooseWindowPresenter>();
}
