using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>The numbers of the balance documents, as prices and rewards need them. Clients get the same documents.</summary>
public sealed class Balance
{
    /// <summary>What the lobby and the rooms hand out in one piece.</summary>
    static readonly string[] bundle =
    [
        "vars", "heroes", "items", "elixir", "account_level", "leagues", "league_decks", "banners", "video_tutorials",
        "sunday_smash", "sunday_smash_rewards", "autobattler", "wave_formations",
    ];

    readonly Func<string, string> read;
    readonly Json items, accountLevels;

    /// <param name="read">Gives a document by its file name; without it the built-in ones serve.</param>
    public Balance(Func<string, string>? read = null)
    {
        this.read = file => file == "heroes.json" ? WithAllForBots((read ?? BuiltIn)(file)) : (read ?? BuiltIn)(file);
        (items, accountLevels) = (Document("items"), Document("account_level")["account_level"]);
        Config = Records.Read<Configuration>(Document("config"));
        Economy = Document("economy");
        Heroes = Document("heroes")["heroes"];
        Plants = Document("plants")["plants"];
        Enemies = Document("wave_formations")["formations"];
        (VictoryHours, VictoryPrizes) = (Document("sunday_smash"), Document("sunday_smash_rewards"));
        EventPlan = [.. Economy["events"]["weeks"].SelectMany(week => week.Select(id => id.Int))];
        (AutoBattler, Videos) = (Document("autobattler"), Document("video_tutorials")["videos"]);
        var (decks, vars) = (Document("league_decks")["leagues"], Document("vars"));
        Leagues = [.. Document("leagues")["leagues"].Select((row, index) => new League(index + 1, row, decks[index]))];
        Cards = items["items"].Select(item => new CardKind(item)).ToDictionary(card => card.Id);
        GearLevels = items["levels"].Keys.ToDictionary(rarity => rarity, rarity => items["levels"][rarity].ToList());
        Roles = vars["Heroes"] is var heroes ? heroes.Keys.ToDictionary(name => name, name => UnitNumbers.OfRole(heroes[name]["role"].Text)) : [];
        MaxPlantLevel = vars["GameVars"]["MAX_PLANT_LEVEL"].Int;
        HeroNames = [.. Heroes.Select(hero => hero["hero_ID"].Text)];
        var whole = new Json();
        foreach (var name in bundle)
            whole[name] = Document(name);
        whole["vars_test"] = whole["vars"];
        whole["cup"] = Cup;
        Bundle = whole.ToString();
        Mark = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Bundle + Document("config"))))[..8];
    }

    /// <summary>All documents that clients and rooms ask for at once.</summary>
    public string Bundle { get; }

    /// <summary>Another one when something in them or in the configuration has changed.</summary>
    public string Mark { get; }
    public Configuration Config { get; }

    /// <summary>Rules that no client reads.</summary>
    public Json Economy { get; }

    /// <summary>What players read of them about cups.</summary>
    public Json Cup => new() { ["bracket_soft"] = Economy["bracket_soft"], ["brackets"] = Economy["brackets"] };

    /// <summary>In the order of the shop.</summary>
    public Json Heroes { get; }
    public Json Plants { get; }
    public int MaxPlantLevel { get; }
    public Json AutoBattler { get; }

    /// <summary>Waves that the auto-battler sends, one schedule for each quest of the adventure.</summary>
    public Json Enemies { get; }
    public Json Videos { get; }

    /// <summary>When the board of victories is open, and what its places bring.</summary>
    public Json VictoryHours { get; }
    public Json VictoryPrizes { get; }

    /// <summary>The event of each day, over and over.</summary>
    public IReadOnlyList<int> EventPlan { get; }
    public IReadOnlyList<string> HeroNames { get; }

    /// <summary>A hero's role as a number.</summary>
    public IReadOnlyDictionary<string, int> Roles { get; }
    public IReadOnlyList<League> Leagues { get; }
    public IReadOnlyDictionary<string, CardKind> Cards { get; }

    /// <summary>By rarity; a row says what the way to its level takes.</summary>
    public IReadOnlyDictionary<string, List<Json>> GearLevels { get; }

    public Json Hero(string name) =>
        Heroes.FirstOrDefault(hero => hero["hero_ID"].Text == name) ?? throw new Refusal(Reason.UnknownThing, "There is no such hero.");

    public CardKind Card(string id) => Cards.GetValueOrDefault(id) ?? throw new Refusal(Reason.UnknownThing, "There is no such card.");

    public League League(int number) => Leagues[Math.Clamp(number, 1, Leagues.Count) - 1];

    /// <summary>The row of the level that so much experience makes.</summary>
    public Json AccountLevel(int xp) => accountLevels.Last(row => row["fromPoints"].Int <= xp);

    /// <summary>How much his hero and his friends bear, and how hard the friends strike, in the match of somebody who has played so many in the arena.</summary>
    public (float Hero, float Friends, float Blows) FirstMatches(int played)
    {
        return (In("coefficient_battle1"), In("coefficient_battle2"), In("coefficient_fc_bot"));
        float In(string name) => Economy["match"][name] is var matches ? matches[Math.Min(played, matches.Count - 1)].Float : 1;
    }

    /// <summary>Cards that a player of this league may find. A league without any of the rarity borrows those that come first.</summary>
    public List<CardKind> CardsFor(int league, string rarity)
    {
        var all = Cards.Values.Where(card => card.Rarity == rarity).ToList();
        return all.FindAll(card => card.League <= Math.Max(league, all.Min(one => one.League)));
    }

    /// <summary>What a hero wears whom the player gets on his first day.</summary>
    public Dictionary<string, string> FirstGear => Economy["start"]["worn"].Select(card => Card(card.Text)).ToDictionary(card => card.Slot, card => card.Id);

    /// <summary>Copies that a card can still take on its way to the last level; 0 or less when it has them all.</summary>
    public int MissingCopies(CardKind kind, Card? owned) =>
        GearLevels[kind.Rarity].Skip(owned?.Level ?? 0).Sum(row => row["card_required"].Int) - (owned?.Copies ?? 0);

    /// <summary>There is a card that a player can raise, now or later.</summary>
    public bool CanRaise(Account account) => Cards.Values.Any(kind => (account.Cards.GetValueOrDefault(kind.Id)?.Level ?? 0) < GearLevels[kind.Rarity].Count)
        || account.OtherCards.Values.Any(cards => cards.Values.Any(card => card.Level < GearLevels["common"].Count));

    /// <summary>What any hero may wear; one more with each level of the account.</summary>
    public int GearPoints(Account account) => Economy["start"]["gear_points"].Int - 1 + AccountLevel(account.Xp)["level"].Int;

    public int MasteryPoints(int mastery) => Economy["mastery"]["masterQuestItemPoints"].Where(row => row[0].Int <= mastery).Sum(row => row[1].Int);

    /// <summary>A document as it is handed out, such as "vars.json". Thousands may wait for it at the same time, so they share one text.</summary>
    public string Text(string file) => read(file) is var text && handedOut.TryGetValue(file, out var same) && same == text ? same : handedOut[file] = text;

    readonly ConcurrentDictionary<string, string> handedOut = [];

    public bool Has(string file) => typeof(Balance).Assembly.GetManifestResourceInfo($"Balance/{file}") != null;

    Json Document(string name) => Json.Parse(read($"{name}.json"));

    /// <summary>Bots may play every hero.</summary>
    static string WithAllForBots(string heroes)
    {
        var document = Json.Parse(heroes);
        document["rotation"] = Json.Array([.. document["heroes"].Select(hero => hero["hero_ID"])]);
        return document.ToString();
    }

    static string BuiltIn(string file)
    {
        using var stream = typeof(Balance).Assembly.GetManifestResourceStream($"Balance/{file}")
            ?? throw new FileNotFoundException($"There is no document {file}.");
        using var reader = new StreamReader(stream, Encoding.UTF8);
        return reader.ReadToEnd();
    }
}
