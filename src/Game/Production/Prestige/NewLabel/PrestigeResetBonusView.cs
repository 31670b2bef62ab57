/*
 * Shows a badge with timer and multiplier while one of the boosts listed for a reset is running.
 * BonusesIds names those boosts from the general settings, and UpdateTemporaryEffect shows or
 * hides the node by the current effect. Template gives the badge and the view the same timer and
 * label.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Prestige.NewLabel;

/// <summary>The badge of the boost with which a new label begins.</summary>
public sealed class PrestigeResetBonusView(TimerView timerView, Label bonusValue) : AbstractTemporaryEffectView(timerView)
{
    private GeneralSettings? _general;

    public override IReadOnlyList<string>? BonusesIds => _general?.PrestigeResetBonuses;

    [Inject]
    public void Construct(GeneralSettings general)
    {
        // Stored before the first update, because BonusesIds is null until then.
        _general = general;
        UpdateTemporaryEffect();
    }

    public override void UpdateTemporaryEffect()
    {
        base.UpdateTemporaryEffect();
        Node.SetActive(CurrentTemporaryEffectModel is not null);
        // A bonus value of 0.5 gives 1 / 0.5 = 2 and the text "x2". Only whole numbers appear, and
        // a half goes to the even neighbour: 0.4 gives 2.5, which also reads "x2".
        bonusValue.Text = CurrentTemporaryEffectModel is { } effect
            ? string.Create(CultureInfo.InvariantCulture, $"x{GetBonusMultiplier(effect)}")
            : "";
    }

    /// <summary>Songs that take half the time bring in twice as much.</summary>
    private static double GetBonusMultiplier(TemporaryEffectModel effect) => Math.Round(1 / effect.Bonus.BonusValue);

    [Template(GameLevel.BoostsFolder)]
    private static Node Template()
    {
        var timer = new TimerView();
        return Tag("Abilities/speed", timer, out var value)
            .With(new TextHintButtonCommand(TextHintType.PrestigeResetBonus, nameof(BottomTextHintView)), new PrestigeResetBonusView(timer, value));
    }
}
