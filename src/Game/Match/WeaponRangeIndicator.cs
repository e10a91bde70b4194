using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Marks on the ground: how far a weapon reaches, and where it will land.</summary>
public sealed class WeaponRangeIndicator : Component
{
    public enum Types { Circle, Directional, RangedArea, AreaEffect, bigCircle, smallCircle, TeleportCircle, DirectionalInArea }

    static readonly Vector3 OFFSET = new(0, 0.1f, 0);

    SceneObject? weaponIndicator, areaIndicator;
    ObjectActor? shownFor;

    // ---- set on the template
    public Types type;
    public float areaEffectRange;

    /// <summary>How far that goes which flies on by itself, past the weapon's range.</summary>
    public float flight;

    /// <summary>The aim is settled: the pointer doesn't move it any more.</summary>
    public bool lockedTarget;

    public float CalcualteScale(Weapon weapon) => MathF.Max(weapon.range, flight) * (type is Types.Directional or Types.bigCircle ? 1 : 2);

    public void Show(Weapon weapon, bool visible)
    {
        SetUpIdicators(weapon.owner);
        shownFor = visible ? weapon.owner : null;
        Show(weaponIndicator, CalcualteScale(weapon), visible);
        Show(areaIndicator, areaEffectRange, visible);
        if (visible)
            SetPosition(weapon.owner.meshTransform.Position);

        static void Show(SceneObject? mark, float size, bool visible)
        {
            if (mark is null)
                return;
            mark.Transform.LocalScale = new(size, 1, size);
            mark.SetActive(visible);
        }
    }

    /// <summary>The marks belong to the unit; all its weapons share them.</summary>
    void SetUpIdicators(ObjectActor owner)
    {
        if (weaponIndicator is not null || areaIndicator is not null || owner.RangeMarks is not { } marks)
            return;
        (weaponIndicator, areaIndicator) = type switch
        {
            Types.Circle => (marks.Circle, (SceneObject?)null),
            Types.Directional => (marks.Directional, null),
            Types.RangedArea => (marks.Circle, marks.Area),
            Types.AreaEffect => ((SceneObject?)null, marks.Area),
            Types.bigCircle => (marks.BigCircle, marks.SmallCircle),
            Types.smallCircle => (marks.SmallCircle, null),
            Types.TeleportCircle => (marks.Circle, marks.Teleport),
            _ => (marks.DirectionalInArea, null),
        };
    }

    /// <summary>The reach walks with the unit, also when the aim is settled.</summary>
    protected override void LateStep()
    {
        if (shownFor != null)
            SetPosition(shownFor.meshTransform.Position);
    }

    public void SetPosition(Vector3 heroPosition)
    {
        if (weaponIndicator is not null)
            weaponIndicator.Transform.Position = heroPosition + OFFSET;
    }

    public void SetAreaIndicator(Vector3 position)
    {
        if (areaIndicator is not null)
            areaIndicator.Transform.Position = position + OFFSET;
    }

    public void PointAt(Vector3 point)
    {
        if (weaponIndicator is not null)
            weaponIndicator.Transform.Rotation = Turn.Heading(Turn.HeadingOf(point - weaponIndicator.Transform.Position));
    }

    /// <summary>With the mouse, the mark follows the pointer over the ground.</summary>
    public void FollowPointer(Vector3 heroPosition)
    {
        SetPosition(heroPosition);
        if (lockedTarget || Camera.Main is not { } camera)
            return;
        var (from, way) = camera.ScreenRay(Input.Pointer);
        if (!Touch.Ray(from, way, 300, Layers.Mask("ground"), out var hit))
            return;
        PointAt(hit.Point);
        SetAreaIndicator(hit.Point with { Y = heroPosition.Y });
    }
}

/// <summary>A unit's marks on the ground, made with its template.</summary>
public sealed record RangeMarks(SceneObject Circle, SceneObject Directional, SceneObject DirectionalInArea, SceneObject Area,
    SceneObject BigCircle, SceneObject SmallCircle, SceneObject Teleport)
{
    /// <summary>The reach of the plain attack, and the way of a thrown bomb.</summary>
    public required SceneObject Basic { get; init; }
    public required RangeIndicatorBomb Bomb { get; init; }
}
