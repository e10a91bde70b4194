namespace Ruckus.Game;

/// <summary>What the team colour on a model looks like to the viewer.</summary>
public static class TeamColours
{
    public const uint Friend = 0x3F8FD9, Foe = 0xE2574C, Neutral = 0xC9B458;

    /// <summary>The viewer's own side is always blue; who only watches takes team A's.</summary>
    public static uint Of(GameVars.GameTeam team) =>
        team == GameVars.GameTeam.TeamNeutral ? Neutral : team == (GameVars.spectateMode ? GameVars.GameTeam.TeamA : GameVars.gameTeam) ? Friend : Foe;
}
