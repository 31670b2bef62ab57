using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Ui.Effects;

public static partial class FXBuilder
{
    private const float MessageSize = 60;
    private const float TapSize = 50;
    private const float CriticalTapSize = 70;
    private const float HeightOnScreen = 0.75f;
    private const float HeightElsewhere = 0.5f;

    /// <param name="signalBus">Carries the request.</param>
    /// <param name="fontType">The lettering.</param>
    /// <param name="screen">The layer.</param>
    /// <param name="position">Without one the text rises in the middle of the screen.</param>
    /// <param name="text">May hold markup.</param>
    /// <param name="color">Of the letters.</param>
    /// <param name="fontSize">In canvas units.</param>
    /// <param name="effectNumber">Its place in a burst of texts, which appear one after the other.</param>
    /// <param name="parent">Holds the text in place of its layer.</param>
    /// <param name="rotationType">How it leans.</param>
    /// <param name="isAnswer">Whether it answers a press: it stays long enough to be read, or until the next answer.</param>
    public static void RunEffectMessage(
        this SignalBus signalBus,
        FontType fontType,
        FXLayer screen,
        Vector3? position,
        string text,
        Color color,
        float fontSize,
        int effectNumber = 0,
        Node? parent = null,
        RotationType rotationType = RotationType.None,
        bool isAnswer = false)
    {
        var height = screen == FXLayer.Screen ? HeightOnScreen : HeightElsewhere;
        var message = position is { } place
            ? new FXSignals.Message(fontType, screen, place, color, text, fontSize, effectNumber, rotationType) { IsAnswer = isAnswer }
            : new FXSignals.Message(fontType, screen, height, color, text, fontSize, effectNumber, rotationType) { IsAnswer = isAnswer };
        signalBus.Fire(message, parent);
    }

    /// <summary>Says why a press did nothing, or what came of it. Only the latest answer is seen.</summary>
    public static void RunEffectAnswer(this SignalBus signalBus, string text, Vector3 position, FXLayer screen = FXLayer.Screen) =>
        signalBus.RunEffectMessage(FontType.BlueShadowGlow, screen, position, text, Color.White, MessageSize, isAnswer: true);

    /// <summary>One of several bonuses that came at once; they lean to either side in turn.</summary>
    public static void RunEffectInstrumentBonusUnlocked(this SignalBus signalBus, ViewConfig.DisplayBonusData displayBonusData, string text, int number) =>
        signalBus.RunEffectMessage(
            FontType.WhiteBlackOutlineGlow, FXLayer.Screen, null, text, displayBonusData.Color, MessageSize, number,
            rotationType: number % 2 == 0 ? RotationType.Negative : RotationType.Positive);

    public static void RunEffectInstrumentPurchased(this SignalBus signalBus, ViewConfig.DisplayBonusData displayBonusData, string text) =>
        signalBus.RunEffectMessage(FontType.WhiteBlackOutlineGlow, FXLayer.Screen, null, text, displayBonusData.Color, MessageSize);

    public static void RunEffectStudioBonusUnlocked(this SignalBus signalBus, string text) =>
        signalBus.RunEffectMessage(FontType.BlueShadowGlow, FXLayer.Screen, null, text, Color.White, MessageSize, isAnswer: true);

    /// <summary>What a tap earned, where the finger is.</summary>
    public static void RunEffectTap(this SignalBus signalBus, Color color, string text, bool critical)
    {
        var position = GetMousePosition();
        signalBus.RunEffectMessage(FontType.WhiteBlackOutlineGlow, FXLayer.Screen, position, text, color, critical ? CriticalTapSize : TapSize);
        signalBus.RunEffect(FXType.FXConcertTap, FXLayer.Screen, position);
    }

    public static void RunEffectPromoText(this SignalBus signalBus, Vector3? position, string text) =>
        signalBus.RunEffectMessage(FontType.WhiteOutline, FXLayer.PopUp, position, text, Color.White, MessageSize, isAnswer: true);

    public static void RunEffectCurrencyAmount(
        this SignalBus signalBus,
        string text,
        ViewConfig.CurrencyInfo currencyInfo,
        Vector3? startPosition,
        int effectNumber,
        FXLayer fxLayer,
        float fontSize) =>
        signalBus.RunEffectMessage(FontType.WhiteBlackOutlineGlow, fxLayer, startPosition, text, currencyInfo.Color, fontSize, effectNumber);
}
