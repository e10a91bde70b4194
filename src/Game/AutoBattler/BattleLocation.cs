using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A place for a battle, and where its enemies come from.</summary>
public sealed class BattleLocation : Component
{
    public List<Transform> spawnPoints = [];
    public IReadOnlyList<Transform> SpawnPoints => spawnPoints;
}
