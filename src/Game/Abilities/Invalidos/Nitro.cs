using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Fifteen units straight ahead, whoever stands there.</summary>
public sealed class Nitro : AreaEffect
{
    const float range = 15, speed = 80, slowDownPercent = 0.3f;

    readonly HashSet<ObjectActor> pushedEnemies = [];
    PushBack pushBackEffect = null!;
    OwedChanges.Entry free = null!;

    public override void OnReused()
    {
        pushedEnemies.Clear();
        pushBackEffect = Helpless(new PushBack(new() { PushForce = 4, PushSpeed = 40 }));
        base.OnReused();
        free = TakeOver(Hero);
        Follow();
        Run(Execute());
    }

    void Follow() => Transform.Place(Hero.meshTransform.Position, Hero.meshTransform.Rotation);

    IEnumerator<Wait> Execute()
    {
        var body = Hero.meshTransform;
        var goal = body.Position + body.Forward * range;
        NavigationUtils.ValidateMove(body.Position, ref goal);
        yield return Dash(Hero, goal, speed, Follow);
        yield return Wait.CollisionStep;
        free.Return();
        EndAfter(1 + OwnerWeapon(1).GetSpecialParameters("slowDownDuration"));
    }

    protected override void ActorEntered(ObjectActor victim)
    {
        if (free.IsReturned || !pushedEnemies.Add(victim))
            return;
        if (NetworkUtils.IsServerOrDebug)
        {
            victim.hit(damage, owner, hitEffectNr, 0, DamageType.Magic);
            if (!victim.dead)
                pushBackEffect.Execute(owner!.meshTransform.Position, victim.meshTransform);
        }
        Slow(victim, slowDownPercent, OwnerWeapon(1).GetSpecialParameters("slowDownDuration"));
    }
}
