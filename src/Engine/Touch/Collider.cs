using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// A body that others touch, or a sensor that notices bodies. Place, turn and size follow the object, uneven sizes too.
/// Everything can be changed at any time; the next collision step and the next ray go by it.
/// </summary>
public abstract class Collider : Component
{
    /// <summary>Notices bodies without being one: no ray hits it, no other sensor notices it unless it asks for sensors.</summary>
    public bool IsSensor { get; set; }

    /// <summary>The layers a sensor looks at, as a mask.</summary>
    public int Notices { get; set; } = Layers.All;

    /// <summary>Notices sensors too: a body learns which sensors it comes into, a sensor finds others of its kind.</summary>
    public bool NoticesSensors { get; set; }

    /// <summary>Notices what lies on its way between two steps as well: for what moves further in a step than it is wide.</summary>
    public bool Sweeps { get; set; }

    public Vector3 Centre { get; set; }

    /// <summary>Another object whose components hear of touches too, such as the effect above a moving part.</summary>
    public SceneObject? ReportsTo { get; set; }

    /// <summary>Half the size of the upright box around it, in the world.</summary>
    public Vector3 Extents => throw new NotImplementedException();
}

public sealed class SphereCollider : Collider
{
    public float Radius { get; set; } = 0.5f;
}

public sealed class BoxCollider : Collider
{
    public Vector3 Size { get; set; } = Vector3.One;
}

/// <summary>An upright rod with round ends.</summary>
public sealed class CapsuleCollider : Collider
{
    public float Radius { get; set; } = 0.5f;

    /// <summary>From end to end, the round ends included.</summary>
    public float Height { get; set; } = 2;
}

/// <summary>A surface or body of any form, such as ground. Rays meet its triangles from both sides; sensors take it for the box around it.</summary>
public sealed class ShapeCollider : Collider
{
    public Vector3[] Points { get; set; } = [];
    public int[] Corners { get; set; } = [];
}
