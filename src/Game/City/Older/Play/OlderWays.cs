using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where the older pages lead: the same rooms and searches as the newer ones.</summary>
static class OlderWays
{
    internal static ClientNetworkManagerNew? Network => ClientNetworkManagerNew.Instance.OrNull();

    internal static void MatchMe()
    {
        Wait("please_wait", "room_connecting");
        Network?.buttonMatchMe();
    }

    /// <summary>Without a lobby nobody answers, and nobody waits.</summary>
    internal static void Wait(string title, string text)
    {
        if (Network is { lobbyCommunicator.connectedToLobby: true })
            MessageBox.Show(MessageBox.Type.Wait, Localization.Localize(title), Localization.Localize(text));
        else
            Tell("no_internet_connection_title", "needs_others");
    }

    internal static void Tell(string title, string text) =>
        MessageBox.Show(MessageBox.Type.Info, Localization.Localize(title), Localization.Localize(text), _ => MessageBox.ForceHide());

    internal static void Soon(GameModeType mode) => Tell($"gameMode_{mode}", "comingSoon");

    /// <summary>The list lies over the page that asks for it, where there is no hub.</summary>
    internal static void Rooms(Element by, bool watches) =>
        (GuiOrganize.instance.OrNull()?.JoinRoomPanelUI ?? by.Canvas!.Put(new JoinRoomPanelUI())).Open(watches);

    /// <summary>Leaves the room for good, if that is meant.</summary>
    internal static void AskToLeave(BasePanel panel) => MessageBox.AskToLeaveRoom(() =>
    {
        ClientRoomCommunicator.LeaveForGood();
        panel.showHide(false);
    });
}
