namespace Ruckus.Game;

/// <summary>Where the service answers that asks an audience what shall happen.</summary>
public static class TwitchVars
{
    /// <summary>The service's address, such as "http://localhost:14290/", from the environment that rooms are started in. Without one nobody is asked.</summary>
    public static string Service { get; set; } = Environment.GetEnvironmentVariable("RUCKUS_AUDIENCE") ?? "";

    public static string REGISTER_STREAMER_URL => $"{Base}index2.php?";
    public static string PINGPONG_EVENT_STREAMER_URL => REGISTER_STREAMER_URL;
    public static string TURN_OFF_CHANNEL_URL => $"{Base}limit_check.php?";

    /// <summary>Often typed without its beginning or end.</summary>
    static string Base => $"{(Service.Contains("://") ? "" : "http://")}{Service.TrimEnd('/')}/";
}
