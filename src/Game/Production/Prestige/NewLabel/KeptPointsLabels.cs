using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Production.Wallet;
using R3;

namespace Korvalith.Game.Production.Prestige.NewLabel;

/// <summary>Writes on the label beside it what a new label would pay out.</summary>
public sealed class EarnedPrestigePointsView : Component
{
    [Inject]
    public void Construct(PrestigeService prestige) =>
        Life.Add(prestige.KeptPrestigePoints.Subscribe(points => Node.Need<Label>().Text = points.ToAbbreviation(CurrencyType.Prestige)));
}

/// <summary>Writes on the label beside it what waits for the next new label, and nothing without any.</summary>
public sealed class WaitingPrestigePointsView : Component
{
    [Inject]
    public void Construct(PrestigeService prestige) => Life.Add(prestige.KeptPrestigePoints.Subscribe(points =>
        Node.Need<Label>().Text = points.IsZero() ? "" : $"+{points.ToAbbreviation(CurrencyType.Prestige)}"));
}

/// <summary>Writes on the text beside it what the player would then own, or how to come by any.</summary>
public sealed class PrestigePointsAfterResetView : Component
{
    [Inject]
    public void Construct(PrestigeService prestige, CurrencyService currencies)
    {
        var changes = prestige.KeptPrestigePoints.AsUnitObservable().Merge(currencies.GetCurrencyAsUnitObservable(CurrencyType.Prestige) ?? Observable.Empty<Unit>());
        Life.Add(changes.Subscribe(_ => Node.Need<LocalizationText>().SetFormat(
            prestige.KeptPrestigePoints.CurrentValue.IsZero() ? "newLabelNoFame" : "prestigeAfterReset",
            (prestige.KeptPrestigePoints.CurrentValue + currencies.GetCurrency(CurrencyType.Prestige)).ToAbbreviation(CurrencyType.Prestige))));
    }
}
