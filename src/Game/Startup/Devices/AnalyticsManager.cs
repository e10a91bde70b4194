using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

public static partial class ZQK
{
    /// <summary>
    /// The one place that learns what players do. On a desktop nobody outside is
    /// told: each event is a line in the log, and each of its entries another one.
    /// </summary>
    public static partial class AnalyticsManager
    {
        public enum AnalyticsData { glider0, glider1, glider2, glider3, glider4, glider5, glider6, glider7, glider8, glider9, glider10 }

        /// <summary>What things are called in events.</summary>
        public static readonly IReadOnlyDictionary<AnalyticsData, string> analyticsData = new Dictionary<AnalyticsData, string>
        {
            [AnalyticsData.glider0] = "BASIC", [AnalyticsData.glider1] = "War Hawk", [AnalyticsData.glider2] = "Gamma", [AnalyticsData.glider3] = "Alien Blood",
            [AnalyticsData.glider4] = "Pony Revenge", [AnalyticsData.glider5] = "Stinky Dream",
            [AnalyticsData.glider6] = "Glazed Karma", [AnalyticsData.glider7] = "Spinfire",
            [AnalyticsData.glider8] = "Big Dreamer", [AnalyticsData.glider9] = "glider_9", [AnalyticsData.glider10] = "glider_10",
        };

        public static void SetEvent(string eventName) => Tell(nameof(SetEvent), eventName);
        public static void SetEvent(string eventName, string data) => Tell(nameof(SetEvent), $"{eventName}, {data}");
        public static void SetEvent(string eventName, float data) => SetEvent(eventName, data.ToString("0.###", CultureInfo.InvariantCulture));

        public static void SetEvent(string eventName, IEnumerable<string> data) =>
            SetEvent(eventName, data.Index().ToDictionary(entry => $"data{entry.Index}", entry => (object)entry.Item));

        public static void SetEvent(string eventName, IReadOnlyDictionary<string, object> data)
        {
            Tell(nameof(SetEvent), eventName);
            foreach (var (key, value) in data)
                Log.Info(string.Create(CultureInfo.InvariantCulture, $"{key} = {value}"));
        }

        public static void SetProgressionEventStart(string eventName) => Tell(nameof(SetProgressionEventStart), eventName);
        public static void SetProgressionEventComplete(string eventName) => Tell(nameof(SetProgressionEventComplete), eventName);
        public static void SetTutorialComplete(string eventName) => Tell(nameof(SetTutorialComplete), eventName);
        public static void SetTutorialComplete(string eventName, int stage) => Tell(nameof(SetTutorialComplete), $"{eventName}, {stage}");
        public static void SetLevelComplete(string eventName, int level) => Tell(nameof(SetLevelComplete), $"{eventName}, {level}");

        public static void SetPurchaseEvent(float purchaseAmount, string currency, string packageName) =>
            Tell(nameof(SetPurchaseEvent), string.Create(CultureInfo.InvariantCulture, $"{packageName}, {purchaseAmount} {currency}"));

        public static void SetPlayerID(int id) => Tell(nameof(SetPlayerID), $"{id}");

        /// <summary>What a recording of the screen is marked with.</summary>
        public static void SmartlookEvent(string eventName) => Tell(nameof(SmartlookEvent), eventName);

        public static void OpenShopEvent() => Tell(nameof(OpenShopEvent), OPENSHOP);

        /// <returns>Nothing for a name that isn't in the list.</returns>
        public static string GetAnalyticsDataName(string param) =>
            Enum.TryParse<AnalyticsData>(param, ignoreCase: true, out var data) ? analyticsData.GetValueOrDefault(data) ?? "" : "";

        static void Tell(string operation, string what) =>
            Log.Info(string.Create(CultureInfo.InvariantCulture, $"{operation}: {what}, t = {Clock.Real:0.###}"));
    }
}
