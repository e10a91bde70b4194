using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A place for a battle, and where its enemies come from.</summary>
public sealed class BattleLocation : Component
{
    public List<Transform> spawnPoints = [];
    public IReadOnlyList<Transform> SpawnPoints => spawnPoints;

    /// <summary>From the middle of the round field to its edge.</summary>
    public float reach;

    /// <summary>The place itself, or the nearest one on the field.</summary>
    public Vector3 Inside(Vector3 place)
    {
        const float edge = 0.6f;
        var away = (place - Transform.Position) with { Y = 0 };
        return Transform.Position + (away.Length() <= reach - edge ? away : Vector3.Normalize(away) * (reach - edge));
    }
}
