/*
 * Shows a tooltip for one instrument at a given point in the world. The template builds the panel
 * and keeps its texts and grid in the view's fields, and Show fills them on each opening.
 * Milestone markers come from the shared pool, and _markers remembers those in use so that a later
 * Show can return them.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Instruments.Cards;

/// <summary>Names an instrument beside the place where it was asked for, with its milestones.</summary>
[AttributeViewType(ViewType.Hint)]
public sealed class InstrumentInfoPresenter : BaseAnimatedViewWithInput<InstrumentInfoPresenter.Data, FadeViewAnimation>
{
    private readonly List<InstrumentMilestoneView> _markers = [];
    private InstrumentInventory _instruments = null!;
    private GeneralPool _pool = null!;
    private SongSettings _songs = null!;
    private Node _panel = null!;
    private Node _milestones = null!;
    private LocalizationText _name = null!;
    private LocalizationText _level = null!;
    private LocalizationText _tapPower = null!;

    public override ViewLayer ViewLayer => ViewLayer.Window;

    [Inject]
    public void Construct(InstrumentInventory instruments, GeneralPool pool, SongSettings songs) => (_instruments, _pool, _songs) = (instruments, pool, songs);

    public override void Show(Data data)
    {
        base.Show(data);
        // Only the panel moves; the root fills its parent and stays put.
        _panel.WorldPosition = data.Position;
        if (_instruments.GetModelById(data.InstrumentId) is not { } model)
        {
            return;
        }

        _name.Id = model.Settings.Name;
        _level.SetFormat("lvl", model.UpgradeNumber);
        _tapPower.SetFormat("tapPower", model.TapPower.ToAbbreviation(_songs.TargetCurrencyType));
        // Markers of the previous opening go back here, before new ones are spawned; otherwise
        // they would pile up in the grid.
        _pool.DespawnAll(_markers);
        // Several bonuses may share a level, but it gets a single marker: levels 25, 10, 25 and 0
        // give 10 and 25.
        foreach (var level in model.Settings.LevelBonus.Select(bonus => bonus.BonusLevel).Where(level => level > 0).Distinct().Order())
        {
            var marker = _pool.Spawn<InstrumentMilestoneView>(_milestones);
            // Reaching the level exactly counts as passed.
            marker.Initialize(level, model.UpgradeNumber >= level);
            _markers.Add(marker);
        }
    }

    /// <summary>
    /// Relies on the CanvasGroup that the template puts on the same node as the view.
    /// </summary>
    protected override void InitializeAnimation() => Animation = new FadeViewAnimation(Node.Need<CanvasGroup>());

    [Template]
    private static Node Template()
    {
        // Created before its nodes, so that the out arguments below can write straight into its
        // fields.
        var view = new InstrumentInfoPresenter();
        view._milestones = Kit.Grid(5, 140, 64, 10);
        view._panel = Kit.Panel(Surface.Tooltip).Sized(820, 400).Holding(
            Kit.Text(TextLook.Heading).AcrossTop(60, 30, 30).Out(out view._name),
            Kit.Text(TextLook.Number).AcrossTop(50, 94, 30).Out(out view._level),
            Kit.Text(TextLook.Number).AcrossTop(50, 148, 30).Out(out view._tapPower),
            view._milestones.Fill(40, 30, 40, 216));
        return new Node("InstrumentInfo") { Components = { new CanvasGroup() }, Children = { view._panel } }.Fill().With(view);
    }

    /// <param name="InstrumentId">An owned instrument.</param>
    /// <param name="Position">In the world.</param>
    public sealed record Data(string InstrumentId, Vector3 Position);
}
