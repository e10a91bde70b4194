using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A cake on somebody's head that counts down from three and blows up. With a death before that, grandma gets her cake back.</summary>
public sealed class CakeEffect : WeaponEffect
{
    const float height = 0.5f;
    public const int count = 3;
    const float explosionTime = 1, numberScale = 2, sameMoment = 0.3f;

    Routine? countdown;
    double blowsUpAt;
    ObjectActor? victim;

    // ---- set on the template
    public SceneObject cakeExplosionEffect = null!, cakeObject = null!;
    public Palette.Colour timerColor = Palette.Colour.Yellow;

    public override void OnReused()
    {
        base.OnReused();
        cakeObject.SetActive(true);
        cakeExplosionEffect.SetActive(false);
        if (target == null)
            target = NetworkUtils.FindActorByNetworkID(targetNetworkID)?.meshTransform;
        victim = Victim;
        if (victim is not { dead: false })
        {
            EndAfter(0.5f, die: true);
            return;
        }
        Transform.SetParent(victim.meshTransform, keepWorld: false);
        foreach (var figure in cakeObject.GetAll<Figure>())
            figure.Look = victim.invisible ? Look.SeeThrough : Look.Solid;
        Transform.Position = victim.targetPoint.Position + new Vector3(0, height, 0);
        victim.OnDeath += OnDeathTarget;
        victim.addToCancelableWeapons(this);
        blowsUpAt = Clock.Now + count;
        countdown = Run(Countdown(victim));
    }

    IEnumerator<Wait> Countdown(ObjectActor victim)
    {
        for (var left = count; left > 0; left--)
        {
            if (!victim.invisible)
                ShowNumber(victim, left.ToString());
            yield return Wait.Seconds(1);
        }
        victim.OnDeath -= OnDeathTarget; // its own blast is no reason for another cake
        if (NetworkUtils.IsServerOrDebug)
        {
            (victim as HeroInfo)?.InvokeShakeCamera();
            victim.hit(damage, owner, hitEffectNr, Spares(victim), DamageType.Magic);
            Flash(victim);
        }
        yield return Wait.Until(Run(BlowUp()));
    }

    IEnumerator<Wait> BlowUp()
    {
        cakeObject.SetActive(false);
        cakeExplosionEffect.SetActive(true);
        yield return Wait.Seconds(explosionTime);
        cakeExplosionEffect.SetActive(false);
        LetGo(2);
    }

    void ShowNumber(ObjectActor victim, string number)
    {
        if (NetworkUtils.IsServer)
            victim.View.Call(nameof(victim.setMessageHud), To.Others, number, 1f, timerColor, numberScale);
        else if (NetworkUtils.IsDebug)
            victim.setMessageHud(number, 1, timerColor, numberScale);
    }

    void OnDeathTarget(ObjectActor dead)
    {
        countdown?.Stop();
        if (!NetworkUtils.IsServerOrDebug && Clock.Now > blowsUpAt - sameMoment)
        {
            dead.OnDeath -= OnDeathTarget;
            Run(BlowUp()); // the room's word of it has come before the own clock
            return;
        }
        cakeObject.SetActive(false);
        if (NetworkUtils.IsServerOrDebug) // only the room knows whether it was the cake
            OwnerWeapon(1).ResetCooldown();
        LetGo(0.2f);
    }

    public override void stop()
    {
        countdown?.Stop();
        cakeObject.SetActive(false);
        LetGo(2);
    }

    void LetGo(float seconds)
    {
        if (victim != null)
        {
            victim.OnDeath -= OnDeathTarget;
            victim.removeFromCancelableWeapons(this);
        }
        Detach();
        EndAfter(seconds, die: true);
    }
}
