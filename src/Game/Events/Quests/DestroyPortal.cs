/*
 * Names the main base of the team opposing the owner as the single target; DeathQuest does the
 * marking, listening and completing.
 */
namespace Ruckus.Game;

/// <summary>The other side's town hall.</summary>
public sealed class DestroyPortal() : DeathQuest("destroyPortal", 6.5f)
{
    protected override IEnumerable<ObjectActor?> Targets =>
    [
        ArenaMap.GetMainBase(ownerInfo.gameTeam == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA)
    ];
}
