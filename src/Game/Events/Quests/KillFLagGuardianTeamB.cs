namespace Ruckus.Game;

/// <summary>The guard of the flag on the half of team B.</summary>
public sealed class KillFLagGuardianTeamB() : DeathQuest("flagGuardianB", 6.5f)
{
    protected override bool BeginsAnew => true;
    protected override IEnumerable<ObjectActor?> Targets => FlagQuest.ProtectorsOf(GameVars.GameTeam.TeamB);
}
