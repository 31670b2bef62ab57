/*
 * Spawns one card per achievement in the table and keeps them all in a list. Each time the panel
 * is enabled, it sorts the cards by what the player can do with them, reorders their nodes and
 * lets them pop in.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Progression.Achievements;

/// <summary>All achievements. Whenever the player comes, those that pay stand first and the finished ones last.</summary>
public sealed class AchievementsPanel(Node container) : Component
{
    private readonly List<AchievementView> _cards = [];
    private AchievementService _achievements = null!;

    [Inject]
    public void Construct(GeneralPool pool, AchievementSettingsRegistry table, AchievementService achievements)
    {
        _achievements = achievements;
        foreach (var achievement in table.GetItems())
        {
            var card = pool.Spawn<AchievementView>(container);
            card.Initialize(achievement.Id);
            _cards.Add(card);
        }
    }

    protected override void OnEnabled()
    {
        // Keys are 0 for collectable, 1 for in progress and 2 for complete. OrderBy is stable, so
        // cards with equal keys keep the order of the table.
        var sorted = _cards.OrderBy(card => _achievements.CanCollectCurrentAchievementReward(card.AchievementId) ? 0
            : _achievements.IsAchievementComplete(card.AchievementId) ? 2 : 1).ToList();
        // Moving each card to the end in turn leaves the nodes in sorted order.
        sorted.ForEach(card => card.Node.SetAsLastSibling());
        sorted.Select(card => card.Node).PopIn(delay: 0.2f);
    }
}
