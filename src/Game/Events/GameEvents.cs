using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What goes on in the town: seven kinds of days, one after the other.</summary>
public static class GameEvents
{
    // ---- their numbers
    public const int plantSale = 1, goldRush = 2, gemRush = 3, touchdown = 4, doubleKeys = 5, victories = 6, tournament = 7;

    /// <param name="End">By the clock of the services, as the begin.</param>
    public sealed record GameEvent(int eventID, DateTime Begin, DateTime End)
    {
        public bool IsRunning => Begin <= TimeUtils.GetCurrentCET() && !IsOver;
        public bool IsOver => End <= TimeUtils.GetCurrentCET();

        /// <summary>Until it begins, or ends.</summary>
        public double SecondsLeft => ((IsRunning ? End : Begin) - TimeUtils.GetCurrentCET()).TotalSeconds;

        public string Picture => eventID == doubleKeys ? "key" : $"toy_{pictures[eventID - 1]}";
    }

    static readonly string[] pictures = ["plant_range", "deck_box_4", "deck_box_2", "tower0", "clanBuilding", "bo_ban_skin_0", "trophy"];

    /// <summary>The first that isn't over: the next one takes its place by itself.</summary>
    public static GameEvent? Current => All.FirstOrDefault(one => !one.IsOver);

    public static GameEvent? Running => Current is { IsRunning: true } now ? now : null;

    /// <summary>The one of this kind that runs, or comes next.</summary>
    public static GameEvent? Next(int eventID) => All.FirstOrDefault(one => one.eventID == eventID && !one.IsOver);

    public static IEnumerable<GameEvent> All =>
        from entry in AccountUserLoginData.IfAny?.Record.events["eventsList"] ?? new()
        let id = entry["eventID"].Int
        where id > 0 && id <= pictures.Length
        select new GameEvent(id, Date(entry["start_date"]), Date(entry["end_date"]));

    static DateTime Date(Json date) => DateTime.TryParse(date.Text, CultureInfo.InvariantCulture, out var known) ? known : TimeUtils.GetCurrentCET();
}
