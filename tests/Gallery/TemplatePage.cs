using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Gallery;

/// <summary>
/// Any registered window or row by the place of its template, so that none is ever out of sight. It shows what a label that does
/// well gives it; a view that has to be filled needs a page of its own.
/// </summary>
internal sealed class TemplatePage(string path) : IGalleryPage
{
    private const string Root = "Prefabs/";

    public string Name => path[Root.Length..];

    public static IEnumerable<IGalleryPage> All() =>
        new Templates().AddAllOf(typeof(MainInstaller).Assembly).Under(Root).Where(CanShow).Select(path => new TemplatePage(path));

    public void Build(Stage stage)
    {
        if (path.StartsWith(ViewFactory.Folder, StringComparison.Ordinal))
        {
            StudioPage.Show(stage).Resolve<IViewController>().ShowView(ViewOf(path));
            return;
        }

        var place = new Node("Place").Fill();
        var part = KitStage.Show(stage, place).Resolve<Templates>().Instantiate(path, place);
        foreach (var label in part.AllInChildren<Label>(inactive: true).Where(label => label.Text.Length == 0))
        {
            label.Text = "1.25M";
        }

        foreach (var picture in part.AllInChildren<Image>(inactive: true).Where(image => image.Sprite is null && image.Color == Color.White))
        {
            picture.Sprite = stage.Sprites.Find("currency/Hype");
        }
    }

    private static bool CanShow(string path) =>
        path.StartsWith(GeneralPool.Folder, StringComparison.Ordinal)
        || (path.StartsWith(ViewFactory.Folder, StringComparison.Ordinal)
            && !Array.Exists(ViewOf(path).GetInterfaces(), type => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(IViewWithInput<>)));

    private static Type ViewOf(string path) => ViewTypes.Find(path.Split('/')[^1])!;
}
