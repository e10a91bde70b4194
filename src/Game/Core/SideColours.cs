namespace Ruckus.Game;

/// <summary>The three colours that say whose something is: on the ground, around bodies, through walls and in bars alike.</summary>
public static class SideColours
{
    public const uint Own = 0xFFD640, Friend = 0x5CB4FF, Foe = 0xFF5340, WatchedFoe = 0xFF62AE;

    /// <summary>To spectators team A are friends.</summary>
    public static bool IsFriend(GameVars.GameTeam team) => team == (GameVars.spectateMode ? GameVars.GameTeam.TeamA : GameVars.gameTeam);

    public static uint Of(ObjectActor actor) => actor.isMyHero() ? Own : Of(actor.gameTeam);

    public static uint Of(GameVars.GameTeam team) => IsFriend(team) ? Friend : GameVars.spectateMode ? WatchedFoe : Foe;
}
