using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Whose audience takes part in the match of this room.</summary>
public static class TwitchChannelInfo
{
    public static string ChannelName { get; private set; } = "";
    public static string StreamerName { get; private set; } = "";

    /// <summary>The lobby's number for it: the streamer's own.</summary>
    public static int TwitchRoomID { get; private set; }
    public static bool TwitchInitialized { get; private set; }

    public static void SetTwitchChannelInfo(int room, string streamer, string channel)
    {
        ChannelName = channel;
        Log.Info($"<Twitch play>Set channel: {channel}");
        StreamerName = streamer;
        TwitchRoomID = room;
        TwitchInitialized = true;
    }
}
