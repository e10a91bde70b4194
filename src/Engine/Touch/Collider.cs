using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// A body that others touch, or a sensor that notices bodies. Place, turn and size follow the object, uneven sizes too.
/// Everything can be changed at any time; the next collision step and the next ray go by it.
/// </summary>
public abstract class Collider : Component
{
    Vector3 cameFrom;
    int jumps;

    /// <summary>Notices bodies without being one: no ray hits it, no other sensor notices it unless it asks for sensors.</summary>
    public bool IsSensor { get; set => Change(ref field, value); }

    /// <summary>The layers a sensor looks at, as a mask.</summary>
    public int Notices { get; set => Change(ref field, value); } = Layers.All;

    /// <summary>Notices sensors too: a body learns which sensors it comes into, a sensor finds others of its kind.</summary>
    public bool NoticesSensors { get; set => Change(ref field, value); }

    /// <summary>Notices what lay on its way since the last step as well: for what moves further in a step than it is wide.</summary>
    public bool Sweeps { get; set; }

    public Vector3 Centre { get; set => Change(ref field, value); }

    /// <summary>Another object whose components hear of touches too, such as the effect above a moving part.</summary>
    public SceneObject? ReportsTo { get; set; }

    /// <summary>Half the size of the upright box around it, in the world.</summary>
    public Vector3 Extents => Measure().Extents;

    /// <summary>The collider's number among those in play, or -1.</summary>
    internal int Slot = -1;
    internal bool IsStale;

    /// <summary>The collider's form in the world as of the last settling.</summary>
    internal Volume Volume;

    /// <summary>The colliders inside, one bit for each slot.</summary>
    internal ulong[] Inside = [];

    internal bool Remembers(Collider other) =>
        Slot >= 0 && other.Slot >= 0 && other.Slot / 64 < Inside.Length && (Inside[other.Slot / 64] & 1ul << other.Slot) != 0;

    internal void Forget(Collider other) => Inside[other.Slot / 64] &= ~(1ul << other.Slot);

    /// <summary>Works out its form in the world as it is now.</summary>
    internal abstract Volume Measure();

    /// <summary>Where a ray meets it, if nearer than <paramref name="distance"/>.</summary>
    internal virtual bool Meets(Vector3 from, Vector3 way, ref float distance, out Vector3 normal) =>
        Volume.Meets(from, way, ref distance, out normal);

    /// <summary>The form with which it looks for others: its own, or all that it passed through since it last looked.</summary>
    internal Volume Look()
    {
        if (!Sweeps)
            return Volume;
        var (from, before) = (cameFrom, jumps);
        cameFrom = Volume.Centre;
        jumps = 0;
        for (var at = Transform; at is not null; at = at.Parent)
            jumps += at.Jumps;
        return jumps == before ? Volume.From(from) : Volume;
    }

    protected internal override void Enabled()
    {
        jumps = -1;
        Transform.Moved += MarkStale;
        Colliders.Add(this);
    }

    protected internal override void Disabled()
    {
        Transform.Moved -= MarkStale;
        Colliders.Remove(this);
    }

    private protected void Change<T>(ref T field, T value)
    {
        field = value;
        MarkStale();
    }

    void MarkStale()
    {
        if (!IsStale && Slot >= 0)
            Colliders.MarkStale(this);
    }
}
