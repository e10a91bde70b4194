using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>An enemy under the pointer has an outline and tells its name.</summary>
public sealed partial class GameManager
{
    static readonly int units = Layers.Mask("TeamA", "TeamB", "TeamNeutral");

    ObjectActor? pointedAt;

    /// <summary>Whom the ability in the hero's hand would be for.</summary>
    public ObjectActor? AimedAt { get; private set; }

    void FollowPointer()
    {
        AimedAt = playerHeroInfo is { dead: false, AttackTarget2: null } hero ? hero.UnitInSight(Input.Pointer) : null;
        var isOverPanel = OverUI.IsOverUI();
        var unit = AimedAt ?? (isOverPanel ? null : UnitUnder(Input.Pointer));
        ShapePointer(isOverPanel, unit);
        if (ReferenceEquals(unit, pointedAt))
            return;
        if (pointedAt != null)
        {
            pointedAt.out4outline2();
            pointedAt.healthBarController.OrNull()?.PointAt(false);
        }
        pointedAt = unit;
        if (unit == null)
            return;
        unit.over4outline2();
        unit.healthBarController.OrNull()?.PointAt(true);
    }

    void ShapePointer(bool isOverPanel, ObjectActor? unit)
    {
        var mine = GameVars.spectateMode || isOverPanel ? null : playerHeroInfo;
        if (mine is { dead: false, currentWeapon: { GUIicon: not 0, immediately: false } })
            CursorSet.GroundAttack();
        else if (mine is { dead: false } && unit != null && unit.gameTeam != mine.gameTeam)
        {
            if (unit.IsWorthPursuing())
                CursorSet.Attack();
            else
                CursorSet.NoAttack();
        }
        else
            CursorSet.Default();
    }

    /// <summary>A friend isn't in the way of a click on the enemy behind him, unless he is to catch the bomb.</summary>
    ObjectActor? UnitUnder(Vector2 pixel)
    {
        var first = Find(units);
        return first != null && !GameVars.spectateMode && playerHeroInfo is { } mine && first.gameTeam == mine.gameTeam && !mine.IsActivatorSelectedForThrow()
            ? Find(units & ~Layers.Mask(mine.gameTeam.ToString())) ?? first : first;

        ObjectActor? Find(int mask) =>
            HeroInfo.Pick(new(pixel, 0), mask, out var hit) && hit.Collider.Transform.Parent?.Get<ObjectActor>() is { dead: false } unit ? unit : null;
    }
}
