using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The turning dashes under the one whom the own hero is after, or whom his ability would hit.</summary>
public sealed class TargetMark : Component
{
    const float turnsPerSecond = 0.35f;

    GroundMark ring = null!;

    protected override void Created()
    {
        IsOn = Animation.IsSeen;
        var item = new SceneObject("target mark");
        item.Transform.SetParent(Transform);
        ring = item.Add(new GroundMark { Form = MarkForm.Dashes, Colour = 0xFFFFFF, Fill = 0, Line = 0.16f, IsOn = false });
    }

    protected override void LateStep()
    {
        var unit = GameManager.Instance?.playerHeroInfo is { dead: false } mine ? TargetOf(mine) ?? GameManager.Instance.AimedAt : null;
        ring.IsOn = unit != null;
        if (unit == null)
            return;
        ring.Transform.Position = unit.meshTransform.Position with { Y = 0 };
        ring.Transform.Rotation *= Turn.Heading(360 * turnsPerSecond * Clock.Delta);
        ring.Reach = unit.IsBuilding() ? 2.9f : unit.IsHero() ? 1.35f : 0.9f;
    }

    static ObjectActor? TargetOf(HeroInfo hero) =>
        hero.AttackTarget2.OrNull()?.Parent?.Get<ObjectActor>() is { dead: false, invisible: false } unit
        && unit.gameTeam != hero.gameTeam ? unit : null;
}
