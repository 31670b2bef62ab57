/*
 * Celebrates a reset with the amount earned, turning rays and confetti. Template creates the view
 * and fills its fields, and InitializeAnimation joins the panel and the particles into one
 * animation. Show sets the texts from the data and from NextBuilding before the base class shows
 * the window, and the button hides it again.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Prestige.NewLabel;

/// <summary>Celebrates the new label.</summary>
[AttributeViewType(ViewType.Window)]
public sealed class PrestigeDoneWindowPresenter : BaseAnimatedViewWithInput<PrestigeDoneWindowPresenter.Data, ParticleViewAnimation>
{
    private const string PrestigeResetKey = "prestigeEarn";

    private Node _panel = null!;
    private Particles _particles = null!;
    private NextBuilding _next = null!;
    private LocalizationText _go = null!;
    private LocalizationText _description = null!;

    public override ViewLayer ViewLayer => ViewLayer.PopUp;

    [Inject]
    public void Construct(NextBuilding next) => _next = next;

    /// <summary>
    /// CanBuildAfterReset adds the points set aside to those owned, so its answer already counts
    /// what is about to be paid: 100 owned and 50 set aside reach a price of 150, and the button
    /// reads "newLabelGo".
    /// </summary>
    public override void Show(Data data)
    {
        // The points are paid out a moment later.
        _go.Id = _next.CanBuildAfterReset ? "newLabelGo" : "newLabelPlay";
        _description.SetFormat(PrestigeResetKey, data.EarnedPrestige.ToAbbreviation(CurrencyType.Prestige));
        base.Show(data);
    }

    /// <summary>
    /// Needs the panel and the particles that Template sets, so it has to run after the tree is
    /// built.
    /// </summary>
    protected override void InitializeAnimation() => Animation = new ParticleViewAnimation(_panel, _particles);

    [Template]
    private static Node Template()
    {
        // The confetti does not start by itself; the same instance goes into the tree and to the
        // animation.
        var view = new PrestigeDoneWindowPresenter { _particles = new Particles(ParticleLooks.FallingConfetti) { PlaysOnAwake = false } };
        return new Node("Done") { Components = { view } }.Fill().Holding(
            Kit.Shade(0.85f),
            new Node("Panel").Fill().Out(out view._panel).Holding(
                Kit.Picture("ui/rays", Palette.Gold.WithAlpha(0.5f)).Sized(1700, 1700).Center(0, 260).With(new TurningView()),
                new Node("News").FitAll().Holding(
                    Kit.Text(TextLook.Title.Sized(88).In(Palette.Gold), "newLabelDone").AcrossTop(130, 420, 40),
                    Kit.Icon(CurrencyType.Prestige, 560).Center(0, 260),
                    Kit.Panel(Surface.Cream).Sized(900, 260).Center(0, -240).Holding(
                        Kit.Text(TextLook.Name.Sized(50), wrap: true).Fill(50, 40, 50, 36).Out(out view._description)),
                    Kit.Button(ButtonLook.Gold, Kit.Text(TextLook.Button).Fill(28, 26, 28, 14).Out(out view._go)).Sized(560, 160).Center(0, -500)
                        .With(new HideViewButtonCommand()))),
            new Node("Confetti") { Components = { view._particles } }.Sized(0, 0).Top(-60));
    }

    /// <summary>
    /// Carries the amount along, so the text does not depend on the points the service holds when
    /// the window opens.
    /// </summary>
    public sealed record Data(Currency EarnedPrestige);
}
