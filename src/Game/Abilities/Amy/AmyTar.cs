using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A pool that burns a little, slows, and swallows whoever stays too long. The owner's basic attacks hurt more in it.</summary>
public sealed class AmyTar : AreaEffect, IDebuffableWeapon, IWeaponEffectSynergy
{
    sealed class TarEffectedActor
    {
        public required ObjectActor Actor { get; init; }
        public required double TimeEntered { get; init; }
        public required OwedChanges.Entry? Slow { get; init; }
        public bool HeroStuned;
    }

    const int ticks = 20;
    const float tick = 0.3f, tickDamage = 5, stunAfter = 1.5f, afterSlow = 0.25f, sinkingSpeed = 5;

    readonly List<TarEffectedActor> poisonedActors = [];

    public List<ObjectActor> GetActorsInWeaponRange() => [.. poisonedActors.Select(entry => entry.Actor)];

    public override void OnReused()
    {
        poisonedActors.Clear();
        lifetime = ticks * tick + 0.3f;
        base.OnReused();
        Hero.AddWeaponEffectToSynergy(this);
        AtEnd(() => Hero.RemoveWeaponEffectFromSynergy(this));
        if (!NetworkUtils.IsServerOrDebug)
            return;
        owner!.AddToDebuffableWeapons(this);
        AtEnd(() => owner.RemoveDebuffableWeapons(this));
        OnBasicAttack(StrikeTarred);
        Run(Tick());
    }

    protected override void ActorEntered(ObjectActor actor)
    {
        poisonedActors.Add(new()
        {
            Actor = actor, TimeEntered = Clock.Now,
            Slow = Slow(actor, OwnerWeapon(1).GetSpecialParameters("slowDownPercent"), lifetime),
        });
        if (actor.IsHero())
            Hero.rewardStats.Stunned(); // each that comes in, whether it sinks or not
    }

    protected override void ActorLeft(ObjectActor actor)
    {
        if (poisonedActors.Find(entry => entry.Actor == actor) is { Slow: { } slow })
            After(afterSlow, slow.Return);
        Forget(actor);
    }

    public override void RemoveActorFromList(ObjectActor actor)
    {
        base.RemoveActorFromList(actor);
        if (actor.dead)
            Forget(actor);
    }

    void Forget(ObjectActor actor) => poisonedActors.RemoveAll(entry => entry.Actor == actor);

    IEnumerator<Wait> Tick()
    {
        yield return new WaitForColliderInitialization();
        for (var passed = 0; passed < ticks; passed++)
        {
            yield return Wait.Seconds(tick);
            foreach (var entry in poisonedActors.ToArray())
            {
                entry.Actor.hit(tickDamage, owner, EffectTypes.Type.shotStrike, Spares(entry.Actor), DamageType.Magic);
                if (entry is { HeroStuned: false, Actor.dead: false } && Clock.Now - entry.TimeEntered > stunAfter)
                    Swallow(entry);
            }
        }
        EndAfter(0);
    }

    void Swallow(TarEffectedActor entry)
    {
        entry.HeroStuned = true;
        var (body, depth) = (entry.Actor.meshTransform, entry.Actor.IsHero() || entry.Actor.IsNpc() ? -0.8f : -0.5f);
        var sunk = Lend(entry.Actor.Owed.Owe(() => PutAt(0)));
        var stun = Stun(entry.Actor, OwnerWeapon(1).GetSpecialParameters("stunDuration"), isCounted: false);
        Run(Sink());

        IEnumerator<Wait> Sink()
        {
            while (!stun.IsReturned)
            {
                if (poisonedActors.Contains(entry))
                    PutAt(MathF.Max(depth, body.Position.Y - sinkingSpeed * Clock.Delta));
                yield return Wait.EndOfStep;
                yield return Wait.Next;
            }
            sunk.Return();
        }

        // Who changes places with somebody is deeper under the ground.
        void PutAt(float height)
        {
            if (body.Position.Y >= depth)
                body.Position = body.Position with { Y = height };
        }
    }

    void StrikeTarred(ObjectActor? receiver)
    {
        if (receiver is { dead: false } && poisonedActors.Exists(entry => entry.Actor == receiver))
            receiver.hit(2 * OwnerWeapon(0).damage, owner, EffectTypes.Type.shotStrike, 0, DamageType.Physical);
    }

    public void Debuff(ObjectActor actor)
    {
        poisonedActors.Find(entry => entry.Actor == actor)?.Slow?.Return();
        Forget(actor);
    }
}
