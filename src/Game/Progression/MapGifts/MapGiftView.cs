/*
 * Shows one parcel in the street and opens its popup on a click. Bind gives the view its id and
 * hides it; SetAvailable then switches it on, with a fall followed by a looping beat, or off. One
 * tween field holds whichever motion is current, so it can be stopped before another begins.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.MapGifts;

/// <summary>A parcel that waits in the street.</summary>
public sealed class MapGiftView : BasePoolable
{
    private const float Swollen = 1.1f;
    private const float BeatTime = 0.3f;
    private const float Pause = 1;
    private const float FallTime = 0.5f;
    private const float FallHeight = 160;

    private readonly Node _parcel;
    private Tween? _beating;
    private string _id = "";

    private MapGiftView(Node parcel) => _parcel = parcel;

    /// <summary>
    /// The handler reads the id at the click, so Bind may come after this or be repeated.
    /// </summary>
    [Inject]
    public void Construct(IViewController views) =>
        _parcel.Need<Button>().Click.Add(() => views.ShowView<MapGiftViewPopup, MapGiftViewPopup.Data>(new(_id)));

    public void Bind(string id)
    {
        _id = id;
        // Starting hidden makes the first SetAvailable(true) count as a change and play the fall.
        _parcel.SetActive(false);
    }

    /// <summary>It drops from the sky and then beats.</summary>
    public void SetAvailable(bool isAvailable)
    {
        if (isAvailable == _parcel.ActiveSelf)
        {
            return;
        }

        _beating?.Kill();
        _parcel.SetActive(isAvailable);
        if (isAvailable)
        {
            // The beat may have been stopped while the parcel was swollen, so the scale is put
            // back before the fall.
            _parcel.LocalScale = Vector3.One;
            _parcel.AnchoredPosition = new Vector2(0, FallHeight);
            _beating = Tweens.Sequence().Append(_parcel.MoveAnchoredTo(Vector2.Zero, FallTime).SetEase(Ease.OutBounce)).Call(Beat);
        }
    }

    protected override void OnDestroyed() => _beating?.Kill();

    /// <summary>
    /// Replaces the finished fall in the field. One round lasts 0.3 + 0.3 + 1 = 1.6 seconds.
    /// </summary>
    private void Beat() => _beating = Tweens.Sequence()
        .Append(_parcel.ScaleTo(Swollen, BeatTime).SetEase(Ease.InOutBack))
        .Append(_parcel.ScaleTo(1, BeatTime).SetEase(Ease.Linear))
        .Wait(Pause)
        .SetLoops(-1);

    [Template]
    private static Node Template()
    {
        // The button sits on the inner node, the one that moves, while the outer node keeps its
        // place in the street.
        var parcel = new Node("Parcel") { Components = { new TouchArea(), new Button() } }.Sized(150, 150).Center().Holding(
            Kit.Picture("ui/rays", Palette.Gold).Named("Shine").Fill(-60).With(new TurningView(120)),
            Kit.Icon("ui/gift", 140).Center());
        return new Node("Gift").Sized(150, 150).Center().Holding(parcel).With(new MapGiftView(parcel));
    }
}
