using System.Numerics;

namespace Ruckus.Engine;

/// <summary>A volume that others touch, or a sensor that notices them.</summary>
public abstract class Collider : Component
{
    /// <summary>Notices others without stopping them; no ray hits it.</summary>
    public bool IsSensor { get; set; }
    public Vector3 Centre { get; set; }

    /// <summary>Who hears of touches, where it isn't the collider's own object.</summary>
    public SceneObject? ReportsTo { get; set; }
}

public sealed class SphereCollider : Collider
{
    public float Radius { get; set; } = 0.5f;
}

public sealed class BoxCollider : Collider
{
    public Vector3 Size { get; set; } = Vector3.One;
}

public sealed class CapsuleCollider : Collider
{
    public float Radius { get; set; } = 0.5f;
    public float Height { get; set; } = 2;
}

/// <summary>A surface or body of any form, such as ground.</summary>
public sealed class ShapeCollider : Collider
{
    public Vector3[] Points { get; set; } = [];
    public int[] Corners { get; set; } = [];
}
