namespace Ruckus.Game;

/// <summary>What the team colour on a model looks like to the viewer.</summary>
public static class TeamColours
{
    public const uint Friend = 0x3F8FD9, Foe = 0xE2574C, Neutral = 0xC9B458, WatchedFoe = 0xEC509A;

    /// <summary>The viewer's own side is always blue. To who only watches, team A is blue and the other one pink.</summary>
    public static uint Of(GameVars.GameTeam team) =>
        team == GameVars.GameTeam.TeamNeutral ? Neutral : SideColours.IsFriend(team) ? Friend : GameVars.spectateMode ? WatchedFoe : Foe;
}
