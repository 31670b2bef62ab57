using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Game.Ui.Effects;

/// <summary>Marks a place to which the icons of a currency fly.</summary>
public sealed class FXCurrencyHolder(CurrencyType currencyType) : Component
{
    public CurrencyType CurrencyType => currencyType;

    [Inject]
    public void Construct(EffectsManager effectsManager)
    {
        effectsManager.AddFxCurrencyHolders(this);
        Life.Add(Disposable.Create(() => effectsManager.RemoveFxCurrencyHolders(this)));
    }
}
