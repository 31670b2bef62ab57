/*
 * Fills a row with pooled stars and checks the first few of them. The length comes from the
 * constructor, once the pool is injected, or from Initialize, which has to run before UpdateView
 * can show anything. UpdateView remembers the last count to tell a single step up from other
 * changes.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Ui.Stars;

/// <summary>A row of stars that sparkles when one more of them fills.</summary>
/// <param name="starsAmount">The length from the start; without one, <see cref="Initialize"/> gives it.</param>
public abstract class BaseStarsView<TStar>(int starsAmount) : Component
    where TStar : BaseStarView
{
    /// <summary>
    /// Low enough that no valid count is one above it. With -1, a first update to 0 would count as
    /// a step and reach for star -1.
    /// </summary>
    private const int NothingShown = -10;

    private readonly List<TStar> _stars = [];
    private SignalBus _signalBus = null!;
    private GeneralPool _generalPool = null!;
    private int _lastActiveStarsCount = NothingShown;

    [Inject]
    public void Construct(SignalBus signalBus, GeneralPool generalPool)
    {
        (_signalBus, _generalPool) = (signalBus, generalPool);
        if (starsAmount > 0)
        {
            Initialize(starsAmount);
        }
    }

    public void Initialize(int amount)
    {
        _generalPool.DespawnAll(_stars);
        for (var i = 0; i < amount; i++)
        {
            _stars.Add(_generalPool.Spawn<TStar>(Node));
        }
    }

    /// <summary>A number that the row doesn't have changes nothing.</summary>
    public void UpdateView(int activeStarsCount)
    {
        // A row of three takes 0 to 3.
        if (activeStarsCount < 0 || activeStarsCount > _stars.Count)
        {
            return;
        }

        for (var i = 0; i < _stars.Count; i++)
        {
            _stars[i].IsChecked = i < activeStarsCount;
        }

        // From 1 to 2 sparks fly at index 1, the star just filled; from 0 to 2, on a repeat or on
        // the way down there are none.
        if (activeStarsCount == _lastActiveStarsCount + 1)
        {
            _signalBus.RunEffect(FXType.FXShowSparks, FXLayer.PopUp, parent: _stars[activeStarsCount - 1].Node);
        }

        _lastActiveStarsCount = activeStarsCount;
    }

    /// <summary>
    /// After the row has been off, the first update only shows the count, without sparks.
    /// </summary>
    protected override void OnDisabled() => _lastActiveStarsCount = NothingShown;
}
