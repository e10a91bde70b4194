using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A band of fire that runs ahead, hurts and slows. If the owner's next basic attack is for one of those it touched, every further blow
/// he takes from anybody adds up, and the third stuns him.
/// </summary>
public sealed class FionaRainbowFireEffect : AreaEffect, IDebuffableWeapon
{
    const float length = 10, speed = 30, contactDamage = 100, window = 6, stackTime = 2;
    const int stacksToStun = 3;

    readonly Dictionary<ObjectActor, OwedChanges.Entry?> affectedActors = [];
    ObjectActor? buffedActor;
    OwedChanges.Entry? mark;
    int stacks;
    bool attacked;

    // ---- set on the template
    public SceneObject fire = null!;

    public override void OnReused()
    {
        affectedActors.Clear();
        (buffedActor, mark, stacks, attacked) = (null, null, 0, false);
        lifetime = window;
        base.OnReused();
        var from = owner!.meshTransform.Position;
        Transform.Place(from, Turn.Heading(Turn.HeadingOf(target!.Position - from)));
        Transform.Jump();
        fire.SetActive(true);
        Run(MoveForward());
        if (!NetworkUtils.IsServerOrDebug)
            return;
        owner.AddToDebuffableWeapons(this);
        AtEnd(() => owner.RemoveDebuffableWeapons(this));
        OnBasicAttack(ChooseBuffed);
    }

    IEnumerator<Wait> MoveForward()
    {
        for (var way = 0f; way < length; way += speed * Clock.Delta)
        {
            Transform.Position += Transform.Forward * speed * Clock.Delta;
            yield return Wait.Next;
        }
        fire.SetActive(false);
    }

    protected override void ActorEntered(ObjectActor victim)
    {
        if (!fire.IsActive || affectedActors.ContainsKey(victim))
            return;
        var weapon = OwnerWeapon(2);
        affectedActors[victim] = Slow(victim, weapon.GetSpecialParameters("slowPercent"), weapon.GetSpecialParameters("slowDuration"));
        victim.hit(contactDamage, owner, EffectTypes.Type.shotStrike, 0, DamageType.Magic);
    }

    /// <summary>Only the first attack counts, whomever it is for.</summary>
    void ChooseBuffed(ObjectActor? receiver)
    {
        if (attacked)
            return;
        attacked = true;
        if (receiver is not { dead: false } || !affectedActors.ContainsKey(receiver))
            return;
        buffedActor = receiver;
        mark = Lend(receiver.Owed.Show("VFX.Marked"));
        receiver.DamageRecieved += AttackBuffedHero;
        AtEnd(() => receiver.DamageRecieved -= AttackBuffedHero);
    }

    void AttackBuffedHero(object? sender, DamageRecievedEventArgs blow)
    {
        if (mark is not { IsReturned: false })
            return;
        CancelCalls(LoseStack);
        if (++stacks < stacksToStun)
        {
            After(stackTime, LoseStack);
            return;
        }
        mark.Return();
        Stun(buffedActor!, OwnerWeapon(2).GetSpecialParameters("stunDuration"));
    }

    void LoseStack()
    {
        if (--stacks > 0)
            After(stackTime, LoseStack);
    }

    public void Debuff(ObjectActor actor)
    {
        if (affectedActors.Remove(actor, out var slow))
            slow?.Return();
        if (actor == buffedActor)
            mark?.Return();
    }
}
