using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Currencies;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Settings;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Conditions;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Gallery;

/// <summary>A live event a few days after its start, whatever the date is.</summary>
internal abstract class EventPage<TService, TInventory, TModel, TSettings, TWindow>(string name, double days) : IGalleryPage
    where TService : class, IGameEventService<TSettings>
    where TInventory : class, IInventory<TModel>
    where TModel : class, IGameEventModel
    where TSettings : GameEventSettings
    where TWindow : IViewWithInput<GameEventWindowData>
{
    public string Name => name;

    public void Build(Stage stage)
    {
        var game = StudioPage.Show(stage);
        stage.Play(0.2);
        var settings = game.Resolve<TService>().GetGameEventSettings()[^1];
        GameExtensions.TryParseDateTime(settings.StartTime, out var start);
        var time = game.Resolve<TimeService>();
        time.AddRealSeconds((int)(start.AddDays(days) - time.RealNowDateTime).TotalSeconds);
        game.Resolve<TService>().CreateEvent(settings);
        Enliven(game, game.Resolve<TInventory>().GetModelById(settings.Id)!);
        game.Resolve<IViewController>().ShowView<TWindow, GameEventWindowData>(new GameEventWindowData(settings.Id));
    }

    protected virtual void Enliven(IContainer game, TModel model) => game.Resolve<CurrencyService>().SetWalletCurrency(CurrencyType.Ticket, new Currency(20));
}

internal sealed class XMasPage() : EventPage<XMasService, XMasInventory, XMasModel, XMasSettings, XMasWindowPresenter>("event-xmas", 3.4)
{
    protected override void Enliven(IContainer game, XMasModel model)
    {
        base.Enliven(game, model);
        game.Resolve<CurrencyService>().AddWalletCurrency(CurrencyType.Ticket, new Currency(1));
        model.SetTaskComplete("winterTask1");
        model.SetTaskComplete("winterTickets1");
    }
}
