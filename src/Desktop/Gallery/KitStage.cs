using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Settings;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Desktop.Gallery;

/// <summary>A stage with as much of the game behind it as the pieces of the kit ask for.</summary>
internal static class KitStage
{
    public static void Show(Stage stage, params ReadOnlySpan<Node> content)
    {
        stage.Root.SetInjector(Compose(stage).Inject);
        stage.Root.Children.Add(new Node("Page") { Components = { new Image { Color = Palette.Plum } } }.Fill().Holding(content));
    }

    private static Composition Compose(Stage stage)
    {
        var composer = new Composer();
        composer.Instance(stage);
        composer.Instance(new Templates());
        composer.Instance(new GameData());
        composer.InstanceAs<PoolSettings[]>([]);
        composer.Single<ViewConfig>();
        composer.Single<LocalizationRegistry>();
        composer.Single<LocalizationService>();
        composer.Single<ViewFactory>();
        composer.Single<WindowHandler>();
        composer.Single<ViewController>();
        composer.Declare<LocalizationSignals.LanguageChanged>(optional: true);
        return composer.Start();
    }
}
