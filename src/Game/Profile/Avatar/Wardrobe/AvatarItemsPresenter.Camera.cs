/*
 * Takes a picture of the mirror, uploads it and plays a shutter effect over the wardrobe.
 * TakePicture puts the shot into _capturedImage and starts the upload, then two timelines run side
 * by side: PlayShutter animates the flash and the picture flying off, while _developing calls
 * ResetCamera after two seconds. The capture button stays off until the upload answers or
 * ResetCamera runs, whichever comes first.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Backend;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Ui.Effects;

namespace Korvalith.Game.Profile.Avatar.Wardrobe;

/// <content>The camera: takes a portrait for the leaderboard.</content>
public sealed partial class AvatarItemsPresenter
{
    private const float SecondsToDevelop = 2;
    private const float MessageSize = 48;

    private static readonly Vector3 _outOfSight = new(-1000, -800, 0);

    private INetworkDataService _backend = null!;
    private LocalizationService _texts = null!;
    private Tween? _shutter;
    private Tween? _developing;

    private Button _capture = null!;
    private Node _captureRegion = null!;
    private Image _capturedImage = null!;
    private Image _whiteImage = null!;
    private Node _captureRegionFrame = null!;
    private Node _namePanel = null!;

    private void TakePicture()
    {
        _hint.Hide();
        _capture.Interactable = false;
        // The name panel hangs inside the captured region, so it is hidden for the shot and
        // brought back right after.
        _namePanel.SetActive(false);
        _capturedImage.Sprite = _captureRegion.TakeScreenShot();
        _namePanel.SetActive(true);
        // Without a camera nothing is sent, and only ResetCamera frees the button again.
        if (Stage.Screen.Camera is { } camera)
        {
            _backend.UploadImage((isSent, _) => OnUploaded(isSent), camera.Encode());
        }

        // If the upload answers early, a second picture can be taken while the first delay still
        // runs; left alive, that delay would hide the new picture too soon.
        _developing?.Kill();
        _developing = Tweens.Delayed(SecondsToDevelop, ResetCamera);
        PlayShutter();
    }

    private void OnUploaded(bool isSent)
    {
        // Freed after a failed upload too, so the player can try again; the message needs success
        // and a wardrobe that is still open.
        _capture.Interactable = true;
        if (isSent && _isOpen)
        {
            SignalBus.RunEffectMessage(
                FontType.BlueShadowGlow, FXLayer.PopUp, _captureRegion.WorldPosition, _texts.GetText("pictureSent"), Color.White, MessageSize, isAnswer: true);
        }
    }

    private void PlayShutter()
    {
        var picture = _capturedImage.Node;
        SignalBus.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_CAMERA_SHUTTER));
        ShowCameraParts(true);
        _whiteImage.Color = _whiteImage.Color.WithAlpha(1);
        // The last run left the picture far away, small and transparent, so all of this is set
        // back before it flies again.
        _capturedImage.Color = _capturedImage.Color.WithAlpha(1);
        (picture.LocalPosition, picture.LocalScale) = (Vector3.Zero, Vector3.One);
        _shutter?.Kill();
        // The flash fades for 0.5 s, then comes a pause of 0.1 s, then the picture flies for 2 s
        // and fades within the first of them. It is transparent at 1.6 s, so ResetCamera hides it
        // unnoticed at 2 s, though the sequence lasts 2.6 s.
        _shutter = Tweens.Sequence()
            .Append(_whiteImage.FadeTo(0, 0.5f))
            .Call(() =>
            {
                _captureRegionFrame.SetActive(false);
                _whiteImage.Node.SetActive(false);
            })
            .Wait(0.1f)
            .Append(picture.MoveLocalTo(_outOfSight, SecondsToDevelop))
            .Join(picture.ScaleTo(0.1f, SecondsToDevelop))
            .Join(_capturedImage.FadeTo(0, 1));
    }

    private void ResetCamera()
    {
        _capture.Interactable = true;
        ShowCameraParts(false);
        _whiteImage.Color = _whiteImage.Color.WithAlpha(0);
    }

    private void ShowCameraParts(bool areShown)
    {
        _captureRegionFrame.SetActive(areShown);
        _capturedImage.Node.SetActive(areShown);
        _whiteImage.Node.SetActive(areShown);
    }
}
