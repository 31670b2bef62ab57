using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Game.Ui.Effects;

namespace Korvalith.Game.Ui.Presentation;

public sealed partial class ViewConfig
{
    public enum QuestNotificationType
    {
        NewAvailable = 0,
        Completed = 1,
    }

    /// <param name="Currency">Whose looks these are.</param>
    /// <param name="CurrencyIcon">The coin, note or crown.</param>
    /// <param name="Background">What an item of this currency stands on in a list.</param>
    /// <param name="Color">Amounts in texts.</param>
    /// <param name="SpriteTag">Draws the icon inside a rich text.</param>
    /// <param name="CaseImage">A pile of it, for rewards and the shop.</param>
    public sealed record CurrencyInfo(
        CurrencyType Currency, Sprite? CurrencyIcon, Sprite? Background, Color Color, string SpriteTag, Sprite? CaseImage);

    public sealed record RarityIcon(RarityTypes Rarity, Sprite? Icon);

    public sealed record InstrumentBonusTierInfo(int Tier, Sprite? StarIcon, Color StarColor);

    /// <param name="Level">From this instrument level on.</param>
    /// <param name="BackIcon">The instrument's card.</param>
    public sealed record InstrumentTierInfo(int Level, Sprite? BackIcon);

    public sealed record SlotMachineItemView(string Id, Sprite? Icon);

    public sealed record AvatarDefaultImage(AvatarType AvatarType, Sprite? Sprite);

    public sealed record AbilityFxDependency(FXType FxType, UpgradeCategories UpgradeCategory, BonusTypes BonusType);

    /// <param name="MaterialNormal">The look at rest.</param>
    /// <param name="MaterialDisabled">The look while clicks don't count.</param>
    /// <param name="MaterialPressed">The look under the finger, and of a chosen tab.</param>
    /// <param name="MaterialBlink">A flash of light.</param>
    /// <param name="ScalePressed">How far a pop leaves the size at rest.</param>
    /// <param name="TimePressed">Seconds of the pop on the press.</param>
    /// <param name="TimeUnpressed">Seconds of the pop on the release.</param>
    public sealed record CustomButtonSettings(
        Look MaterialNormal, Look MaterialDisabled, Look MaterialPressed, Look MaterialBlink, float ScalePressed, float TimePressed, float TimeUnpressed);

    public sealed record BulbIcon(Sprite? BulbOff, Sprite? BulbOn);

    /// <summary>The texts that thank for a purchase.</summary>
    public sealed record AfterPurchaseElement(CurrencyType CurrencyType, SourceType SourceType, string DescriptionName, string TitleName);

    public sealed record EffectValueIcon(string Id, Sprite? Sprite);

    /// <summary>How one kind of bonus is written, coloured and drawn.</summary>
    public sealed class DisplayBonusData : Data.Formulas.DisplayBonusData
    {
        public UpgradeCategories UpgradeCategory { get; init; }

        /// <summary>The format of the text that flies up when the bonus is won.</summary>
        public string FlyingTextKey { get; init; } = "";

        public Color Color { get; init; } = Color.White;

        public Sprite? Icon { get; init; }
    }

    public sealed record QuestNotificationData(QuestNotificationType NotificationType, Sprite? Icon, string TextKey);

    public sealed record StoryComicsData(string StoryId, ComicsPageData[] ComicsPages);

    public sealed record ComicsPageData(Sprite? PageImage, string PageTextKey);
}
