using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A worn card for the items of the match. The attributes are a JSON list.</summary>
public sealed record ParsedItem(string Key, int Level, string Attributes, string Rarity);

/// <summary>Reads the worn cards from the backend's replies.</summary>
public static class ItemJsonParse
{
    /// <summary>One hero's reply. Reading ends at the first thing that isn't as it should be; what came before it counts.</summary>
    public static List<ParsedItem> ParseItemsFromJsonList(string json)
    {
        var items = new List<ParsedItem>();
        try
        {
            var heroes = Json.Parse(json);
            if (!heroes.IsArray || heroes.Count > 0 && !heroes[0].IsObject)
                throw new FormatException("Not a list of heroes.");
            Read(heroes[0]["items"], items);
        }
        catch (FormatException)
        {
            Log.Info(json == "{}" ? "Hero doesn't have items." : "Something went wrong with item parse.");
        }
        return items;
    }

    /// <summary>The same entries in a document with the member "player_items".</summary>
    public static List<ParsedItem> ParseItemsFromJson(string json)
    {
        var items = new List<ParsedItem>();
        Read(Json.Parse(json)["player_items"][0]["items"], items);
        return items;
    }

    static void Read(Json entries, List<ParsedItem> items)
    {
        if (!entries.IsArray && !entries.IsMissing)
            throw new FormatException("The items are no list.");
        foreach (var item in entries)
        {
            if (!item.IsObject)
                throw new FormatException("An item is no object.");
            if (item["itemID"].Text != "null")
                items.Add(new(item["itemID"].Text, item["level"].Int, item["attributes"].ToString(), item["rarity"].Text));
        }
    }
}
