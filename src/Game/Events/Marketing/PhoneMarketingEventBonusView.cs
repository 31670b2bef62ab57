/*
 * Keeps a badge visible while a boost from the phone is running, with its percent and timer.
 * UpdateTemporaryEffect brings the badge in line with the current effect and closes the hint when
 * there is none. A tap looks up the current level on the phone's ladder of boosts and opens the
 * hint with this bonus and the next.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Events.Marketing;

/// <summary>The badge of the boost that the phone gave. A tap tells what the next call may bring.</summary>
public sealed class PhoneMarketingEventBonusView(TimerView timerView) : AbstractTemporaryEffectView(timerView)
{
    /// <summary>
    /// Null until Construct has run. BonusesIds and UpdateTemporaryEffect allow for that, so an
    /// early refresh does no more than the base class's part.
    /// </summary>
    private PhoneMarketingEventService? _phone;
    private TemporaryEffectInventory _effects = null!;
    private NoAdsService _noAds = null!;
    private IViewController _views = null!;
    private ViewConfig _viewConfig = null!;
    private Label _data = null!;

    public override IReadOnlyList<string>? BonusesIds => _phone?.BonusLadder;

    [Inject]
    public void Construct(PhoneMarketingEventService phone, TemporaryEffectInventory effects, NoAdsService noAds, IViewController views, ViewConfig viewConfig)
    {
        (_phone, _effects, _noAds, _views, _viewConfig) = (phone, effects, noAds, views, viewConfig);
        Node.Need<Button>().Click.Add(ShowHint);
        // Catches up on any refresh that came before the services were there.
        UpdateTemporaryEffect();
    }

    public override void UpdateTemporaryEffect()
    {
        base.UpdateTemporaryEffect();
        if (_phone is null)
        {
            return;
        }

        Node.SetActive(CurrentTemporaryEffectModel is not null);
        _data.Text = CurrentTemporaryEffectModel is { } effect
            ? string.Create(CultureInfo.InvariantCulture, $"{effect.Bonus.GetBonusPercent(_viewConfig.DisplayBonusDatas)}%")
            : "";
        if (CurrentTemporaryEffectModel is null)
        {
            // A hint left open would go on describing a boost that has run out.
            _views.HideView<MarketingEventHintWindow>();
        }
    }

    private void ShowHint()
    {
        // A negative level means that the boost has no place on the ladder, so the tap is ignored.
        if (CurrentTemporaryEffectModel is { } effect && _phone!.GetCurrentAdsEventLevel() is >= 0 and var level)
        {
            // Without ads there are no levels to climb.
            var next = _noAds.HasNoAdsStatus.CurrentValue ? null : _phone.BonusLadder.ElementAtOrDefault(level + 1);
            // With three boosts, level 1 offers the one at index 2, while level 2 asks for index
            // 3, gets null, and the hint leaves out its second line.
            _views.ShowView<MarketingEventHintWindow, MarketingEventHintWindow.Data>(new(effect.Bonus, next is null ? null : _effects.GetSettings(next)?.Bonus, Node.WorldPosition));
        }
    }

    [Template(GameLevel.BoostsFolder)]
    private static Node Template()
    {
        var timer = new TimerView();
        var view = new PhoneMarketingEventBonusView(timer);
        return Tag($"MarketingEvents/{PhoneMarketingEventService.NoAdEvents}", timer, out view._data).With(view);
    }
}
