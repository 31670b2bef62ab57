using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Utils;

namespace Korvalith.Game.Progression.Quests;

/// <summary>All quests handed out. Several may be of one kind, so each has an id of its own.</summary>
public sealed class UniqueQuestInventory(Func<QuestSettings, string, QuestModel> factory, QuestDataAdapter adapter)
    : AbstractInventory<QuestModel, QuestSettings, QuestData>(factory, adapter)
{
    public bool ContainsSetting(string? settingId) => ContainsSettings(settingId);

    public QuestSettings? GetSetting(string? settingId) => GetSettings(settingId);

    protected override QuestSettings? SettingsOfModel(string? modelId) =>
        string.IsNullOrEmpty(modelId) ? null : GameExtensions.ParseSetting(modelId, GetCopyOfSettings());
}
