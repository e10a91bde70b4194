using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A band of fire that runs ahead, hurts and slows. If the owner's next basic attack is for one of those it touched, every further blow
/// he takes from anybody adds up, and the third stuns him.
/// </summary>
public sealed class FionaRainbowFireEffect : AreaEffect, IDebuffableWeapon
{
    const float length = 10, speed = 30, contactDamage = 100, window = 6, stackTime = 2, markStays = 0.5f;
    const int stacksToStun = 3;

    readonly Dictionary<ObjectActor, OwedChanges.Entry?> affectedActors = [];
    ProgressMark? progressMark;
    ObjectActor? buffedActor, markedActor;
    OwedChanges.Entry? stun;
    int stacks;
    bool attacked;
    double slowsEnd;

    // ---- set on the template
    public SceneObject fire = null!;

    protected override bool Concerns(ObjectActor actor) => actor.gameTeam != gameTeam;

    public override void OnReused()
    {
        affectedActors.Clear();
        buffedActor = null;
        stun = null;
        stacks = 0;
        attacked = false;
        slowsEnd = Clock.Now + length / speed + OwnerWeapon(2).GetSpecialParameters("slowDuration");
        lifetime = 2 * window;
        base.OnReused();
        var from = owner!.meshTransform.Position;
        Transform.Place(from, Turn.Heading(Turn.HeadingOf(target!.Position - from)));
        Transform.Jump();
        fire.SetActive(true);
        Run(MoveForward());
        AtEnd(() => ShowStacks(0, 0));
        if (!NetworkUtils.IsServerOrDebug)
            return;
        owner.AddToDebuffableWeapons(this);
        AtEnd(() => owner.RemoveDebuffableWeapons(this));
        OnBasicAttack(ChooseBuffed);
        After((float)(slowsEnd - Clock.Now), affectedActors.Clear); // who isn't slow any more takes no stacks
        After(window, CloseWindow);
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
        if (!NetworkUtils.IsServerOrDebug || !fire.IsActive || affectedActors.ContainsKey(victim))
            return;
        var weapon = OwnerWeapon(2);
        affectedActors[victim] = victim.IsBuilding() || victim.IsPlant() ? null
            : Slow(victim, weapon.GetSpecialParameters("slowPercent"), weapon.GetSpecialParameters("slowDuration"));
        victim.hit(contactDamage, owner, EffectTypes.Type.shotStrike, Spares(victim), DamageType.Magic);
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
        receiver.DamageRecieved += AttackBuffedHero;
        receiver.OnDeath += LetGo;
        AtEnd(StopListening);
    }

    void StopListening()
    {
        buffedActor!.DamageRecieved -= AttackBuffedHero;
        buffedActor.OnDeath -= LetGo;
    }

    void LetGo(ObjectActor receiver)
    {
        StopListening();
        CancelCalls(LoseStack);
        TellStacks(0);
    }

    void AttackBuffedHero(object? sender, DamageRecievedEventArgs blow)
    {
        CancelCalls(LoseStack);
        TellStacks(++stacks);
        if (stacks < stacksToStun)
        {
            After(stackTime, LoseStack);
            return;
        }
        StopListening();
        var seconds = OwnerWeapon(2).GetSpecialParameters("stunDuration");
        if (buffedActor is { } struck && !struck.IsBuilding() && !struck.IsPlant())
            stun = Stun(struck, seconds);
        After(markStays, () => TellStacks(0));
        EndAfter(MathF.Max(MathF.Max(seconds, markStays), (float)(slowsEnd - Clock.Now)), die: true);
    }

    void LoseStack()
    {
        TellStacks(--stacks);
        if (stacks > 0)
            After(stackTime, LoseStack);
    }

    /// <summary>A stun that has begun lasts its time.</summary>
    void CloseWindow()
    {
        if (stun is null)
            EndAfter(0, die: true);
    }

    void TellStacks(int count)
    {
        if (NetworkUtils.IsServer)
            Call(nameof(ShowStacks), To.Others, buffedActor!.View.Id, count);
        ShowStacks(buffedActor!.View.Id, count);
    }

    /// <summary>Three steps above the bar of whoever takes the blows.</summary>
    [Remote(From.Server)]
    void ShowStacks(int view, int count)
    {
        if (progressMark is not null && count == 0)
        {
            markedActor.OrNull()?.RemoveMark(progressMark);
            progressMark = null;
        }
        if (progressMark is null && count > 0)
        {
            markedActor = NetworkUtils.FindActorByNetworkID(view);
            markedActor?.AddMark(progressMark = new(stacksToStun));
        }
        progressMark?.SetProgress(count);
    }

    public void Debuff(ObjectActor actor)
    {
        if (affectedActors.Remove(actor, out var slow))
            slow?.Return();
        if (actor != buffedActor)
            return;
        stun?.Return();
        if (stun is null)
            LetGo(actor);
    }
}
