using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A toaster that blows up when its ring has grown.</summary>
public sealed class CopElectroShockEnemySupply : Component
{
    const float step = 0.05f, ringSize = 10, blastTime = 1;

    readonly List<ObjectActor> actors = [];
    ObjectActor owner = null!;

    // ---- set on the template
    public Transform visualRing = null!;
    public SceneObject explode = null!, toaster = null!;
    public GroundMark mark = null!;

    public float waitToExplode, explosionDamage;

    public void Initialize(ObjectActor cop)
    {
        owner = cop;
        actors.Clear();
        mark.Colour = SideColours.Of(cop.gameTeam);
        explode.SetActive(false);
        Object.SetActive(true);
        Run(Explode());
    }

    protected override void TouchEntered(Collider other)
    {
        if (TriggerUtility.GetObjectActor(other) is { } actor && actor.gameTeam != owner.gameTeam && !actors.Contains(actor))
            actors.Add(actor);
    }

    protected override void TouchLeft(Collider other)
    {
        if (TriggerUtility.GetObjectActor(other) is { } actor)
            actors.Remove(actor);
    }

    IEnumerator<Wait> Explode()
    {
        for (var grown = 0; grown < waitToExplode / step; grown++)
        {
            yield return Wait.Seconds(step);
            var size = ringSize * grown * step / waitToExplode;
            visualRing.LocalScale = new(size, 1, size);
        }
        if (NetworkUtils.IsServerOrDebug)
            foreach (var actor in actors.ToArray())
                if (actor is { dead: false })
                    actor.hit(explosionDamage, owner, EffectTypes.Type.shotStrike, owner.weapons[1]!.weaponStats.Spares(actor), DamageType.Magic);
        actors.Clear();
        toaster.SetActive(false);
        explode.SetActive(true);
        yield return Wait.Seconds(blastTime);
        toaster.SetActive(true);
        Object.SetActive(false);
    }
}
