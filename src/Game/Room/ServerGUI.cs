/*
 * Holds the room's name and one text for each team, a line per player. Started subscribes to the
 * room's UpdateGui, and each time it is raised both texts are built anew from
 * GameVars.playersList. If there is no room at the start, nothing is subscribed.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The players in the room, as lines for the person who has opened it.</summary>
public sealed class ServerGUI : Component
{
    GameRoom? room;

    public string RoomName { get; private set; } = "";
    public string PlayersATeam { get; private set; } = "";
    public string PlayersBTeam { get; private set; } = "";

    protected override void Started()
    {
        base.Started();
        room = GameRoom.Instance.OrNull();
        if (room is null)
            return;
        SetRoomName(room.Options.GameName);
        room.UpdateGui += UpdateGameRoomPanel;
    }

    protected override void Destroyed()
    {
        // Uses the room remembered from Started, so the handler is taken off the same object that
        // it was put on.
        if (room is not null)
            room.UpdateGui -= UpdateGameRoomPanel;
        base.Destroyed();
    }

    public void SetRoomName(string name) => RoomName = name;
    public void ClearTeams() => (PlayersATeam, PlayersBTeam) = ("", "");
    public void AddPlayerToATeam(string player) => PlayersATeam += $"{player}\n";
    public void AddPlayerToBTeam(string player) => PlayersBTeam += $"{player}\n";

    public void UpdateGameRoomPanel()
    {
        // The add methods only append, so without this each update would repeat the players.
        ClearTeams();
        foreach (var player in GameVars.playersList)
            if (player.gameTeam == GameVars.GameTeam.TeamA)
                AddPlayerToATeam(player.ToString());
            else
                AddPlayerToBTeam(player.ToString());
    }
}
