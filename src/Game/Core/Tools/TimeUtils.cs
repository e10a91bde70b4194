using Ruckus.Engine;

namespace Ruckus.Game;

public static class TimeUtils
{
    /// <summary>"02:05" for 125 seconds.</summary>
    public static string ConvertSecToMin(int seconds) => $"{seconds / 60:00}:{seconds % 60:00}";

    /// <summary>Date and time in the game's own time zone, by the services' clock once the player has logged in: his own may be wrong.</summary>
    public static DateTime GetCurrentCET() => Clock.Utc + Ahead;

    /// <summary>Until a moment of that time; below 0 when it is over.</summary>
    public static double SecondsUntil(DateTime moment) => (moment - GetCurrentCET()).TotalSeconds;

    /// <summary>A moment of that time as the player's own clock shows it.</summary>
    public static DateTime ToOwn(DateTime moment) => Local(moment - Ahead);

    /// <summary>An hour that is told beforehand, in the player's own zone: whoever's clock is a little late doesn't read 11:59.</summary>
    public static DateTime InOwnZone(DateTime hour) => Local(hour.AddHours(-GameVars.time_zone));

    /// <summary>Where the player is.</summary>
    public static TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Local;

    static DateTime Local(DateTime utc) => TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(utc, DateTimeKind.Utc), Zone);

    static TimeSpan Ahead => TimeSpan.FromHours(GameVars.time_zone) + (AccountUserLoginData.IfAny?.ServicesAreAhead ?? default);

    /// <summary>A clock that all players of a match have in common: the room's, or in local play the game's own. It began before the match, whose own time <see cref="GameStateController.GetTime"/> tells.</summary>
    public static float GetTime() => NetworkUtils.IsDebug ? Clock.Time : (float)Network.Time;
}
