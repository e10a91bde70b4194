using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A contest for a big boss, which no match starts: when its clock has run out, he comes for the side that has done so much more damage to the other's
/// buildings. It begins anew when he has fallen.
/// </summary>
public sealed class BigBossDamageController : Component
{
    const float drawnValue = 200;

    BigBossManager bosses = null!;
    ObjectBuilding? lastBuilding;
    bool isExpired;

    /// <summary>Seconds.</summary>
    public int FullClockTime { get; init; } = 60;
    public int CurrentTime { get; private set; }

    /// <summary>What each side has done to the other's buildings.</summary>
    public float TeamADamage { get; private set; }
    public float TeamBDamage { get; private set; }

    /// <summary>Nobody, without a lead that counts.</summary>
    public GameVars.GameTeam Winner => MathF.Abs(TeamADamage - TeamBDamage) < drawnValue ? GameVars.GameTeam.undefined
        : TeamADamage > TeamBDamage ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB;

    protected override void Started()
    {
        bosses = ArenaMap.GetBigBossManager()!;
        foreach (var building in ArenaMap.GetTowersAndInhibitors())
            building.DamageRecieved += Count;
        Begin();
    }

    protected override void Destroyed()
    {
        if (ArenaMap.Singleton != null)
            foreach (var building in ArenaMap.GetTowersAndInhibitors())
                building.DamageRecieved -= Count;
    }

    void Begin()
    {
        isExpired = false;
        Run(Tick());

        IEnumerator<Wait> Tick()
        {
            for (CurrentTime = FullClockTime; ; CurrentTime--)
            {
                yield return Wait.Seconds(1);
                if (CurrentTime == 0)
                    break; // it has stood there for its second
            }
            isExpired = true;
            Decide();
        }
    }

    /// <summary>What a wall takes of it counts, but not from a bomber, and nothing does while a boss is out.</summary>
    void Count(object? sender, DamageRecievedEventArgs hit)
    {
        if (bosses.IsBossSpawned || hit.Attacker is { typeCategory: GameVars.TypeOfCategory.detonator } || hit.Reciever is not ObjectBuilding building)
            return;
        lastBuilding = building;
        var damage = building.Armor.Blunt(hit.Damage);
        if (building.gameTeam == GameVars.GameTeam.TeamB)
            TeamADamage += damage;
        else
            TeamBDamage += damage;
        if (isExpired)
            Decide();
    }

    void Decide()
    {
        if (bosses.IsBossSpawned || Winner is not (GameVars.GameTeam.TeamA or GameVars.GameTeam.TeamB) || lastBuilding is null)
            return;
        isExpired = false;
        bosses.SpawnAfterContest(Winner, lastBuilding.Lane, Begin);
        (TeamADamage, TeamBDamage) = (0, 0);
    }
}
