/*
 * Fills a map node with pooled characters: enabling gathers the way points marked as spawn points,
 * and a coroutine then spawns one character after another and gives each the whole set of doors.
 * The shared list ends the loop by its count and tells the pool what to take back on destruction.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Progression.Road.Map;

/// <summary>Peoples the paths below a node.</summary>
public sealed class CharactersController(Node wayPointParent, Node characterParent) : Component
{
    private readonly List<CharacterView> _characters = [];
    private GeneralPool _pool = null!;
    private CharacterSettings _settings = null!;

    [Inject]
    public void Construct(GeneralPool pool, CharacterSettings settings) => (_pool, _settings) = (pool, settings);

    protected override void OnEnabled()
    {
        if (wayPointParent.AllInChildren<WayPoint>(inactive: true).Where(point => point.SpawnPoint).ToArray() is { Length: > 0 } doors)
        {
            Run(Spawn(doors));
        }
    }

    protected override void OnDestroyed() => _pool.DespawnAll(_characters);

    private IEnumerator<Wait> Spawn(WayPoint[] doors)
    {
        // Disabling does not empty the list, so a later enabling only tops up: with 5 wanted and 3
        // there, 2 more come.
        while (_characters.Count < _settings.AmountCharactersOnScene)
        {
            var character = _pool.Spawn<CharacterView>(characterParent);
            _characters.Add(character);
            character.Walk(doors);
            yield return Wait.Seconds(_settings.SpawnDelaySeconds);
        }
    }
}
