using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Where Mimi's walls stand: across the lanes.</summary>
static class WallSpots
{
    public static void Build(SceneObject arena)
    {
        const float fromBend = 52, fromMiddle = 5, toBase = -46;
        List<MimiWallMappingEdge> spots = [.. Fair.Quarters(Lanes.Middle, (fromBend + toBase) / 2)
            .Select(spot => WallSpot(arena, spot, new(13.5f, fromBend - toBase)))];
        foreach (var spot in Fair.Halves((toBase - fromMiddle) / 2, (toBase - fromMiddle) / 2, 45))
            spots.Add(WallSpot(arena, spot, new(14, (-toBase - fromMiddle) * 1.4142f)));

        // The street between the middle and where the outer lanes bend.
        foreach (var spot in Fair.Halves(Site.HotGround, -45))
            spots.Add(WallSpot(arena, spot, new(13, 16)));

        // Where a lane bends there is one good place.
        foreach (var spot in Fair.Halves(new Vector2(-Site.Turning, Site.Turning), 45))
        {
            var bend = WallSpot(arena, spot, new(14, 14));
            bend.effectiveRadius = MimiWallMappingEdge.TypeOfSpawning.OnDefaultTarget;
            spots.Add(bend);
        }

        // The middle of the town is too wide for one wall.
        const float apart = 4;
        var middle = WallSpot(arena, new(Vector3.Zero, 45, true, 0), new(14, 12));
        middle.connectedRegions = [.. ((float[])[-apart, apart]).Select(aside =>
            WallSpot(arena, new(Vector3.Transform(new(aside, 0, 0), Turn.Heading(45)), 45, true, 0), default))];
        spots.Add(middle);
        arena.Add(new MimiWallMapping { edges = spots });
    }

    /// <summary>A piece of lane, as wide and as long as this.</summary>
    static MimiWallMappingEdge WallSpot(SceneObject arena, Spot spot, Vector2 size)
    {
        var place = arena.Child("wall spot", spot.Place);
        place.Transform.Rotation = Turn.Heading(spot.Heading);
        Vector3 At(float x, float z) => spot.Place + Vector3.Transform(new(x * size.X / 2, 0, z * size.Y / 2), place.Transform.Rotation);
        return place.Add(new MimiWallMappingEdge
        {
            triangles = [new(At(-1, -1), At(1, -1), At(1, 1)), new(At(-1, -1), At(1, 1), At(-1, 1))],
            centerLineA = At(0, -1), centerLineB = At(0, 1),
        });
    }
}
