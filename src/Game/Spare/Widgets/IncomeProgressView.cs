/*
 * Switches between a group for income that is still growing and one for income ready to collect.
 * Init subscribes to the harvest, whose events run UpdateView; that moves the bar and sets
 * _canCollect, and a change there runs Collect, which swaps the groups and their tweens. Init
 * starts with Unbind, so the same view can be bound again to another harvest.
 */
using System.Numerics;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Ui.Money;
using R3;

namespace Korvalith.Game.Ui.Bars;

/// <summary>A harvest that ripens. Once ripe it asks to be collected, and it hops when that is done.</summary>
public sealed class IncomeProgressView(MoneyTagView incomeTag, MoneyTagView collectTag, ProgressView progress, Node collectGroup, Node incomeGroup) : Component
{
    /// <summary>
    /// A little under 1, so a share that float rounding leaves short still counts: 0.99995 is ripe,
    /// 0.9998 is not.
    /// </summary>
    private const float Ripe = 0.9999f;

    private readonly ReactiveProperty<bool> _canCollect = new();
    private CompositeDisposable _streams = [];
    private GameProperty? _harvest;
    private Tween? _collectPulse;
    private Tween? _incomePulse;
    private Tween? _hop;
    private float _lastProgress;

    public void Init(CurrencyType currency, GameProperty harvestProgress, ReadOnlyReactiveProperty<Currency> income)
    {
        Unbind();
        _harvest = harvestProgress;
        // The tweens are made on the first Init only and kept paused, so later calls restart them
        // instead of stacking new ones on the same node.
        _collectPulse ??= collectGroup.PunchScale(new Vector3(0.05f, 0.05f, 0), 1, vibrato: 3, elasticity: 0.5f).SetLoops(-1, LoopKind.Yoyo).Keep().Pause();
        _incomePulse ??= incomeGroup.PunchScale(new Vector3(-0.1f, -0.1f, 0), 0.35f, vibrato: 3, elasticity: 0.5f).SetEase(Ease.InOutSine).Keep().Pause();
        _hop ??= incomeGroup.PunchPosition(new Vector3(0, 4, 0), 0.6f, vibrato: 7, elasticity: 0.75f).SetEase(Ease.InOutSine).Keep().Pause();
        var price = income.Select(amount => new PricePair(currency, amount)).ToReadOnlyReactiveProperty(new PricePair(currency, income.CurrentValue));
        incomeTag.SubscribeToPrice(price);
        collectTag.SubscribeToPrice(price);
        // Subscribing to _canCollect runs Collect at once with the current value, so exactly one
        // group is active from the start.
        _streams = [price, Observable.Create<float>(harvestProgress.Subscribe).Subscribe(_ => UpdateView()), _canCollect.Subscribe(Collect)];
        progress.Init(harvestProgress.Percent);
        UpdateView();
    }

    public void UpdateView()
    {
        var percent = _harvest?.Percent ?? 0;
        progress.UpdateProgress(percent);
        // The property reports only changes: going from 0.5 to 1 runs Collect once, and further
        // updates at 1 leave the pulse undisturbed.
        _canCollect.Value = percent >= Ripe;
        if (percent < _lastProgress)
        {
            _hop?.Restart();
        }

        _lastProgress = percent;
    }

    public void Collect(bool canCollect)
    {
        _lastProgress = 0;
        collectGroup.SetActive(canCollect);
        incomeGroup.SetActive(!canCollect);
        if (canCollect)
        {
            _collectPulse?.Restart();
        }
        else
        {
            _collectPulse?.Pause();
            _incomePulse?.Restart();
        }
    }

    public void Unbind()
    {
        incomeTag.Unsubscribe();
        collectTag.Unsubscribe();
        _streams.Dispose();
    }

    protected override void OnDestroyed()
    {
        Unbind();
        foreach (var tween in (Tween?[])[_collectPulse, _incomePulse, _hop])
        {
            tween?.Kill();
        }
    }
}
