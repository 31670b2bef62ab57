/*
 * Shows a bubble at a given place with the percent of the current boost and, if there is one, of
 * the next. Show takes the data, sets the text and position, opens the bubble and then keeps it on
 * the screen.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Events.Marketing;

/// <summary>Tells what the phone's boost does, and what the next one would.</summary>
public sealed class MarketingEventHintWindow : BaseHintViewWithInput<MarketingEventHintWindow.Data>
{
    private const string PhoneBonusHintDescriptionKey = "phoneBonusDescription";
    private const string PhoneNextBonusHintDescriptionKey = "phoneNextBonusDescription";

    private ViewConfig _viewConfig = null!;
    private LocalizationText _descriptionText = null!;

    [Inject]
    public void Construct(ViewConfig viewConfig) => _viewConfig = viewConfig;

    public override void Show(Data data)
    {
        Node.WorldPosition = data.Position;
        _descriptionText.SetCustom(texts =>
        {
            var current = Write(texts, PhoneBonusHintDescriptionKey, data.CurrentBonus);
            // Without a next bonus the text is a single line; otherwise the second line uses its
            // own key.
            return data.NextBonus is null ? current : $"{current}\n{Write(texts, PhoneNextBonusHintDescriptionKey, data.NextBonus)}";
        });
        Show();
        KeepOnScreen();
    }

    /// <summary>
    /// The localized text is a format string whose first argument is the percent, so a translation
    /// has to keep its placeholder for the number to appear.
    /// </summary>
    private string Write(LocalizationService texts, string key, BonusSettings bonus) =>
        string.Format(null, texts.GetText(key), bonus.GetBonusPercent(_viewConfig.DisplayBonusDatas));

    [Template]
    private static Node Template() => HintLayout.Bubble(HintSide.Below, 620, out var bubble, out _, Kit.Paragraph(TextLook.BodyOnDark.Left).Out(out LocalizationText text))
        .With(new MarketingEventHintWindow { Bubble = bubble, _descriptionText = text });

    /// <summary>
    /// NextBonus is null when there is no higher boost to promise.
    /// </summary>
    public sealed record Data(BonusSettings CurrentBonus, BonusSettings? NextBonus, Vector3 Position);
}
