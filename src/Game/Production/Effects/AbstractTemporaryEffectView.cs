using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Ui;
using R3;

namespace Korvalith.Game.Production.Effects;

/// <summary>Shows one of the running boosts with the time that it has left.</summary>
/// <param name="timerView">Counts down.</param>
public abstract class AbstractTemporaryEffectView(TimerView timerView) : Component
{
    private TemporaryEffectInventory _inventory = null!;

    /// <summary>The boosts that the view is for.</summary>
    public abstract IReadOnlyList<string>? BonusesIds { get; }

    public TemporaryEffectModel? CurrentTemporaryEffectModel { get; private set; }

    [Inject]
    public void ConstructEffects(TemporaryEffectInventory inventory)
    {
        _inventory = inventory;
        Life.Add(inventory.InventoryChanged.Subscribe(_ => UpdateTemporaryEffect()));
        UpdateTemporaryEffect();
    }

    public virtual void UpdateTemporaryEffect()
    {
        if (BonusesIds is not { } ids)
        {
            return;
        }

        CurrentTemporaryEffectModel = Array.Find(_inventory.Models, effect => ids.Contains(effect.Id));
        if (CurrentTemporaryEffectModel is { } effect)
        {
            timerView.Initialize(effect.RemainTime);
        }
        else
        {
            timerView.Dispose();
        }
    }

    /// <summary>A tag with what the boost gives and how long it lasts.</summary>
    protected static Node Tag(string icon, TimerView timer, out Label value) =>
        Kit.Picture("ui/progress_frame").Sized(260, 58).With(new TouchArea(), new Button()).Holding(
            Kit.Icon(icon, 66).Left(-10),
            Kit.Value(TextLook.SmallNumber.In(Palette.Gold)).Sized(72, 54).Left(54).Out(out value),
            Kit.Value(TextLook.SmallNumber).Fill(134, 2, 14, 2).With(timer));
}
