using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Comets fall on a place, one right after the other. Whoever they strike flies.</summary>
public sealed class CometsEffect : AreaEffect
{
    const int comets = 6;
    const float firstAfter = 0.85f, apart = 0.14f, spread = 2.2f, strikes = 2.5f, damageFactor = 3;

    // ---- set on the template
    public required GroundMark mark;
    public required Template comet;
    public required float falls;
    public required Action<ObjectActor> thrown;

    public override void OnReused()
    {
        if (target != null)
            Transform.Position = target.Position;
        base.OnReused();
        Run(Rain());
    }

    /// <summary>The first one falls on the spot, the others around it.</summary>
    IEnumerator<Wait> Rain()
    {
        mark.IsOn = true;
        yield return Wait.Seconds(firstAfter - falls);
        for (var number = 0; number < comets; number++)
        {
            var (sin, cos) = MathF.SinCos(number * 2.4f);
            var place = Transform.Position + new Vector3(sin, 0, cos) * (number == 0 ? 0 : spread);
            comet.Make(place);
            After(falls, () => Strike(place));
            yield return Wait.Seconds(apart);
        }
        mark.IsOn = false;
    }

    void Strike(Vector3 place)
    {
        foreach (var victim in GetObjectActorsAround())
        {
            if (victim == null || victim.dead || Vector3.Distance(victim.meshTransform.Position, place) > strikes)
                continue;
            victim.hit(Parameters.Stats.Damage * damageFactor, owner, hitEffectNr, 0, DamageType.Magic);
            thrown(victim);
        }
    }
}
