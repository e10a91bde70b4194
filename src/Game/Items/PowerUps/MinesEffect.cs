using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lays a ring of hidden mines, and one in its middle. Only where the match is decided.</summary>
public sealed class MinesEffect : WeaponEffect
{
    public const int numberOfMines = 5;
    const float mineFieldRadius = 3.5f;

    public Template minePrefab = null!;

    public override void OnReused()
    {
        base.OnReused();
        EndAfter(0);
        if (owner == null || !NetworkUtils.IsServerOrDebug)
            return;
        createMine(Vector3.Zero);
        for (var mine = 0; mine < numberOfMines; mine++)
            createMine(Vector3.Transform(new(mineFieldRadius, 0, 0), Turn.Heading(mine * 360f / numberOfMines)));
    }

    public static float DamageOf(WeaponStats stats, ObjectActor owner) =>
        (stats.Damage + stats.Buff * PowerupLevelManager.LevelOf(owner)) * GameRoom.ArenaFactor(GameVars.ArenaModifier_Powerups);

    /// <summary>Seconds after which a mine that nobody has touched is gone.</summary>
    public static float DurationOf(WeaponStats stats) => stats.Duration * GameRoom.ArenaFactor(GameVars.ArenaModifier_Powerups);

    void createMine(Vector3 from)
    {
        var mine = (SingleMineEffect)MakeForAll(minePrefab, (Transform.Position + from) with { Y = 0.03f }, owner!, null, Turn.Heading(Chance.Range(0f, 360f)));
        mine.owner = owner;
        mine.ownerNetworkID = owner!.networkID;
        mine.gameTeam = owner.gameTeam;
        mine.damage = DamageOf(Parameters.Stats, owner);
        mine.lifetime = DurationOf(Parameters.Stats);
        mine.OnReused();
    }
}
