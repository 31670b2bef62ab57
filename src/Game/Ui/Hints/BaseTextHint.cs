/*
 * Fills a bubble with a title and a description from a Data record, places it at a point in the
 * world and then keeps it on the screen. Keys and layout that the record leaves out get defaults.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Game.Core.Localization;

namespace Korvalith.Game.Ui.Hints;

/// <summary>A title and a description, by default the ones that belong to the subject.</summary>
public abstract class BaseTextHint : BaseHintViewWithInput<BaseTextHint.Data>
{
    public LocalizationText Title { get; init; } = null!;

    public LocalizationText Description { get; init; } = null!;

    public override void Show(Data data)
    {
        Node.WorldPosition = data.Position;
        Title.Id = KeyOf(data.OverrideTitleKey, data.TextHintType, "Name");
        Description.SetFormat(KeyOf(data.OverrideDescriptionKey, data.TextHintType, "Description"), data.DescriptionData ?? [""]);
        // Set at every Show, even when null, so that nothing remains from the hint shown before.
        Title.SetTextAlignment(data.TitleAlignmentOptions ?? TextAlign.Left);
        Title.SetWrapping(data.TitleWrapping ?? true);
        Description.SetTextAlignment(data.DescriptionAlignmentOptions ?? TextAlign.Left);
        Show();
        // Comes after the texts and the node's position are set, since it fits the bubble as it
        // now stands.
        KeepOnScreen();
    }

    /// <summary>
    /// An empty key counts as none. The default joins the subject's enum name and the part, so a
    /// subject X gives "XName" and "XDescription".
    /// </summary>
    private static string KeyOf(string? chosen, TextHintType subject, string part) => string.IsNullOrEmpty(chosen) ? $"{subject}{part}" : chosen;

    public sealed record Data
    {
        public TextHintType TextHintType { get; init; }

        /// <summary>In the world.</summary>
        public Vector3 Position { get; init; }

        public string? OverrideTitleKey { get; init; }

        public string? OverrideDescriptionKey { get; init; }

        public object[]? DescriptionData { get; init; }

        public TextAlign? DescriptionAlignmentOptions { get; init; }

        public TextAlign? TitleAlignmentOptions { get; init; }

        public bool? TitleWrapping { get; init; }

        /// <summary>For hints that can hang to either side.</summary>
        public BottomAdaptiveTextHintView.TextHintBubbleAlignment? HintBubbleAlignment { get; init; }
    }
}
