using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Walls of toy blocks, one big one or some small ones. Enemies may climb over them, but it hurts them each time and slows them
/// for as long as the walls stand.
/// </summary>
public sealed class MimmyWall : AreaEffect
{
    const float duration = 5, slow = 0.5f, lastMoment = 0.1f;

    double endTime;

    // ---- set on the template
    public MimmyWallSingle bigWall = null!;
    public MimmyWallSingle[] smallWalls = [];

    public override void OnReused()
    {
        lifetime = duration;
        endTime = Clock.Now + duration - lastMoment;
        base.OnReused();
        foreach (var wall in smallWalls.Append(bigWall))
            wall.Object.SetActive(false);
        var spots = MimiWallMapping.instance?.GetNearestSpot(Transform.Position) ?? [new(Transform.Position, Transform.Rotation)];
        if (spots is [var one])
            bigWall.Raise(one, gameTeam, Touched);
        else
            foreach (var (spot, wall) in spots.Zip(smallWalls))
                wall.Raise(spot, gameTeam, Touched);
    }

    void Touched(ObjectActor actor)
    {
        if (actor.gameTeam == gameTeam)
            return;
        actor.hit(OwnerWeapon(2).GetSpecialParameters("wallDamage"), owner, EffectTypes.Type.shotStrike, Spares(actor), DamageType.Magic);
        Slow(actor, slow, (float)(endTime - Clock.Now));
    }
}
