using System.Numerics;

namespace Ruckus.Engine;

public enum ParticleForm { Ball, Puff, Spark, Star, Ring, Heart, Drop, Flake }

/// <summary>
/// Small things that come out of an object: sparks, smoke, hearts. This says what they are like; a window makes them fly.
/// They start whenever the object comes into play. What was let out lives on when the source stops, moves or goes.
/// </summary>
public sealed class Particles : Component
{
    static readonly List<Particles> shown = [];

    double begun;

    internal static IReadOnlyList<Particles> Shown => shown;

    // ---- how many

    /// <summary>How many come each second, and for each unit that the source moves.</summary>
    public float Rate { get; set; }
    public float RateByWay { get; set; }

    /// <summary>How many come at once at the start.</summary>
    public int Burst { get; set; }

    /// <summary>Seconds from the start after which no more come; 0 for never.</summary>
    public float Duration { get; set; }

    /// <summary>Whether new ones come.</summary>
    public bool IsEmitting { get; set; } = true;

    // ---- what each is like

    public ParticleForm Form { get; init; }

    /// <summary>Seconds that one lives. Each strays from it, and from the size, by up to a third.</summary>
    public float Life { get; set; } = 0.8f;
    public float Size { get; set; } = 0.25f;

    /// <summary>The size at the end, as a share of that at the start.</summary>
    public float Grows { get; set; } = 0.2f;
    public uint Colour { get; set; } = 0xFFE9A0;

    /// <summary>Null keeps the colour.</summary>
    public uint? ColourAtEnd { get; set; }
    public float Opacity { get; set; } = 1;

    /// <summary>Light, which sums up where many meet.</summary>
    public bool Glows { get; set; }

    /// <summary>Turns by so many degrees a second, in either direction.</summary>
    public float Spin { get; set; }

    // ---- how they move

    /// <summary>Half the size of the room they start in, around the object.</summary>
    public Vector3 Room { get; set; } = new(0.2f);

    /// <summary>Particles start on the outline of a disc instead.</summary>
    public bool FromRing { get; set; }

    /// <summary>The speed all share, as seen from the object, how fast they fly apart, and how much each strays.</summary>
    public Vector3 Way { get; set; } = new(0, 1.5f, 0);
    public float Outward { get; set; }
    public float Strays { get; set; } = 1;
    public float Gravity { get; set; }

    /// <summary>The share of speed lost in a second.</summary>
    public float Drag { get; set; }

    /// <summary>Particles move with the source.</summary>
    public bool IsAttached { get; init; }

    // ---- steering

    internal int Starts { get; private set; }

    /// <summary>Kept for whoever draws them: the start seen last, the part of a particle that is due, and where the source was.</summary>
    internal (int Starts, float Owed, Vector3 Place) Drawn;

    /// <summary>Seconds since the start.</summary>
    public float Age => (float)(Clock.Now - begun);
    public bool IsPlaying => IsRunning && IsEmitting && (Duration <= 0 || Age < Duration);

    /// <summary>Starts anew, burst included.</summary>
    public void Play()
    {
        IsEmitting = true;
        Begin();
    }

    void Begin()
    {
        Starts++;
        begun = World.IsCatchingUp ? double.NegativeInfinity : Clock.Now;
    }

    public void Stop() => IsEmitting = false;

    protected internal override void Enabled()
    {
        shown.Add(this);
        Begin();
    }

    protected internal override void Disabled() => shown.Remove(this);
}
