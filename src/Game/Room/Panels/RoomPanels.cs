using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a player sees of his room until he has a hero: who has come, or all that can be chosen and arranged there, if there is a clock or an administrator.</summary>
static class RoomPanels
{
    static Canvas? canvas;
    static CreateTeam? teams;

    internal static void Show(ClientRoomCommunicator room)
    {
        if (GameManager.Instance is not { playerHeroInfo: null } match)
            return;
        if (!room.HasClock && !GameVars.playersList.Exists(player => player.isAdmin))
        {
            WaitForPlayersUI.Shown?.Fill(GameVars.playersList.Find(player => player.playerID == GameVars.playerID) is { } own
                ? GameVars.playersList.Where(player => IsBeside(own, player)) : GameVars.playersList);
            return;
        }
        if (canvas.OrNull() is null)
        {
            WaitForPlayersUI.Shown?.SetActive(false);
            canvas = new("waiting") { Children = [teams = new(room, match.HomeButton), new MessageBox()] };
        }
        teams?.setNewPlayers();
    }

    /// <summary>Teams of the lobby stand before the room has sorted its players.</summary>
    static bool IsBeside(PlayerInfo own, PlayerInfo other) => own.teamID > 0 ? other.teamID == own.teamID : other.gameTeam == own.gameTeam;

    internal static void Hide()
    {
        canvas.OrNull()?.Destroy();
        canvas = null;
    }
}
