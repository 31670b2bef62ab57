using System.Globalization;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Game.Ui.Bars;

/// <summary>Follows the way from one level of a bonus to the next.</summary>
public sealed class BonusProgressView(Label upgradeLabel, ProgressView progressView) : Component
{
    private IDisposable? _updates;

    public void Init(Observable<BonusProgress> stream, BonusProgress initial)
    {
        Unbind();
        _updates = stream.Subscribe(UpdateView);
        UpdateView(initial);
    }

    public void UpdateView(BonusProgress progress)
    {
        progressView.UpdatePercent(progress.Progress);
        upgradeLabel.Text = progress.CurrentLevel.ToString(CultureInfo.InvariantCulture);
    }

    public void Unbind() => _updates?.Dispose();

    protected override void OnDestroyed() => Unbind();

    /// <param name="Progress">The share of the way from the previous level to the next.</param>
    public readonly record struct BonusProgress(int PreviousLevel, int NextLevel, int CurrentLevel, float Progress);
}
