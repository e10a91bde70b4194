using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What bots wear in a match of accounts: as many cards of each rarity as its people have on average, and the same ones.</summary>
public static class BotItemDedicatedController
{
    static readonly string[] rarities = ["epic", "rare", "common"];

    /// <summary>Once it is known what everybody has come with.</summary>
    public static void DedicateItemsToBots()
    {
        var people = GameVars.heroesList.FindAll(hero => hero.playerID > 0);
        if (people.Count == 0 || people.Count < GameVars.playersList.Count(player => !player.isBot) || people.Exists(hero => hero.Cards is null))
            return;
        var cards = ForBots([.. people.Select(hero => hero.Cards!)]);
        foreach (var bot in GameVars.heroesList)
            if (bot.playerID <= 0 && bot.Cards is null)
                bot.Wear(cards);
    }

    /// <param name="worn">What each of the people wears, as the accounts tell it.</param>
    public static string ForBots(IReadOnlyList<string> worn)
    {
        var all = worn.SelectMany(cards => Json.Parse(cards)[0]["items"]).ToArray();
        return Json.Array(new Json
        {
            ["items"] = Json.Array([.. rarities.SelectMany(Share)]),
        }).ToString();

        IEnumerable<Json> Share(string rarity)
        {
            var some = all.Where(card => card["rarity"].Text == rarity).ToArray();
            return some.Take(some.Length / worn.Count);
        }
    }
}
