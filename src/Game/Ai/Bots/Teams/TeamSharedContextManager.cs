namespace Ruckus.Game;

/// <summary>What the bots of one team plan together.</summary>
public sealed record TeamSharedContextManager(NPCTeamCaptainContext NPCTeam, BigBossTeamSharedContext? BigBoss, TeamCall Call, HallGuard Guard);
