namespace Ruckus.Game;

/// <summary>The guard of the flag on the half of team A.</summary>
public sealed class KillFLagGuardianTeamA() : DeathQuest("flagGuardianA", 6.5f)
{
    protected override bool BeginsAnew => true;
    protected override IEnumerable<ObjectActor?> Targets => FlagQuest.ProtectorsOf(GameVars.GameTeam.TeamA);
}
