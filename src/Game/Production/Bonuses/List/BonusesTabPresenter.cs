/*
 * Builds the list anew on each Initialize: the old rows go back to the pool, and each bonus gets a
 * row in the order given. The level passed in decides between the two looks of BonusView.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Production.Bonuses.List;

/// <summary>Lists bonuses with those that a level has yet to unlock.</summary>
public sealed class BonusesTabPresenter(Node bonusesHolder) : Component
{
    private readonly List<BonusView> _rows = [];
    private GeneralPool _pool = null!;

    [Inject]
    public void Construct(GeneralPool pool) => _pool = pool;

    public void Initialize(int level, IEnumerable<BonusSettings> bonuses)
    {
        _pool.DespawnAll(_rows);
        foreach (var bonus in bonuses)
        {
            var row = _pool.Spawn<BonusView>(bonusesHolder);
            // A node from the pool may stand anywhere among its siblings, so it is moved to the
            // end to keep the order of the bonuses.
            row.Node.SetAsLastSibling();
            // Reaching the level is enough: a bonus of level 5 is locked at 4 and unlocked at 5.
            if (level < bonus.BonusLevel)
            {
                row.InitializeLocked(bonus.BonusLevel, bonus.BonusType.ToString(), bonus.BonusValue);
            }
            else
            {
                row.InitializeUnlocked(null, bonus.BonusType.ToString(), bonus.BonusValue);
            }

            _rows.Add(row);
        }
    }
}
