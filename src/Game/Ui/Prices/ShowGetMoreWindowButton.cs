using Korvalith.Engine.Composition;
using Korvalith.Game.Production.Concerts;
using R3;

namespace Korvalith.Game.Ui.Prices;

/// <summary>Offers more of something that has no price, such as managers, once the shop is open.</summary>
public sealed class ShowGetMoreWindowButton : BasePriceButton
{
    private IConcerts _concerts = null!;

    [Inject]
    public void Construct(IConcerts concerts) => _concerts = concerts;

    /// <param name="localizationIdPart">Names what is missing in the texts.</param>
    /// <param name="condition">Whether it is missing.</param>
    /// <param name="ignoreShopCondition">Shows the button even while the shop is closed.</param>
    public void Bind(string localizationIdPart, ReadOnlyReactiveProperty<bool> condition, bool ignoreShopCondition = false)
    {
        Unbind();
        LocalizationIdPart = localizationIdPart;
        UpdateStream.Disposable = condition
            .CombineLatest(_concerts.UnlockShopStream, (holds, isShopOpen) => holds && (ignoreShopCondition || isShopOpen))
            .Subscribe(Node.SetActive);
    }
}
