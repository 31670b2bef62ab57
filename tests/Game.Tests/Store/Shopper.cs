using System.Reflection;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Ui;
using Korvalith.Game.Backend;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Wallet;

namespace Korvalith.Game.Tests.Store;

/// <summary>Buys in the shop and at the checkout of the platform's store.</summary>
internal static class Shopper
{
    /// <param name="answers">What the backend says to each receipt; nothing leaves the game waiting.</param>
    /// <param name="progress">What it holds of the player's.</param>
    public static Action<Composer> Backend(Func<int?> answers, Func<PlayerData?>? progress = null) => composer =>
    {
        var backend = DispatchProxy.Create<INetworkDataService, Validator>();
        ((Validator)(object)backend).Answers = answers;
        ((Validator)(object)backend).Progress = progress ?? (() => null);
        composer.InstanceAs(backend);
    };

    public static void Ask(this GameHarness game, StoreTypes type, string id)
    {
        game.Signals.Fire(new GameSignals.PurchaseItemRequest { Param = type, Param1 = id });
        game.Play(0.5);
    }

    public static void Checkout(this GameHarness game, bool agrees = true)
    {
        var buttons = game.Stage.Root.Find("CheckoutSlip")!.AllInChildren<Button>().ToArray();
        buttons[agrees ? 0 : 1].Press();
        game.Play(0.3);
    }

    public static int Has(this GameHarness game, CurrencyType currency) => game.Get<CurrencyService>().GetCurrency(currency).ToInteger();

    public class Validator : GameHarness.Silence
    {
        public Func<int?> Answers { get; set; } = () => 200;

        public Func<PlayerData?> Progress { get; set; } = () => null;

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            if (method!.Name == nameof(INetworkDataService.GetPlayerData))
            {
                ((Action<PlayerData?>)arguments![0]!)(Progress());
                return null;
            }

            if (method.Name != nameof(INetworkDataService.ValidatePurchase))
            {
                return base.Invoke(method, arguments);
            }

            if (Answers() is { } status)
            {
                ((Action<int, string, bool>)arguments![1]!)(status, "", status == 200);
            }

            return null;
        }
    }
}
