using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where the older pages lead: the same rooms and searches as the newer ones.</summary>
static class OlderWays
{
    internal static ClientNetworkManagerNew? Network => ClientNetworkManagerNew.Instance.OrNull();

    internal static void MatchMe()
    {
        Wait("older_patience", "older_connecting");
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

    /// <summary>A page of the town. It lies over the one that asks for it where there is no hub.</summary>
    internal static T Page<T>(Element by) where T : HubPage, new() => GuiOrganize.instance.OrNull()?.Panel<T>() ?? by.Canvas!.Put(new T());

    internal static void Rooms(Element by, bool watches) => Page<JoinRoomPanelUI>(by).Open(watches);

    /// <summary>Leaves the room for good, if that is meant.</summary>
    internal static void AskToLeave(BasePanel panel) =>
        MessageBox.Show(MessageBox.Type.Answer, Localization.Localize("older_leave"), Localization.Localize("older_leave_sure"), yes =>
        {
            if (!yes)
                return;
            ClientRoomCommunicator.LeaveForGood();
            panel.showHide(false);
        });
}
