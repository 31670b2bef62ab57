/*
 * Shows one day's gift as taken, due or still to come. Template builds the nodes, Construct takes
 * the services, and Initialize then sets the whole look from the day and the due day. Nothing
 * updates by itself, so a new due day needs another call to Initialize.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.WelcomeBack;

/// <summary>One of the gifts in a row of days.</summary>
public sealed class DaysGiftView : BasePoolable
{
    private ViewConfig _viewConfig = null!;
    private SpriteResourcesService _sprites = null!;
    private Image _mark = null!;
    private Image _chest = null!;
    private Label _number = null!;
    private Node _glow = null!;

    [Inject]
    public void Construct(ViewConfig viewConfig, SpriteResourcesService sprites) => (_viewConfig, _sprites) = (viewConfig, sprites);

    /// <param name="day">Counted from 0.</param>
    /// <param name="current">The day of the gift that is due.</param>
    /// <param name="isLast">Whether the row ends here.</param>
    /// <param name="chestId">The gift.</param>
    public void Initialize(int day, int current, bool isLast, string chestId)
    {
        // With current at 2, days 0 and 1 are taken, day 2 is due and day 3 is still to come.
        var isTaken = day < current;
        // Shown from 1, so day 2 reads 3; a taken day has its mark alone.
        _number.Text = isTaken ? "" : (day + 1).ToString(CultureInfo.InvariantCulture);
        _chest.Sprite = _sprites.GetRewardSprite(RewardTypes.Lootbox, chestId);
        // Sets the alpha in both cases, because a reused view may still be faded from a day that
        // was taken.
        _chest.Color = _chest.Color.WithAlpha(isTaken ? 0.35f : 1);
        // The end of the row has marks of its own. The gift that is due gets the same empty mark
        // as those after it and stands out by its glow.
        _mark.Sprite = (isLast, isTaken) switch
        {
            (true, true) => _viewConfig.GiftDays_LastPassed,
            (true, false) => _viewConfig.ConcertLevel_LastEmpty,
            (false, true) => _viewConfig.GiftDays_Passed,
            (false, false) => _viewConfig.ConcertLevel_Empty,
        };
        _glow.SetActive(day == current);
    }

    [Template]
    private static Node Template()
    {
        // Made first, so that the out arguments below can fill its fields while the tree is built.
        var view = new DaysGiftView();
        return new Node("Day") { Components = { view } }.Sized(210, 220).Holding(
            Kit.Picture("ui/glow", Palette.Gold).Fill(-50).With(new PulsingView()).Out(out view._glow),
            Kit.Icon(size: 150).Top().Out(out view._chest),
            Kit.Icon(size: 86).Bottom().Out(out view._mark).Holding(Kit.Value(TextLook.SmallNumber).Fill(8, 8, 8, 6).Out(out view._number)));
    }
}
