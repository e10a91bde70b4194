using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A streamer opens a match for his audience. The backend knows who is one.</summary>
public sealed class CreateTwtichPlayRoom : CreateGameUI
{
    readonly Label _streamerName;
    readonly Awaited loadingPanel;
    string channel = "";

    public CreateTwtichPlayRoom()
    {
        form.Put(new Label
        {
            HasTags = false, Align = Align.Centre, Overflow = Overflow.Shorten, Style = Theme.Body with { Colour = Theme.Gold, Weight = Weight.Black }
        }.As(out _streamerName));
        Body.Put(new Awaited { Dock = Dock.Fill }.As(out loadingPanel));
    }

    [Page("Open a match for an audience")]
    static CreateTwtichPlayRoom Streamers()
    {
        var page = Opened(new CreateTwtichPlayRoom());
        page.ShowFor(new() { registered = true, channelName = "pia", streamerName = "Pia plays" });
        return page;
    }

    protected override void Refresh()
    {
        ShowForm(false);
        loadingPanel.Wait();
        PHPCommunicator.Send(new AskForChannel { userID = GameVars.playerID }, LoggingResult, (_, _) => loadingPanel.OrNull()?.Fail(Refresh), isQuiet: true);
    }

    void LoggingResult(Streamer streamer)
    {
        if (this != null && isDisplayed)
            ShowFor(streamer);
    }

    void ShowFor(Streamer streamer)
    {
        if (!streamer.registered)
        {
            loadingPanel.ShowNothing(new("toy_postbox", "streamers_only"));
            return;
        }
        (channel, _streamerName.Text) = (streamer.channelName, streamer.streamerName);
        ShowForm(true);
        base.Refresh();
    }

    /// <summary>Else what is known of the streamer.</summary>
    void ShowForm(bool isOn)
    {
        form.SetActive(isOn);
        loadingPanel.SetActive(!isOn);
    }

    private protected override void CreateGameRequest(ClientNetworkManagerNew client, string name, string password)
    {
        TwitchPlayUser.BeginGame(channel);
        client.lobbyCommunicator.SendCreateTwitchPlayRoomRequest(name, password, channel, client.defaultRoomType);
    }
}
