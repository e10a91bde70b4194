using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lands on a place and holds everybody there. As long as it holds somebody, the fisherman's basic attacks heal him.</summary>
public sealed class OctopusEffect : AreaEffect
{
    readonly List<OwedChanges.Entry> rootedActors = [];

    public override void OnReused()
    {
        rootedActors.Clear();
        var rootDuration = OwnerWeapon(2).GetSpecialParameters("rootDuration");
        lifetime = rootDuration + 0.3f;
        base.OnReused();
        if (!NetworkUtils.IsServerOrDebug)
            return;
        OnBasicAttack(HealOwner);
        Run(ExecuteRootedEffect(rootDuration));
    }

    IEnumerator<Wait> ExecuteRootedEffect(float rootDuration)
    {
        yield return new WaitForColliderInitialization();
        foreach (var victim in GetObjectActorsAround())
        {
            victim.hit(damage, owner, EffectTypes.Type.shotStrike, Spares(victim), DamageType.Magic);
            if (!victim.dead)
                rootedActors.Add(Root(victim, rootDuration));
        }
    }

    void HealOwner(ObjectActor? receiver)
    {
        if (rootedActors.Exists(root => !root.IsReturned) && receiver is { weapons: [{ } basic, ..] })
            owner!.addHealth(basic.damage);
    }
}
