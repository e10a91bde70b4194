using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A rocket bursts above a place, and tokens rain down around it. Every peer shows the same rain; who takes a token is the room's word.
/// When the last one is taken, all is over at once.
/// </summary>
public sealed class Firework : AreaEffect
{
    const float speed = 24, height = 6, ground = 0.03f, jinJangFieldRadius = 4, heallingFactor = 0.2f,
        timeForStun = 2, speedReduceFactor = 0.7f, burstTime = 1.2f;

    int left;

    // ---- set on the template
    public SceneObject rocket = null!, fireworkVFX = null!;
    public JinJang[] jinJangs = [];

    public override void OnReused()
    {
        base.OnReused();
        Transform.Position = target!.Position with { Y = 0 };
        foreach (var token in jinJangs)
            token.Object.SetActive(false);
        fireworkVFX.SetActive(false);
        rocket.SetActive(true);
        rocket.Transform.Jump(owner!.meshTransform.Position + Vector3.UnitY);
        var above = Transform.Position + new Vector3(0, height, 0);
        rocket.Transform.Forward = above - rocket.Transform.Position;
        Run(NavigationUtils.MoveTo(rocket.Transform, new() { Target = above, Speed = speed, IgnoreObstacles = true }, moved: throwJinJangs));
    }

    void throwJinJangs()
    {
        rocket.SetActive(false);
        fireworkVFX.SetActive(true);
        After(burstTime, () => fireworkVFX.SetActive(false));
        left = jinJangs.Length;
        for (var index = 0; index < jinJangs.Length; index++)
        {
            var (sin, cos) = MathF.SinCos(index * MathF.Tau / jinJangs.Length);
            var place = Transform.Position + new Vector3(cos * jinJangFieldRadius, ground, sin * jinJangFieldRadius);
            jinJangs[index].SetTeam(gameTeam);
            jinJangs[index].Throw(rocket.Transform.Position, place, NetworkUtils.IsServerOrDebug ? jinJangPicked : null);
        }
    }

    void jinJangPicked(JinJang token, ObjectActor actor)
    {
        var (index, positive) = (Array.IndexOf(jinJangs, token), actor.gameTeam == gameTeam);
        if (positive)
            actor.addHealth(damage * heallingFactor);
        else
        {
            Slow(actor, speedReduceFactor, timeForStun);
            actor.hit(damage, owner, EffectTypes.Type.shotStrike, Spares(actor), DamageType.Magic);
        }
        if (NetworkUtils.IsServer)
            Call(nameof(destroyJinJangLocalwithVFX), To.Others, index, positive);
        destroyJinJangLocalwithVFX(index, positive);
        if (--left == 0)
            EndAfter(0);
    }

    [Remote(From.Server)]
    void destroyJinJangLocalwithVFX(int index, bool positive) => jinJangs.ElementAtOrDefault(index)?.ActivateEffect(positive);
}
