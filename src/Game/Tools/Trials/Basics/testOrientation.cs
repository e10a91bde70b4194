/*
 * Each frame the cube's heading is worked out anew from its own position and that of spawn, with
 * pitch and roll set to zero.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Turns a cube away from the place where it came from.</summary>
public sealed class testOrientation : Component
{
    public Transform? cube, spawn;

    public Vector3 dir { get; private set; }

    public Vector3 calculateRotation(Transform spawnPosition, Vector3 position)
    {
        dir = position - spawnPosition.Position;
        // X goes before Z, so that zero degrees points along +Z: a dir of (1, 0, 0) gives 90.
        return new(0, float.RadiansToDegrees(MathF.Atan2(dir.X, dir.Z)), 0);
    }

    protected override void Frame()
    {
        if (cube is not null && spawn is not null)
            cube.Euler = calculateRotation(spawn, cube.Position);
    }
}
