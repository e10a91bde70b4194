using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lists of records, bare or as the "items" of an object.</summary>
public static class JsonHelper
{
    sealed class Wrapper<T>
    {
        public T[] items = [];
    }

    public static string WrapArray(string jsonArray) => $"{{ \"items\": {jsonArray}}}";
    public static T[] FromJson<T>(string jsonArray) => FromJsonWrapped<T>(WrapArray(jsonArray));
    public static T[] FromJsonWrapped<T>(string jsonObject) => Records.Read<Wrapper<T>>(jsonObject).items;
    public static List<T> FromJsonList<T>(string jsonArray) => [.. FromJson<T>(jsonArray)];

    public static string ToJson<T>(T[] array, bool prettyPrint = false)
    {
        var whole = Records.Write(new Wrapper<T> { items = array });
        return prettyPrint ? whole.ToIndented() : whole.ToString();
    }

    /// <summary>An object for each entry; the backend wants its numbers as text.</summary>
    public static Json DictionaryToArborJson(Dictionary<string, int> dictionary) =>
        Json.Array([.. dictionary.Select(entry => new Json { [entry.Key] = Text(entry.Value) })]);

    /// <summary>What wasn't counted is 0.</summary>
    public static void SetSingleKeyFromListArborJSON(Json json, Dictionary<string, int> rewardsList, string key) =>
        json[key] = Text(rewardsList.GetValueOrDefault(key));

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
