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
        PHPCommunicator.SendRequest(APIServices.twitchPlayUserLogin, new() { ["userID"] = GameVars.playerID }, LoggingResult, (_, _) => LoggingResult("{}"));
    }

    void LoggingResult(string reply)
    {
        if (this == null || !isDisplayed)
            return;
        var streamer = Json.Parse(reply);
        if (!streamer["registered"].Bool)
        {
            Show(noReggisteredPanel);
            return;
        }
        (channel, _streamerName.Text) = (streamer["channelName"].Text, streamer["streamerName"].Text);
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
