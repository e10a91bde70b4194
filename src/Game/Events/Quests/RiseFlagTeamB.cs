namespace Ruckus.Game;

/// <summary>The flag on the half of team B.</summary>
public sealed class RiseFlagTeamB() : FlagQuest("riseAFlagTeamB", GameVars.GameTeam.TeamB);
