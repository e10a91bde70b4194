using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A worn card for the items of the match. The attributes are a JSON list.</summary>
public sealed record ParsedItem(string Key, int Level, string Attributes, string Rarity);

public static class ItemJsonParse
{
    /// <summary>One hero's reply. What can't be read is told about and left out.</summary>
    public static List<ParsedItem> ParseItemsFromJsonList(string json)
    {
        try
        {
            var heroes = Json.Parse(json);
            if (heroes.IsArray && (heroes.Count == 0 || heroes[0].IsObject) && heroes[0]["items"] is { IsArray: true } or { IsMissing: true })
                return Read(heroes[0]["items"]);
        }
        catch (FormatException)
        {
        }
        Log.Info(json == "{}" ? "Hero doesn't have items." : "Something went wrong with item parse.");
        return [];
    }

    /// <summary>The same entries in a document with the member "player_items".</summary>
    public static List<ParsedItem> ParseItemsFromJson(string json) => Read(Json.Parse(json)["player_items"][0]["items"]);

    static List<ParsedItem> Read(Json items) =>
    [
        .. items.Where(item => item["itemID"].Text != "null")
            .Select(item => new ParsedItem(item["itemID"].Text, item["level"].Int, item["attributes"].ToString(), item["rarity"].Text)),
    ];
}
