using Ruckus.Engine;

namespace Ruckus.Game;

public static partial class ZQK
{
    /// <summary>The one place that learns what players do.</summary>
    public static partial class AnalyticsManager
    {
        public static void SetEvent(string eventName) => Tell(nameof(SetEvent), eventName);
        public static void SetEvent(string eventName, string data) => Tell(nameof(SetEvent), $"{eventName}, {data}");
        public static void SetEvent(string eventName, float data) => SetEvent(eventName, data.ToString("0.###"));
        public static void SetEvent(string eventName, IEnumerable<string> data) => SetEvent(eventName, string.Join(", ", data));

        static void Tell(string operation, string what) => Log.Info($"{operation}: {what}, t = {Clock.Real:0.###}");
    }
}
