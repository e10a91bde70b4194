using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

public sealed record OnRegionChangeInfo(ArenaRegion Region, Quaternion RegionRotation, SceneObject RegionGameObject);

/// <summary>Knows in which region of the arena its unit stands.</summary>
public class ActorProxy : Component
{
    public ArenaRegion region = ArenaRegion.undefined;
    public int postionIndex = -1;
    public Lane lane = Lane.undefined;
    public GameVars.GameTeam team;

    public event Action<OnRegionChangeInfo>? OnRegionChange;

    /// <summary>Called by the region's volume when the unit comes in.</summary>
    public void EnterRegion(ArenaRegion newRegion, int newIndex)
    {
        if (newRegion == region && newIndex == postionIndex)
            return;
        (region, postionIndex) = (newRegion, newIndex);
        OnRegionChange?.Invoke(new(newRegion, Transform.Rotation, Object));
    }
}
