using System.Numerics;

namespace Ruckus.Engine;

/// <summary>A part of the scene that says where one can walk. It may come, go and move while the scene runs.</summary>
public abstract class GroundPiece : Component
{
    /// <summary>The corners around it, by x and z from its object.</summary>
    public required Vector2[] Outline { get; init; }

    /// <summary>Where it lay when the ground was last measured; nowhere when it was off.</summary>
    Vector2[]? measured;

    public static Vector2[] Box(float width, float depth, Vector2 middle = default) =>
        [middle + new Vector2(-width, -depth) / 2, middle + new Vector2(width, -depth) / 2,
            middle + new Vector2(width, depth) / 2, middle + new Vector2(-width, depth) / 2];

    /// <summary>A circle, or nearly so: few corners make quick paths.</summary>
    public static Vector2[] Circle(float radius, int corners = 8)
    {
        var outer = radius / MathF.Cos(MathF.PI / corners);
        return [.. Enumerable.Range(0, corners).Select(corner => MathF.SinCos((corner + 0.5f) * MathF.Tau / corners))
            .Select(at => new Vector2(at.Cos, at.Sin) * outer)];
    }

    protected internal override void Created()
    {
        Transform.Moved += Check;
        Walking.Add(this);
    }

    protected internal override void Enabled() => Check();
    protected internal override void Disabled() => Check();

    protected internal override void Destroyed()
    {
        Transform.Moved -= Check;
        Walking.Remove(this);
    }

    void Check()
    {
        if (measured is null ? IsRunning : !IsRunning || !measured.AsSpan().SequenceEqual(Lie()))
            Walking.Change();
    }

    /// <summary>The piece's corners as they lie now, or none while it is off.</summary>
    internal Vector2[]? Measure() => measured = IsRunning ? Lie() : null;

    Vector2[] Lie() => [.. Outline.Select(corner => Transform.ToWorld(new(corner.X, 0, corner.Y)).Flat)];
}

/// <summary>Ground to walk on. A scene without any is a plain without an end.</summary>
public sealed class WalkableGround : GroundPiece;

/// <summary>Nobody walks here.</summary>
public sealed class Obstacle : GroundPiece;

/// <summary>Ground that not everybody enters: see <see cref="Agent.Areas"/>.</summary>
public sealed class WalkableArea : GroundPiece
{
    /// <summary>The piece's number from <see cref="Walking.AreaOf"/>.</summary>
    public required int Area { get; init; }
}
