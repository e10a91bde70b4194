using System.Globalization;

namespace Ruckus.Game;

/// <summary>What goes on in the town, one day after the other.</summary>
public static class GameEvents
{
    /// <param name="End">By the clock of the services, as the begin.</param>
    /// <param name="StartDay">A key, as the last day.</param>
    /// <param name="Figures">What the services fill into its texts.</param>
    public sealed record GameEvent(int eventID, DateTime Begin, DateTime End, string StartDay = "", string EndDay = "", params object?[] Figures)
    {
        public bool IsRunning => Begin <= TimeUtils.GetCurrentCET() && !IsOver;
        public bool IsOver => End <= TimeUtils.GetCurrentCET();

        /// <summary>Until it begins, or ends.</summary>
        public double SecondsLeft => TimeUtils.SecondsUntil(IsRunning ? End : Begin);

        bool IsWhole => Begin is { Hour: 0, Minute: 0 } || End is { Hour: 23, Minute: 59 };

        /// <summary>The event's days; with hours, in the player's own zone, if it doesn't last whole ones.</summary>
        public string When
        {
            get
            {
                if (IsWhole)
                    return StartDay == EndDay ? Localization.Localize(StartDay) : $"{Localization.Localize(StartDay)} - {Localization.Localize(EndDay)}";
                var (begin, end) = (TimeUtils.InOwnZone(Begin), TimeUtils.InOwnZone(End));
                return $"{DayOf(begin)} {HourOf(begin)} - {(begin.Date == end.Date ? "" : $"{DayOf(end)} ")}{HourOf(end)}";
            }
        }

        /// <summary>Of each day; nothing for whole ones.</summary>
        public string Hours
        {
            get
            {
                if (IsWhole)
                    return "";
                var (begin, end) = (TimeUtils.InOwnZone(Begin), TimeUtils.InOwnZone(End));
                return begin.Minute + end.Minute > 0 ? $"{HourOf(begin)}-{HourOf(end)}" : $"{begin.Hour}{Hour}-{end.Hour:D2}{Hour}";
            }
        }

        static string DayOf(DateTime day) => Localization.Localize($"day_{day.DayOfWeek}".ToLowerInvariant());

        static string Hour => Localization.Localize("player_info_last_login_h");

        static string HourOf(DateTime time) => time.ToString("HH:mm", CultureInfo.InvariantCulture);

        /// <summary>None for an operator's own event: its picture says what it is.</summary>
        public TownDay? Day => TownDays.Find(eventID);
        public string Title => TitleOf(eventID);

        /// <summary>Those of later times have a cup until their own picture has come.</summary>
        public string Picture => Day?.Picture ?? "toy_trophy";
    }

    /// <summary>A key.</summary>
    public static string TitleOf(int eventID) => TownDays.Find(eventID)?.Title ?? "contests";

    /// <summary>The first that isn't over: the next one takes its place by itself.</summary>
    public static GameEvent? Current => All.FirstOrDefault(one => !one.IsOver);

    public static GameEvent? Running => Current is { IsRunning: true } now ? now : null;

    /// <summary>The one of this kind that runs, or comes next.</summary>
    public static GameEvent? Next(int eventID) => All.FirstOrDefault(one => one.eventID == eventID && !one.IsOver);

    public static IEnumerable<GameEvent> All => Read(Known?.eventsList).Concat(Read(Known?.later));

    /// <summary>What is told after a log-in, one after the other: what runs, up to where the list's last kind appears for the first time.</summary>
    public static GameEvent[] Told
    {
        get
        {
            GameEvent[] list = [.. Read(Known?.eventsList)];
            return list.Length == 0 ? list : [.. list[..(Array.FindIndex(list, one => one.eventID == list[^1].eventID) + 1)].Where(one => one.IsRunning)];
        }
    }

    static GameEventsBase? Known => AccountUserLoginData.IfAny?.Record.events;

    static IEnumerable<GameEvent> Read(List<EventDate>? list) =>
        from entry in list ?? []
        where entry.eventID > 0
        select new GameEvent(entry.eventID, Date(entry.start_date), Date(entry.end_date), entry.start_day, entry.end_day, [.. entry.figures]);

    static DateTime Date(string date) => DateTime.TryParse(date, CultureInfo.InvariantCulture, out var known) ? known : TimeUtils.GetCurrentCET();
}
