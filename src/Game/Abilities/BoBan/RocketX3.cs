using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A salvo: each rocket flies its own way and bursts on the first enemy it meets, as the room says.</summary>
public sealed class RocketX3 : AreaEffect
{
    const float height = 1.2f;

    // ---- set on the template
    public RocketX1[] rockets = [];

    public override void OnReused()
    {
        base.OnReused();
        var from = owner!.meshTransform.Position + new Vector3(0, height, 0);
        Transform.Place(from, Turn.Heading(Turn.HeadingOf(target!.Position - from)));
        Transform.Jump();
        foreach (var rocket in rockets)
            rocket.Fire(NetworkUtils.IsServerOrDebug ? rocketHit : null);
    }

    /// <summary>False when nothing can hit the unit: the rocket flies on.</summary>
    bool rocketHit(RocketX1 rocket, ObjectActor actor)
    {
        if (actor.gameTeam == gameTeam || !actor.IsAttackable())
            return false;
        actor.hit(damage, owner, EffectTypes.Type.shotStrike, Spares(actor), DamageType.Magic);
        var index = Array.IndexOf(rockets, rocket);
        if (NetworkUtils.IsServer)
            Call(nameof(RocketHitClient), To.Others, index);
        RocketHitClient(index);
        return true;
    }

    [Remote(From.Server)]
    void RocketHitClient(int index) => rockets.ElementAtOrDefault(index)?.RockeHit();
}
