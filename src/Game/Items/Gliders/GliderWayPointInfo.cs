using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A place where bots land. The heavier it is, the more urgent.</summary>
public sealed class GliderWayPointInfo : Component
{
    const int attacked = 300;

    int originalWeight;

    // ---- set by the arena
    public float activationDistance = 2, randomSphereRadius = 10;
    public GliderWayPoints.Groups group;
    public GameVars.GameTeam owner;
    public int weight;

    public int Weight { get => weight; set => weight = value; }

    protected override void Created() => originalWeight = weight;

    public void RestoreWeight() => weight = originalWeight;

    public void SetWeightWithRestore()
    {
        weight = attacked;
        After(5, RestoreWeight);
    }

    public void Base_Attacked(ObjectActor attackedBase)
    {
        if (group != GliderWayPoints.Groups.HomeBase)
            return;
        weight = attacked;
        After(10, RestoreWeight);
    }
}
