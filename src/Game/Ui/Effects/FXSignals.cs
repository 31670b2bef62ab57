using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Ui.Effects;

/// <summary>Requests for effects and what is told about them. Places are world positions, sizes are canvas units, times are seconds.</summary>
public static partial class FXSignals
{
    /// <summary>Asks for an effect.</summary>
    public class RunEffectRequest(FXType fxType, FXLayer layer, Vector3? startPosition = null)
    {
        public virtual FXType FxType { get; } = fxType;

        public FXLayer Layer { get; set; } = layer;

        public Vector3? StartPosition { get; set; } = startPosition;

        /// <summary>Holds the effect in place of its layer.</summary>
        public Node? Parent { get; private set; }

        public void AddCustomParent(Node parent) => Parent = parent;
    }

    /// <summary>An icon flies to the counter of its currency.</summary>
    public sealed class IconCurrency(FXLayer layer, Vector3? startPosition, CurrencyType currencyType, Vector2 iconSize, bool needRandomDelay)
        : RunEffectRequest(FXType.FXCollectRewardMove, layer, startPosition)
    {
        public const float MaxDelayBetweenAnimations = 0.8f;

        public CurrencyType CurrencyType { get; } = currencyType;

        public Vector2 CurrencyIconSize { get; } = iconSize;

        public float DelayBetweenAnimations { get; } = needRandomDelay ? Chance.Between(0, MaxDelayBetweenAnimations) : 0;
    }

    /// <summary>An icon flies to a given place.</summary>
    public sealed class IconRewardMove(
        FXLayer layer, Vector3? startPosition, Vector3? endPosition, Sprite? sprite, float duration, Vector2 iconSize, float delay)
        : RunEffectRequest(FXType.FXCollectRewardMove, layer, startPosition)
    {
        public Vector3? EndPosition { get; set; } = endPosition;

        public Sprite? IconSprite { get; set; } = sprite;

        public float Duration { get; set; } = duration;

        public Vector2 IconSize { get; } = iconSize;

        public float Delay { get; } = delay;
    }

    /// <summary>An icon flashes up.</summary>
    public sealed class IconRewardAppear(FXLayer layer, Vector3? startPosition, Sprite? sprite, float duration, Vector2 iconSize)
        : RunEffectRequest(FXType.FXCollectRewardAppear, layer, startPosition)
    {
        public Sprite? IconSprite { get; set; } = sprite;

        public float Duration { get; set; } = duration;

        public Vector2 IconSize { get; } = iconSize;
    }

    /// <summary>A coin rises and fades.</summary>
    public sealed class IconCurrencyMove(FXLayer layer, Vector3? startPosition, float duration)
        : RunEffectRequest(FXType.FXCurrencyPopup, layer, startPosition)
    {
        public float Duration { get; } = duration;
    }

    /// <summary>A text floats up, from a place or from a share of the screen's height.</summary>
    public sealed class Message : RunEffectRequest
    {
        public const float DelayBetweenAnimations = 0.5f;

        public Message(
            FontType fontType, FXLayer layer, Vector3 startPosition, Color textColor, string text, float fontSize, int effectNumber, RotationType rotationType)
            : this(fontType, layer, textColor, text, fontSize, effectNumber, rotationType) => StartPosition = startPosition;

        public Message(
            FontType fontType, FXLayer layer, float heightMult, Color textColor, string text, float fontSize, int effectNumber, RotationType rotationType)
            : this(fontType, layer, textColor, text, fontSize, effectNumber, rotationType) => HeightMult = heightMult;

        private Message(FontType fontType, FXLayer layer, Color textColor, string text, float fontSize, int effectNumber, RotationType rotationType)
            : base(FXType.FXMessage, layer)
        {
            (FontType, TextColor, Text, FontSize, EffectNumber, RotationType) = (fontType, textColor, text, fontSize, effectNumber, rotationType);
        }

        public FontType FontType { get; }

        public RotationType RotationType { get; }

        public Color TextColor { get; }

        public string Text { get; }

        public float FontSize { get; }

        /// <summary>Its place in a burst of messages, which appear one after the other.</summary>
        public int EffectNumber { get; }

        /// <summary>Answers a press: it stays long enough to be read, and makes way for the next answer.</summary>
        public bool IsAnswer { get; init; }

        public float Delay => EffectNumber * DelayBetweenAnimations;

        public float HeightMult { get; }
    }

    /// <summary>Celebrates a new studio, in the full version with its managers.</summary>
    public sealed class StudioPurchased(FXLayer layer, string studioId, bool isFullVersion) : RunEffectRequest(FXType.FXIsNewStudio, layer)
    {
        public string StudioId { get; } = studioId;

        public bool IsFullVersion { get; } = isFullVersion;
    }

    /// <summary>Presents one reward until the player taps.</summary>
    public sealed class SingleReward(FXLayer layer, RewardItem rewardItem) : RunEffectRequest(FXType.FXSingleReward, layer)
    {
        public RewardItem RewardItem { get; } = rewardItem;
    }

    /// <summary>A building flies to its plot.</summary>
    public sealed class BuildingPurchased(FXLayer layer, Vector3? startPosition, Node targetHolder, float duration)
        : RunEffectRequest(FXType.FXFlyingBuilding, layer, startPosition)
    {
        public Node TargetHolder { get; } = targetHolder;

        public float Duration { get; } = duration;
    }

    /// <summary>The disk of the song in the making.</summary>
    public sealed class RollingDisk : RunEffectRequest
    {
        public RollingDisk(FXLayer layer, Node parent, Vector3 startPosition, Vector3 endPosition, Vector3 endRollPosition)
            : base(FXType.FXRollingDisk, layer, startPosition)
        {
            AddCustomParent(parent);
            (EndPosition, EndRollPosition) = (endPosition, endRollPosition);
        }

        public Vector3 EndPosition { get; set; }

        public Vector3 EndRollPosition { get; set; }
    }

    /// <summary>An effect went back to its pool.</summary>
    public sealed class EffectDespawned(FXType fxType)
    {
        public FXType FxType { get; } = fxType;
    }

    /// <summary>The wheel of fortune's button blinks once.</summary>
    public sealed class WheelButtonBlink;

    /// <summary>Switches the glow around the song.</summary>
    public sealed class ChangeHighLightStatus : SignalStructParam<bool>
    {
        public bool IsOn => Param;
    }

    /// <summary>The screen is about to change into or out of a concert.</summary>
    public sealed class ConcertTransition(float fadeDuration)
    {
        public float FadeDuration { get; } = fadeDuration;
    }
}
