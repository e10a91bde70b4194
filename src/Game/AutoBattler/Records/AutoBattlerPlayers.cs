namespace Ruckus.Game;

/// <summary>Whom the player meets next, as the backend has chosen.</summary>
public sealed class AutoBattlerPlayers
{
    /// <summary>The opponent's profile; the battle's report names his "userID" and "points".</summary>
    public PlayerProfileData player = new();
    public int my_points;

    /// <summary>Number of the schedule that he fights with.</summary>
    public int enemy_formation;
    public AutoBattlerFormation my_formation = new();
}
