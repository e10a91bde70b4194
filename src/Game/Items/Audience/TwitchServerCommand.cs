namespace Ruckus.Game;

/// <summary>One question to the service that speaks with the audience.</summary>
public abstract class TwitchServerCommand
{
    /// <param name="failed">There was no answer.</param>
    public abstract void Execute(Action<string> answered, Action? failed = null);

    protected static void Ask(string address, Dictionary<string, object?> fields, Action<string> answered, Action? failed)
    {
        if (TwitchVars.Service != "")
            PHPCommunicator.SendRequestCustomURL(address, fields, answered, (_, _) => failed?.Invoke());
    }
}

/// <summary>This channel's audience takes part from now on.</summary>
public sealed class RegisterTwitchPlayModeCommand : TwitchServerCommand
{
    public override void Execute(Action<string> answered, Action? failed = null) =>
        Ask(TwitchVars.REGISTER_STREAMER_URL, new() { ["RequestName"] = "login", ["channelName"] = TwitchChannelInfo.ChannelName }, answered, failed);
}

/// <summary>What does the audience want?</summary>
public sealed class ServerPingEventCommand : TwitchServerCommand
{
    public override void Execute(Action<string> answered, Action? failed = null) =>
        Ask(TwitchVars.PINGPONG_EVENT_STREAMER_URL, new()
        {
            ["RequestName"] = "check", ["channelName"] = TwitchChannelInfo.ChannelName, ["status"] = "1"
        }, answered, failed);
}

/// <summary>The audience has had its fun.</summary>
public sealed class TwitchChannelTurnOffCommand : TwitchServerCommand
{
    public override void Execute(Action<string> answered, Action? failed = null) =>
        Ask(TwitchVars.TURN_OFF_CHANNEL_URL, new()
        {
            ["action"] = "check", ["channelName"] = NetworkUtils.IsServer ? TwitchChannelInfo.ChannelName : TwitchPlayUser.ChannelName, ["status"] = "3"
        }, _ => answered(""), failed); // whatever it says to that is no wish
}
