/*
 * Carries requests to the views: preloader, screen choice, fades, blocking of the UI, shop and map
 * scrolling. Some take their data in the constructor and are fixed afterwards, others are filled
 * through setters before they are fired.
 */
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Core.Signals;

public static class SignalsToView
{
    public sealed class ShowPreloaderRequest;

    public sealed class HidePreloaderRequest;

    public sealed class SelectScreenRequest(ScreenType screenType, ScreenType? previousScreenType = null)
    {
        public ScreenType ScreenType { get; } = screenType;

        /// <summary>
        /// Null when the sender names no previous screen.
        /// </summary>
        public ScreenType? PreviousScreenType { get; } = previousScreenType;
    }

    public sealed class ScrollShopTargetRequest
    {
        /// <summary>
        /// Holds the enum's default until it is set, which can't be told from a deliberate choice.
        /// </summary>
        public CurrencyType CurrencyType { get; set; }
    }

    public sealed class EventsFadeSignal
    {
        public float FadeDuration { get; set; }

        public float FadeValue { get; set; }
    }

    public sealed class BlockScreenUI;

    public sealed class UnblockScreenUI;

    public sealed class UpdateShopItemsView;

    public sealed class ScrollMapToATarget(Node? target = null)
    {
        /// <summary>What of the city map is to come into view.</summary>
        public Node? Target { get; } = target;
    }
}
