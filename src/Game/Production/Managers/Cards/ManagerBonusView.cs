/*
 * Writes the name and the effect of one bonus or ability into a row. Both public initialisers look
 * up the settings by id and pass the category and levels to Initialize, which picks the levels and
 * leaves the wording to ManagerBonusText. The description is refreshed when the income of the
 * latest song changes, but only while the row is visible.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using R3;

namespace Korvalith.Game.Production.Managers.Cards;

/// <summary>A row that tells what one bonus or the ability of a manager does.</summary>
public sealed partial class ManagerBonusView : BasePoolable
{
    private const int FirstUpgradeNumber = 1;

    private LocalizationText _title = null!;
    private LocalizationText _description = null!;
    private ManagerBonusesSettingsRegistry _bonuses = null!;
    private AbilitySettingsRegistry _abilities = null!;
    private ManagerBonusText _text = null!;

    [Inject]
    public void Construct(ManagerBonusesSettingsRegistry bonuses, AbilitySettingsRegistry abilities, ViewConfig viewConfig, SongService songs)
    {
        (_bonuses, _abilities, _text) = (bonuses, abilities, new ManagerBonusText(viewConfig, songs));

        // Some bonuses pay a share of the latest song.
        Life.Add(songs.LastSongIncomeProperty.Where(_ => Node.ActiveInHierarchy).Subscribe(_ => _description.Refresh()));
    }

    /// <param name="bonusId">Names the texts.</param>
    /// <param name="manager">None for a card that isn't owned, which shows the first level.</param>
    public void InitializeAsBonus(string bonusId, ManagerModel? manager)
    {
        // With an id that is not in the registry the row keeps the texts it had.
        if (_bonuses.GetById(bonusId) is { } bonus)
        {
            Initialize(bonusId, bonus.UpgradeCategory, bonus.Bonuses, manager);
        }
    }

    /// <inheritdoc cref="InitializeAsBonus"/>
    public void InitializeAsAbility(string abilityId, ManagerModel? manager)
    {
        if (_abilities.GetById(abilityId) is { } ability)
        {
            Initialize(abilityId, ability.UpgradeCategory, ability.Bonuses, manager);
        }
    }

    private void Initialize(string id, UpgradeCategories category, BonusSettings[] levels, ManagerModel? manager)
    {
        // The upgrade number picks the level. Without a manager it is 1.
        var level = manager?.UpgradeNumber ?? FirstUpgradeNumber;
        var current = At(level);
        // A manager at upgrade number 3 who can upgrade gets levels 3 and 4, so the text tells
        // both values. With an empty dictionary GetDescription finds no better value and writes
        // the current one alone.
        var next = manager is { CanUpgrade: true } ? At(level + 1) : [];
        _title.Id = $"{id}Name";
        // The levels are fixed here, while the song income is read inside GetDescription each time
        // the function runs. That is why a refresh is enough to bring a share of the latest song
        // up to date.
        _description.SetCustom(texts => _text.GetDescription(current, next, texts.GetText($"{id}Description")));

        // Both dictionaries use the same category as their key, which is how GetDescription
        // matches the next value with the current one.
        Dictionary<UpgradeCategories, BonusSettings> At(int number) => new() { [category] = GameDataHelper.CalculateManagerBonus(levels, number) };
    }
}
