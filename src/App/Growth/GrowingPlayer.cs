using System.Globalization;
using System.Net.Http;
using System.Net.Http.Headers;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;

namespace Ruckus.App;

/// <summary>
/// A player who takes all that is offered for nothing. Coins go to the team, to gear and to heroes, each its share of what was earned; gems buy heroes.
/// </summary>
sealed class GrowingPlayer
{
    const float forTeam = 0.25f, forGear = 0.35f, forHeroes = 0.4f;
    const int competitive = 1;

    readonly Backend backend;
    readonly HttpClient client;
    readonly HandTime time;
    readonly int battles, matches;
    readonly Random chance;
    readonly Json heroes = Json.Parse(Documents.Read("heroes.json"))["heroes"], levels = Json.Parse(Documents.Read("items.json"))["levels"],
        prices = Json.Parse(Documents.Read("autobattler.json"));
    string token = "";
    int id, coins, earned, usedCopies, defeats, day;
    bool isThrough;
    float onTeam, onGear, onHeroes;
    Json record = new();

    GrowingPlayer(Backend backend, HttpClient client, HandTime time, int battles, int matches, int seed)
    {
        (this.backend, this.client, this.time, this.battles, this.matches) = (backend, client, time, battles, matches);
        chance = new(seed);
    }

    /// <summary>The day on which each quest was won.</summary>
    public string Quests { get; private set; } = "";
    public int MostDefeats { get; private set; }

    public static async Task<GrowingPlayer> Begin(Backend backend, HttpClient client, HandTime time, int battles, int matches, int seed)
    {
        var player = new GrowingPlayer(backend, client, time, battles, matches, seed);
        await player.LogIn();
        await player.Ask("POST players/free-hero", ("heroID", "thief"));
        await player.Ask("POST players/tutorialProgress", ("tutorialProgress", 1));
        return player;
    }

    async Task LogIn()
    {
        record = Json.Parse((await Send("POST api/v1/loginzqk", ("id", Secret), ("deviceID", Secret), ("type", "device"))).Text)["player_data"];
        (token, id) = (record["token"].Text, record["userID"].Int);
        Look(record["softCurrency"].Int);
    }

    string Secret { get; } = Guid.NewGuid().ToString("N");

    // ---- a day

    /// <summary>What a day has brought, and how the player stands at its end.</summary>
    internal sealed record Day(int Coins, int Spent, int Gems, int Copies, int Used, int Gear, int Heroes, int Waiting, int Quest, int Rises, int Won,
        int Level, int Xp)
    {
        public const string Head = " day   coins  spent   gems  copies   used   gear  heroes   wait  quest  rises   won  level      xp";

        static readonly (Func<Day, int> Read, int Width)[] columns =
        [
            (one => one.Coins, 8), (one => one.Spent, 7), (one => one.Gems, 7), (one => one.Copies, 8), (one => one.Used, 7), (one => one.Gear, 7),
            (one => one.Heroes, 8), (one => one.Waiting, 7), (one => one.Quest, 7), (one => one.Rises, 7), (one => one.Won, 6),
            (one => one.Level, 7), (one => one.Xp, 8),
        ];

        /// <summary>Means of several players.</summary>
        public static string Line(int day, List<Day> played) => $"{day,4}" + string.Concat(columns.Select(column =>
            played.Average(column.Read).ToString("0.#", CultureInfo.InvariantCulture).PadLeft(column.Width)));
    }

    public async Task<Day> Play()
    {
        day++;
        var (before, spent, had, used) = (earned, onTeam + onGear + onHeroes, await Copies(), usedCopies);
        await LogIn();
        var (gear, won) = (0, 0);
        for (var game = 0; game < Math.Max(battles, matches); game++)
        {
            await Collect();
            gear += await Spend();
            if (game < battles && await Fight())
                won++;
            if (game < matches)
                await Match(game % 2 == day % 2);
            time.Pass(15);
        }
        await Collect();
        gear += await Spend();
        var copies = await Copies() + usedCopies - had - used;
        return new(earned - before, (int)(onTeam + onGear + onHeroes - spent), record["hardCurrency"].Int, copies, usedCopies - used, gear,
            (await Ask("GET players/heroes"))["heroes"].Count(hero => hero["owned"].Bool), await Waiting(), Quest, Team.Sum(unit => unit["level"].Int) - Team.Count, won,
            record["account_level"].Int, record["xp"].Int);
    }

    int Quest => record["adventure"]["quests"].FirstOrDefault(quest => quest["status"].Text == "current")?["quest_id"].Int ?? 0;
    Json Team => record["formation"]["units"];

    /// <summary>With the team as it stands, against the enemy of his quest.</summary>
    async Task<bool> Fight()
    {
        var pairing = await Ask("GET matching");
        var isWon = AutoBattle.IsWon(pairing["enemy_formation"].Int, chance.Next(), AutoBattlerFormation.parseJson(pairing["my_formation"].ToString()),
            (await Ask("GET cards")).ToString(), (await Ask("GET cards/get-items-equipped")).ToString());
        time.Pass(3);
        var quest = Quest;
        await Ask("POST players/single", ("battleHistories", Json.Array(Deeds(id, "TeamA", isWon), new Json { ["playerID"] = "-1", ["name"] = "" })));
        await Refresh();
        if (Quest != quest)
            Quests += $"{quest}:{day} ";
        isThrough |= Quest == 0; // the last one can be fought again
        defeats = isWon || isThrough ? 0 : defeats + 1;
        MostDefeats = Math.Max(MostDefeats, defeats);
        return isWon;
    }

    async Task Match(bool isWon)
    {
        time.Pass(12);
        var instance = Guid.NewGuid().ToString("N");
        var room = await backend.KeepMatch(new()
        {
            ["instance"] = instance, ["key"] = instance, ["mode"] = competitive,
            ["seats"] = Json.Array(new Json { ["player"] = id, ["team"] = 1, ["watches"] = false, ["wasIn"] = true }),
        });
        var own = token;
        token = room;
        await Ask("POST server/match", ("battleHistories", Json.Array(Deeds(id, "TeamA", isWon), Deeds(-1, "TeamB", !isWon))), ("startTime", "2026-01-01 00:00:00"));
        token = own;
        time.Pass(3); // the cards are his then
    }

    static Json Deeds(int player, string team, bool isWon) => new()
    {
        ["playerID"] = $"{player}", ["is_leaver"] = "False", ["hero"] = "grandma", ["team"] = team, ["status"] = isWon ? "win" : "lose",
        ["kills"] = "5", ["deaths"] = "3", ["assist"] = "5", ["minionKills"] = "40", ["damageDone"] = "1500", ["plantsPlanted"] = "3",
        ["PowerupUsedList"] = Json.Array(new Json { ["mines"] = "2" }), ["coinsCollected"] = "80", ["towersKilled"] = "1", ["is_tournament"] = "0",
    };

    // ---- what is taken

    async Task Collect()
    {
        await Try("POST decks/claimfree", ("freedeck", 1));
        await Try("POST decks/claimfree", ("freedeck", 2));
        await Try("POST claim/daily");
        await Try("POST adventure/deck/claim", ("type", "free"));
        await Refresh();
        foreach (var quest in record["dailyQuests"]["quests"].ToArray())
            await Try("POST daily-quests/claim", ("questID", quest["id"].Int));
        await Try("POST daily-quests/piggy-bank", ("type", "free"));
        foreach (var achievement in (await Ask("GET achievements"))["achievements"].ToArray())
            while (await Try("POST achievements/claim", ("achievementName", achievement["achievemnt_id"].Text))) { }
        await Refresh();
    }

    // ---- what is bought

    async Task<int> Spend()
    {
        while (await Raise()) { }
        while (await BuyHero()) { }
        var gear = 0;
        while (await Upgrade())
            gear++;
        await Dress();
        await Refresh();
        return gear;
    }

    /// <summary>The weakest of four heroes; the fifth place is needed for the next copy.</summary>
    async Task<bool> Raise()
    {
        const int most = 4;
        if (Team.Where(unit => unit["typeOfActor"].Int == 0).Take(most).MinBy(unit => unit["level"].Int) is not { } weakest || weakest["level"].Int >= most)
            return false;
        var name = $"{(GameVars.TypeOfCategory)weakest["typeOfCategory"].Int}";
        var isAlone = (await Ask("GET players/heroes"))["heroes"].First(hero => hero["hero_ID"].Text == name)["maxGridCount"].Int < 2;
        var terms = prices["unit_prices"].First(row => row["typeOfActor"].Int == 0);
        var price = terms["price"].Int + weakest["level"].Int * terms["increment"].Int + (isAlone ? HeroCopies.PriceOfNext(1) : 0);
        if (onTeam + price > earned * forTeam || coins < price)
            return false;
        if (isAlone)
            await Ask("POST addMaxGridUnits", ("heroID", name));
        weakest["level"] = weakest["level"].Int + 1;
        await Ask("POST formation/save", ("heroes", record["formation"]));
        onTeam += price;
        return true;
    }

    async Task<bool> BuyHero()
    {
        var owned = (await Ask("GET players/heroes"))["heroes"].Where(hero => hero["owned"].Bool).Select(hero => hero["hero_ID"].Text).ToHashSet();
        if (heroes.Where(hero => !owned.Contains(hero["hero_ID"].Text) && hero["soft_currency"].Int > 0).MinBy(hero => hero["soft_currency"].Int) is not { } next)
            return false;
        if (await Try("POST shop/purchase/hero", ("heroID", next["hero_ID"].Text), ("skinID", 0), ("currencyType", "hard_currency")))
            return true;
        var price = next["soft_currency"].Int;
        if (onHeroes + price > earned * forHeroes || !await Try("POST shop/purchase/hero", ("heroID", next["hero_ID"].Text), ("skinID", 0), ("currencyType", "soft_currency")))
            return false;
        onHeroes += price;
        return true;
    }

    /// <summary>Each hero of the team wears the highest piece in each slot, as far as the gear points go.</summary>
    async Task Dress()
    {
        var best = (await Ask("GET cards")).GroupBy(card => card["category"].Text).Select(slot => slot.OrderByDescending(card => card["level"].Int).ToArray()).ToArray();
        foreach (var unit in Team.Where(unit => unit["typeOfActor"].Int == 0))
            foreach (var slot in best)
                foreach (var card in slot)
                    if (await Try("POST cards/equip", ("heroID", (GameVars.TypeOfCategory)unit["typeOfCategory"].Int), ("itemIDs", Json.Array(card["itemID"])), ("delete", 0)))
                        break;
    }

    /// <summary>Whichever piece is the cheapest to raise.</summary>
    async Task<bool> Upgrade()
    {
        var ready = (await Ready()).OrderBy(one => one.Price).FirstOrDefault();
        if (ready.Id is null || onGear + ready.Price > earned * forGear || !await Try("POST cards/upgrade", ("itemID", ready.Id)))
            return false;
        onGear += ready.Price;
        usedCopies += ready.Copies;
        return true;
    }

    /// <summary>Pieces that have all copies for their next level.</summary>
    async Task<List<(string? Id, int Price, int Copies)>> Ready() =>
        [.. (await Ask("GET cards")).Where(card => card["level"].Int < levels[card["rarity"].Text].Count)
            .Select(card => (Card: card, Next: levels[card["rarity"].Text][card["level"].Int]))
            .Where(one => one.Card["quantity"].Int >= one.Next["card_required"].Int)
            .Select(one => ((string?)one.Card["itemID"].Text, one.Next["level_up_price"].Int, one.Next["card_required"].Int))];

    async Task<int> Waiting() => (await Ready()).Count;
    async Task<int> Copies() => (await Ask("GET cards")).Sum(card => card["quantity"].Int);

    // ---- asking

    async Task Refresh() => record = await Ask("GET players/info", ("userID", id));

    async Task<bool> Try(string request, params (string Name, object Value)[] fields) => (await Send(Address(request), fields)).IsGranted;

    async Task<Json> Ask(string request, params (string Name, object Value)[] fields)
    {
        var (isGranted, text) = await Send(Address(request), fields);
        return isGranted ? Json.Parse(text) : throw new IOException($"{request}: {text}");
    }

    static string Address(string request) => request.Insert(request.IndexOf(' ') + 1, "api/v1/");

    async Task<(bool IsGranted, string Text)> Send(string request, params (string Name, object Value)[] fields)
    {
        var form = fields.Select(field => KeyValuePair.Create(field.Name, $"{field.Value}"));
        var (method, path) = (request[..request.IndexOf(' ')], request[(request.IndexOf(' ') + 1)..]);
        using var message = method == "GET"
            ? new HttpRequestMessage(HttpMethod.Get, path + "?" + string.Join('&', form.Select(field => $"{field.Key}={Uri.EscapeDataString(field.Value)}")))
            : new HttpRequestMessage(HttpMethod.Post, path) { Content = new FormUrlEncodedContent(form) };
        if (token != "")
            message.Headers.Authorization = new AuthenticationHeaderValue("Bearer", token);
        using var answer = await client.SendAsync(message);
        var text = await answer.Content.ReadAsStringAsync();
        if (answer.IsSuccessStatusCode && text.Contains("\"purse\"") && Json.Parse(text) is var document)
            Look((document.IsArray ? document[0] : document)["purse"]["softCurrency"].Int);
        return (answer.IsSuccessStatusCode, text);
    }

    /// <summary>What there is more of than before was earned.</summary>
    void Look(int now)
    {
        earned += Math.Max(0, now - coins);
        coins = now;
    }
}
