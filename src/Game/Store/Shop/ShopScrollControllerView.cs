using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Signals;
using R3;

namespace Korvalith.Game.Store.Shop;

/// <summary>Marks where in the shop a currency is sold.</summary>
public sealed class TargetCurrencyView(CurrencyType currencyType) : Component
{
    public CurrencyType CurrencyType => currencyType;
}

/// <summary>Scrolls the shop to what the player is short of. What no shelf is made for lies in the chests and packs at its top.</summary>
/// <param name="offsetY">The room to leave above it.</param>
public sealed class ShopScrollControllerView(float offsetY) : Component
{
    private const float Duration = 0.5f;

    private Tween? _tween;

    [Inject]
    public void Construct(SignalBus signals) =>
        Life.Add(signals.GetStream<SignalsToView.ScrollShopTargetRequest>().Subscribe(ScrollTo));

    private void ScrollTo(SignalsToView.ScrollShopTargetRequest request)
    {
        var scroll = Node.Need<ScrollView>();
        var goal = scroll.Content.AllInChildren<TargetCurrencyView>().FirstOrDefault(target =>
            target.CurrencyType == request.CurrencyType && target.CurrencyType != CurrencyType.Nope && target.Node.ActiveSelf);
        Stage.SettleLayout();
        var hidden = scroll.Content.Size.Y - scroll.Viewport.Size.Y;
        var above = goal is null ? 0 : -goal.Node.LocalPosition.Y - goal.Node.Rect.Max.Y - offsetY;
        var position = hidden > 0 ? 1 - Math.Clamp(above / hidden, 0, 1) : 1;
        _tween?.Kill();
        scroll.Enabled = false;
        _tween = scroll.ScrollTo(position, Duration).OnComplete(() => scroll.Enabled = true);
    }
}
