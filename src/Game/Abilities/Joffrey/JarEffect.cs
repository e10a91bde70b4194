using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A trap that only its own team sees. The first enemy to touch it is slow
/// and hurt for a while, and the owner may strike three at once three times.
/// </summary>
public sealed class JarEffect : AreaEffect, IWeaponEffectSynergy
{
    const float firstTick = 0.1f, vanishing = 0.5f, above = 3;

    ObjectActor? targetActor;

    // ---- set on the template
    public SceneObject jar = null!, spill = null!;

    /// <summary>The jar is heard when it is sprung.</summary>
    public override bool PlayAudioOnStart => false;

    public List<ObjectActor> GetActorsInWeaponRange() => targetActor is { dead: false } ? [targetActor] : [];

    public override void OnReused()
    {
        targetActor = null;
        base.OnReused();
        spill.SetActive(false);
        ForViewer(() => jar.SetActive(!pickedup && (NetworkUtils.IsDebug || GameVars.spectateMode || gameTeam == GameVars.gameTeam)));
        Hero.AddWeaponEffectToSynergy(this);
        AtEnd(() => Hero.RemoveWeaponEffectFromSynergy(this));
    }

    protected override void ActorEntered(ObjectActor actor)
    {
        if (pickedup || !NetworkUtils.IsServerOrDebug)
            return;
        pickedup = true;
        Run(Catch());
    }

    /// <summary>Thrown among several enemies it catches the one whom it was meant for.</summary>
    IEnumerator<Wait> Catch()
    {
        yield return Wait.EndOfStep;
        if (GetObjectActorsAround().MinBy(actor => Vector3.Distance(actor.meshTransform.Position, Transform.Position)) is not { } nearest)
        {
            pickedup = false;
            yield break;
        }
        if (NetworkUtils.IsServer)
            Call(nameof(Spring), To.Others, nearest.View.Id);
        Spring(nearest.View.Id);
    }

    /// <summary>The room says who has touched it.</summary>
    [Remote(From.Server)]
    void Spring(int view)
    {
        if (NetworkUtils.FindActorByNetworkID(view) is not { } actor)
            return;
        (pickedup, targetActor) = (true, actor);
        mySounds.OrNull()?.playSound();
        spill.SetActive(true);
        After(vanishing, () => jar.SetActive(false));
        OwnerWeapon(0).FactroyWeaponHelper<TrippleAttackCountHelper>().AddTrippleAttack();
        Run(Work(actor));
    }

    IEnumerator<Wait> Work(ObjectActor victim)
    {
        var weapon = OwnerWeapon(2);
        var seconds = weapon.GetSpecialParameters("slowDownDuration");
        Slow(victim, weapon.GetSpecialParameters("speedReducePercent"), seconds);
        yield return Wait.Seconds(firstTick);
        for (var tick = 0; tick < seconds; tick++)
        {
            if (NetworkUtils.IsServerOrDebug && victim is { dead: false })
            {
                VisualEffectController.InstantiateVisualEffect(victim, "VFX.Jar", victim.meshTransform.Position with { Y = above }, parented: false, unique: false);
                victim.hit(damage / MathF.Ceiling(seconds), owner, hitEffectNr, Spares(victim), DamageType.Magic);
            }
            if (tick == 0)
                Flash(victim);
            yield return Wait.Seconds(1);
        }
        EndAfter(0, die: true);
    }

    protected override void Step()
    {
        if (targetActor is { dead: false })
            spill.Transform.Position = targetActor.meshTransform.Position;
    }
}
