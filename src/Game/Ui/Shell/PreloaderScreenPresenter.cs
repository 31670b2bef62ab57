/*
 * Covers a loading level with the start picture and a bar fed by the caller's progress stream.
 * Show resets the clock and the bar, then subscribes; each value starts a new glide from wherever
 * the bar stands. Completion leads to Finish, which fills the rest. No code here hides the window.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Ui.Shell;

/// <summary>Covers the loading of a level with a bar that glides however the loading jumps.</summary>
[AttributeViewType(ViewType.Window)]
public sealed class PreloaderScreenPresenter : BaseViewWithInput<PreloaderScreenPresenter.Data>
{
    /// <summary>
    /// Seconds that the last glide takes at least, even if the loading has outlasted MinDuration.
    /// </summary>
    private const float ShortestFill = 0.25f;

    /// <summary>
    /// Holds one subscription at a time: a new Show drops the former loading, which would otherwise
    /// go on moving the bar.
    /// </summary>
    private readonly SerialDisposable _loading = new();
    private Image _progressBar = null!;
    private LocalizationText _loadingText = null!;
    private Tween? _tweenProgress;
    private double _startTime;

    public override ViewLayer ViewLayer => ViewLayer.Global;

    /// <summary>Seconds over which the bar fills at least.</summary>
    public float MinDuration { get; init; } = 0.5f;

    [Inject]
    public void Construct(GameContext gameContext)
    {
        Life.Add(_loading);
        _loadingText.Id = gameContext.GeneratedTooltipKey;
    }

    public override void Show(Data data)
    {
        Show();
        // Start time and fill are set before subscribing, since a stream may give values or
        // complete during Subscribe, and Finish needs the time.
        _startTime = Stage.Clock.Seconds;
        _progressBar.Fill = 0;
        _loading.Disposable = data.Progress.Subscribe(progress => Glide(progress, MinDuration), _ => Finish());
    }

    /// <summary>
    /// With a MinDuration of 0.5, a loading of 0.1 seconds leaves 0.4 for the last glide. After 2
    /// seconds the rest is -1.5, so ShortestFill applies and the bar fills in 0.25.
    /// </summary>
    private void Finish()
    {
        var elapsed = (float)(Stage.Clock.Seconds - _startTime);
        var left = MinDuration - elapsed;
        PlatformLog.Info(string.Create(CultureInfo.InvariantCulture, $"[PreloaderScreenPresenter] loading took {elapsed} sec, hiding in {left}"));
        Glide(1, Math.Max(ShortestFill, left));
    }

    /// <summary>
    /// The running glide is killed first, or two tweens would write the same fill. The new one
    /// reads the current fill as its start, so the bar doesn't jump.
    /// </summary>
    private void Glide(float progress, float seconds)
    {
        _tweenProgress?.Kill();
        _tweenProgress = Tweens.Float(_progressBar, () => _progressBar.Fill, fill => _progressBar.Fill = fill, progress, seconds);
    }

    [Template]
    private static Node Template() => StartPicture.Build(
            Kit.ProgressBar("gold", out var bar).Sized(860, 76).Bottom(320),
            StartPicture.Tip(out var tip))
        .With(new PreloaderScreenPresenter { _progressBar = bar, _loadingText = tip });

    /// <param name="Progress">From 0 to 1, completed when the level has loaded.</param>
    public sealed record Data(Observable<float> Progress);
}
