using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A wall of toy blocks across Mimi's way. Enemies may climb over it, but it hurts them each time and slows them for as long as it stands.</summary>
public sealed class MimmyWall : AreaEffect
{
    const float duration = 5, slow = 0.5f, riseTime = 0.25f, height = 3;

    double endTime;

    // ---- set on the template
    public Transform wall = null!;

    public override void OnReused()
    {
        lifetime = duration;
        endTime = Clock.Now + duration;
        base.OnReused();
        Transform.Rotation = Turn.Heading(Turn.HeadingOf(Transform.Position - owner!.meshTransform.Position));
        Run(Rise());
    }

    IEnumerator<Wait> Rise()
    {
        for (var time = 0f; time < riseTime; time += Clock.Delta)
        {
            wall.LocalPosition = new(0, height * (time / riseTime - 1), 0);
            yield return Wait.Next;
        }
        wall.LocalPosition = default;
    }

    protected override void ActorEntered(ObjectActor actor)
    {
        actor.hit(OwnerWeapon(2).GetSpecialParameters("wallDamage"), owner, EffectTypes.Type.shotStrike, 0, DamageType.Magic);
        Slow(actor, slow, (float)(endTime - Clock.Now));
    }
}
