using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a player sees of his room until he has a hero.</summary>
static class RoomPanels
{
    static Canvas? canvas;
    static WaitingPanel? waiting;

    internal static void Show(ClientRoomCommunicator room)
    {
        if (GameManager.Instance is not { playerHeroInfo: null } match)
            return;
        if (canvas.OrNull() is null)
            (canvas = new("waiting")).Put(waiting = new(match.HomeButton));
        waiting!.Fill(GameVars.playersList);
    }

    internal static void Hide()
    {
        canvas.OrNull()?.Destroy();
        canvas = null;
    }
}
