/*
 * Builds the level through KitStage, then asks for the Studio screen over the same container's
 * SignalBus; the level must stand before the request.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Types;

namespace Korvalith.Desktop.Gallery;

/// <summary>The frame around all main screens.</summary>
internal sealed class LevelPage : IGalleryPage
{
    public string Name => "level";

    public void Build(Stage stage) =>
        KitStage.ShowLevel(stage).Resolve<SignalBus>().Fire(new SignalsToView.SelectScreenRequest(ScreenType.Studio));
}
