namespace Ruckus.Game;

/// <summary>One question to the service that speaks with the audience.</summary>
public abstract class TwitchServerCommand
{
    public abstract void Execute(Action<string> answered);

    protected static void Ask(string address, Dictionary<string, object?> fields, Action<string> answered)
    {
        if (TwitchVars.Service != "")
            PHPCommunicator.SendRequestCustomURL(address, fields, answered);
    }
}

/// <summary>This channel's audience takes part from now on.</summary>
public sealed class RegisterTwitchPlayModeCommand : TwitchServerCommand
{
    public override void Execute(Action<string> answered) =>
        Ask(TwitchVars.REGISTER_STREAMER_URL, new() { ["RequestName"] = "login", ["channelName"] = TwitchChannelInfo.ChannelName }, answered);
}

/// <summary>What does the audience want?</summary>
public sealed class ServerPingEventCommand : TwitchServerCommand
{
    public override void Execute(Action<string> answered) =>
        Ask(TwitchVars.PINGPONG_EVENT_STREAMER_URL, new()
        {
            ["RequestName"] = "check", ["channelName"] = TwitchChannelInfo.ChannelName, ["status"] = "1"
        }, answered);
}

/// <summary>The audience has had its fun.</summary>
public sealed class TwitchChannelTurnOffCommand : TwitchServerCommand
{
    public override void Execute(Action<string> answered) =>
        Ask(TwitchVars.TURN_OFF_CHANNEL_URL, new() { ["action"] = "check", ["channelName"] = TwitchPlayUser.ChannelName, ["status"] = "3" }, answered);
}
