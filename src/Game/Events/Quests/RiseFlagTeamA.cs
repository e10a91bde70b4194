namespace Ruckus.Game;

/// <summary>The flag on the half of team A.</summary>
public sealed class RiseFlagTeamA() : FlagQuest("riseAFlagTeamA", GameVars.GameTeam.TeamA);
