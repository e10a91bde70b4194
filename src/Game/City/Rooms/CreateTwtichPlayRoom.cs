using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A streamer opens a match for his audience. The backend knows who is one.</summary>
public sealed class CreateTwtichPlayRoom : CreateGameUI
{
    readonly Label _streamerName;
    readonly EmptyNotice noReggisteredPanel;
    readonly Spinner loadingPanel;
    string channel = "";

    public CreateTwtichPlayRoom()
    {
        form.Put(new Label
        {
            HasTags = false, Align = Align.Centre, Overflow = Overflow.Shorten, Style = Theme.Body with { Colour = Theme.Gold, Weight = Weight.Black }
        }.As(out _streamerName));
        Body.Put(new EmptyNotice("toy_postbox", "streamers_only").As(out noReggisteredPanel));
        Body.Put(new Spinner { Dock = Dock.Centre, Size = new(70) }.As(out loadingPanel));
    }

    protected override void Refresh()
    {
        Show(loadingPanel);
        PHPCommunicator.Send(new AskForChannel { userID = GameVars.playerID }, LoggingResult, (_, _) => LoggingResult(new()));
    }

    void LoggingResult(Streamer streamer)
    {
        if (this == null || !isDisplayed)
            return;
        if (!streamer.registered)
        {
            Show(noReggisteredPanel);
            return;
        }
        (channel, _streamerName.Text) = (streamer.channelName, streamer.streamerName);
        Show(form);
        base.Refresh();
    }

    void Show(Element view)
    {
        foreach (var one in (Element[])[form, noReggisteredPanel, loadingPanel])
            one.SetActive(one == view);
    }

    private protected override void CreateGameRequest(ClientNetworkManagerNew client, string name, string password)
    {
        TwitchPlayUser.BeginGame(channel);
        client.lobbyCommunicator.SendCreateTwitchPlayRoomRequest(name, password, channel, client.defaultRoomType);
    }
}
