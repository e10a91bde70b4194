using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Asks every few seconds what the audience wants, and lets it happen. Only a room does.</summary>
public sealed class TwitchPlayEventManager
{
    const int PING_SERVER_TIME = 3;

    TwitchServerCommand _serverCommand = new ServerPingEventCommand();

    public void StartTwitchPlay()
    {
        new RegisterTwitchPlayModeCommand().Execute(RegisterTwitchPlayResult);
        Ask();
    }

    /// <summary>One answer that fails to come doesn't end the audience's part in the match.</summary>
    void Ask() => _serverCommand.Execute(EventOverviewFromServer, AskAgain);

    void AskAgain() => GlobalSceneTimer.instance.StartTimer(PING_SERVER_TIME, Ask);

    /// <summary>Registered streamers are asked twice as often.</summary>
    void RegisterTwitchPlayResult(string answer)
    {
        if (Json.Parse(answer)["code"].Int == 1)
            Ask();
    }

    void EventOverviewFromServer(string answer)
    {
        AskAgain();
        var news = Json.Parse(answer);
        if (news["status"].Int != 0)
            foreach (var wish in news["events"])
                TrollFactory.Begin(wish["ID"].Int);
    }

    public void TurnOffChannelEvents()
    {
        _serverCommand = new TwitchChannelTurnOffCommand();
        _serverCommand.Execute(_ => Log.Info("<Twitch Play> Turn off!"));
    }
}

/// <summary>What an audience can wish for, by its number.</summary>
public static class TrollFactory
{
    public static void Begin(int wish)
    {
        if (TwitchControllerManager.instance is not { } scene)
            return;
        switch (wish)
        {
            case 0: scene.ActivateController<TP_CometController>(); break;
            case 1: scene.ActivateController<TP_IceHallController>(); break;
            case 2: scene.ActivateController<TP_BullsController>(); break;
            case 3: scene.ActivateController<TP_TomachawkController>(); break;
            default: Log.Warning($"The audience wants {wish}, which nobody knows."); break;
        }
    }
}
