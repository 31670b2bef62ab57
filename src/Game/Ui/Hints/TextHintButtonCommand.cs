using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Hints;

/// <summary>Explains the control on which it sits.</summary>
/// <param name="textHintType">The subject; views that show changing things set it with <see cref="Initialize"/>.</param>
/// <param name="textViewType">The class name of the hint, which decides on which side it stands.</param>
public sealed class TextHintButtonCommand(TextHintType textHintType = TextHintType.None, string textViewType = nameof(TopTextHintView)) : AbstractButtonCommand
{
    private TextHintType _textHintType = textHintType;
    private string[]? _descriptionData;
    private TextAlign? _alignment;
    private bool? _textTitleWrapping;
    private IViewController _viewController = null!;

    /// <summary>In place of the subject's own title.</summary>
    public string? TitleKey { get; set; }

    /// <summary>In place of the subject's own description.</summary>
    public string? DescriptionKey { get; set; }

    /// <summary>What the hint points at; by default the button.</summary>
    public Node? Target { get; init; }

    public BottomAdaptiveTextHintView.TextHintBubbleAlignment BubbleAlignment { get; init; } = BottomAdaptiveTextHintView.TextHintBubbleAlignment.Center;

    [Inject]
    public void Construct(IViewController viewController) => _viewController = viewController;

    private bool HasSubject => _textHintType != TextHintType.None || !string.IsNullOrEmpty(DescriptionKey);

    /// <summary>Without a subject, as for the rarest things, there is nothing to press.</summary>
    public void Initialize(TextHintType textHintType, string? overrideTitleKey = null, string? overrideDescKey = null)
    {
        _textHintType = textHintType;
        TitleKey = overrideTitleKey;
        DescriptionKey = overrideDescKey;
        _descriptionData = null;
        _alignment = null;
        ChangeInteractability(HasSubject);
    }

    /// <summary>Fills the places of the description.</summary>
    public void AddDescriptionData(params string[]? dataSet) => _descriptionData = dataSet ?? _descriptionData;

    /// <param name="item">The avatar item that the button shows.</param>
    /// <param name="respectPoints">What wearing it is worth on the leaderboard.</param>
    public void InitializeAvatarItem(AvatarItemSettings item, double respectPoints)
    {
        Initialize(item.RarityType switch
        {
            RarityTypes.Common => TextHintType.AvatarItemCommon,
            RarityTypes.Rare => TextHintType.AvatarItemRare,
            RarityTypes.Epic => TextHintType.AvatarItemEpic,
            _ => TextHintType.None,
        }, $"{item.Id}Name");
        _alignment = TextAlign.Center;
        _textTitleWrapping = false;
        _descriptionData = [string.Create(CultureInfo.InvariantCulture, $"<br><sprite name=Respect>{respectPoints:F0}")];
    }

    public override void Activate()
    {
        if (!HasSubject)
        {
            PlatformLog.Warning($"Hint can't be none! Game object: {Node.Name}");
        }
        else if (ViewTypes.Find(textViewType) is { } view)
        {
            _viewController.ShowView(view, new BaseTextHint.Data
            {
                Position = (Target ?? Node).WorldPosition,
                TextHintType = _textHintType,
                OverrideTitleKey = TitleKey,
                OverrideDescriptionKey = DescriptionKey,
                DescriptionData = _descriptionData,
                DescriptionAlignmentOptions = _alignment,
                TitleAlignmentOptions = _alignment,
                TitleWrapping = _textTitleWrapping,
                HintBubbleAlignment = BubbleAlignment,
            });
        }
    }
}
