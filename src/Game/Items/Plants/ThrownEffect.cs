using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a plant throws: it flies in a high bow, and acts where it comes down.</summary>
public abstract class ThrownEffect : AreaEffect
{
    const float G = 39.81f, alpha = 1.1780972f;

    Vector3 start;
    float v0;
    double timer0;
    bool isFlying;
    ObjectActor? planter;

    // ---- set on the template
    public SceneObject bullet = null!;
    public Collider attackCollider = null!;

    /// <summary>The plant; when that is gone, whoever has planted it.</summary>
    protected ObjectActor? Thrower => owner != null ? owner : planter.OrNull();

    /// <summary>How long it is in the air.</summary>
    protected float FlightTime { get; private set; }

    /// <summary>The target of a throw is where it was thrown from.</summary>
    public override void OnReused()
    {
        var goal = Transform.Position;
        start = target.OrNull()?.Position ?? goal;
        var distance = MathF.Max(0.5f, Vector3.Distance(goal, start with { Y = 0 }));
        v0 = MathF.Sqrt(distance * G / (2 * MathF.Sin(alpha) * MathF.Cos(alpha)));
        var up = v0 * MathF.Sin(alpha);
        FlightTime = (up + MathF.Sqrt(up * up + 2 * G * start.Y)) / G;
        isFlying = true;
        timer0 = Clock.Now;
        attackCollider.IsOn = false;
        bullet.Transform.Position = start;
        bullet.SetActive(true);
        base.OnReused();
    }

    protected override void Step()
    {
        if (!isFlying)
            return;
        var t = (float)(Clock.Now - timer0);
        if (t < FlightTime)
        {
            bullet.Transform.Position = Vector3.Lerp(start, Transform.Position,
                t / FlightTime) with { Y = start.Y + v0 * t * MathF.Sin(alpha) - G / 2 * t * t };
            return;
        }
        isFlying = false;
        bullet.SetActive(false);
        attackCollider.IsOn = true;
        Land();
    }

    protected abstract void Land();

    /// <summary>The same on every peer; what it does is decided by the one that makes it.</summary>
    protected static T Throw<T>(Template template, Vector3 goal, Plant plant, float damage, Action<T> setUp) where T : ThrownEffect
    {
        var planter = plant.GetHeroOwner() ?? (ObjectActor)plant;
        var made = (T)MakeForAll(template, goal with { Y = 0 }, planter, plant.targetPoint);
        (made.owner, made.planter) = (plant, planter);
        made.gameTeam = plant.gameTeam;
        made.damage = damage;
        made.target = plant.targetPoint;
        made.ownerNetworkID = planter.networkID;
        setUp(made);
        made.OnReused();
        return made;
    }
}
