/*
 * Marks a box of the arena with a region, an index and a side, passes region and index to the
 * proxy of whatever enters, and tells whether a point lies within its outline.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A volume that names a region of the arena and tells whoever enters.</summary>
public sealed class RegionMapping : Component
{
    // ---- set by the arena
    public ArenaRegion region;
    public int positionIndex;
    public GameVars.GameTeam TeamSide;

    public GameVars.GameTeam Side => TeamSide;

    public bool Contains(Vector3 place)
    {
        // The inverse rotation brings the offset into the box's own axes, and Abs folds both
        // halves into one, so half the size is the limit: at a width of 10, a local X of -4 is
        // inside and -6 is not. Height is not asked, and the edge counts as inside. It needs a
        // BoxCollider on the same object.
        var from = Vector3.Abs(Vector3.Transform(place - Transform.Position, Quaternion.Conjugate(Transform.Rotation)));
        var size = Get<BoxCollider>()!.Size;
        return from.X <= size.X / 2 && from.Z <= size.Z / 2;
    }

    /// <summary>
    /// Bodies without a proxy are passed over.
    /// </summary>
    protected override void TouchEntered(Collider other) => other.Get<ActorProxy>()?.EnterRegion(region, positionIndex);

    public override string ToString() => region switch
    {
        ArenaRegion.BaseBot => "Base Bottom",
        ArenaRegion.BaseTop => "Base Top",
        ArenaRegion.LaneBot_b => $"Lane Bottom (b{positionIndex})",
        ArenaRegion.LaneBot_t => $"Lane Bottom (t{positionIndex})",
        ArenaRegion.LaneMid_b => $"Lane Middle (b{positionIndex})",
        ArenaRegion.LaneMid_t => $"Lane Middle (t{positionIndex})",
        ArenaRegion.LaneTop_b => $"Lane Top (b{positionIndex})",
        ArenaRegion.LaneTop_t => $"Lane Top (t{positionIndex})",
        ArenaRegion.MarkBot => "Marketplace Bottom",
        ArenaRegion.MarkTop => "Marketplace Top",
        ArenaRegion.ParkBot => "Park Bottom",
        ArenaRegion.ParkTop => "Park Top",
        ArenaRegion.StreetOfHeroes => "Street of Heroes",
        ArenaRegion.BaseSideBetweenLines => "Base Side Between Lines",
        _ => "",
    };
}
