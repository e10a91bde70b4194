namespace Ruckus.Game;

/// <summary>The streamer who plays here, and whether his audience takes part.</summary>
public static class TwitchPlayUser
{
    public static string ChannelName { get; private set; } = "";
    public static bool TwitchPlayGameStarted { get; set; }

    public static void BeginGame(string channel) => (ChannelName, TwitchPlayGameStarted) = (channel, true);
}
