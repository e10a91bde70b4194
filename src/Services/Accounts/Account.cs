using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>All that the game keeps of a player. Stored as one text; what an older process doesn't know it hands on.</summary>
public sealed partial class Account
{
    static readonly JsonSerializerOptions form = new()
    {
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
        Converters = { new JsonStringEnumConverter() },
        PreferredObjectCreationHandling = JsonObjectCreationHandling.Replace,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { WriteNothingToo } },
    };

    /// <summary>0 and false are left out, for that is what is read where nothing stands. Not so where a new account begins with something else.</summary>
    static void WriteNothingToo(JsonTypeInfo type)
    {
        if (type.CreateObject?.Invoke() is { } fresh && type.Kind == JsonTypeInfoKind.Object)
            foreach (var member in type.Properties)
                if (member.PropertyType.IsValueType && member.Get?.Invoke(fresh) is { } first && !first.Equals(Activator.CreateInstance(member.PropertyType)))
                    member.ShouldSerialize = (_, _) => true;
    }

    [JsonIgnore] public int Id { get; set; }
    [JsonIgnore] public int Version { get; set; }
    [JsonExtensionData] public Dictionary<string, JsonElement>? Newer { get; set; }

    // ---- the person
    public string Name { get; set; } = "";
    public string Avatar { get; set; } = "avatar_1";
    public string Gender { get; set; } = "HIDDEN";

    /// <summary>Empty where nobody knows.</summary>
    public string Country { get; set; } = "";
    public bool IsRegistered { get; set; }
    public string Clan { get; set; } = "";

    /// <summary>The player has answered whether he likes the game.</summary>
    public bool HasRated { get; set; }

    /// <summary>His victories when he last said "later".</summary>
    public int PutOffRating { get; set; }
    public DateTime LastPlayed { get; set; }
    public DateTime LastLogin { get; set; }

    /// <summary>When the player last left.</summary>
    public DateTime LastSeen { get; set; }

    /// <summary>What others and the game have told him, the newest last; and until when he knows it.</summary>
    public List<Notice> Notices { get; set; } = [];
    public DateTime NoticesRead { get; set; }

    public List<int> Friends { get; set; } = [];

    /// <summary>Whom he has asked to be one, and who has asked him.</summary>
    public List<int> Asked { get; set; } = [];
    public List<int> AskedBy { get; set; } = [];

    // ---- what he owns
    public Dictionary<Currency, int> Purse { get; set; } = [];

    /// <summary>How often it has changed: answers may overtake each other.</summary>
    public int PurseCount { get; set; }

    /// <summary>What the page has said that this request costs, or what is left of it: no more is taken. Older programs don't tell.</summary>
    [JsonIgnore] public Sum? Shown { get; set; }

    /// <summary>What his last deals were answered.</summary>
    public List<Answered> Answered { get; set; } = [];

    /// <summary>The names of the last matches that the player's own program has reported.</summary>
    public List<string> Reported { get; set; } = [];
    public int Xp { get; set; }
    public Dictionary<string, Hero> Heroes { get; set; } = [];

    /// <summary>Gear by card id.</summary>
    public Dictionary<string, Card> Cards { get; set; } = [];

    /// <summary>Plants, hero powers and lobby powers, by the request's name for the kind.</summary>
    public Dictionary<string, Dictionary<string, Card>> OtherCards { get; set; } = [];
    public Dictionary<int, Plant> Plants { get; set; } = [];

    /// <summary>The day whose prices he has seen.</summary>
    public DateTime PlantsShown { get; set; } = Calendar.FirstMonday;
    public Dictionary<string, Building> City { get; set; } = [];
    public List<int> Gliders { get; set; } = [];
    public DateTime BoosterUntil { get; set; }

    /// <summary>When he was last told of it, or his first day.</summary>
    public DateTime BoosterOffered { get; set; }

    /// <summary>Offers that are sold once, and when each is renewed.</summary>
    public Dictionary<string, string> Bought { get; set; } = [];
    public string Formation { get; set; } = "";

    /// <summary>Coins that are in the levels of his team.</summary>
    public int TeamPaid { get; set; }

    /// <summary>The battle that he was sent into; none once it is reported.</summary>
    public Pairing? Pairing { get; set; }

    // ---- matches
    public int Games { get; set; }

    /// <summary>Those of them that were automatic battles. All others count as matches in the arena.</summary>
    public int Battles { get; set; }
    [JsonIgnore] public int ArenaGames => Games - Battles;
    public List<string> Results { get; set; } = [];

    /// <summary>The last ones with others, the newest last.</summary>
    public List<PastMatch> History { get; set; } = [];
    public int League { get; set; } = 1;

    /// <summary>The highest league so far: the heroes of the road are won once.</summary>
    public int TopLeague { get; set; } = 1;
    public int LeaguePoints { get; set; }
    public bool HasLeagueEntry { get; set; }

    /// <summary>Gems that he hadn't got when a league match began with him. He pays them with his next entry.</summary>
    public int LeagueDebt { get; set; }
    public Draw? Draw { get; set; }

    /// <summary>Cups: a won match with others brings a bronze one.</summary>
    public int Gold { get; set; }
    public int Silver { get; set; }
    public int Bronze { get; set; }

    /// <summary>The player's victories in the event that he is in, or whose prize he hasn't been paid yet.</summary>
    public EventWins Event { get; set; } = new();
    public TournamentEntry Tournament { get; set; } = new();

    /// <summary>What his place in the last one has brought.</summary>
    public TournamentPrize? TournamentPrize { get; set; }
    public BracketResult? Bracket { get; set; }

    /// <summary>Bans of the last day, the newest last.</summary>
    public List<Ban> Bans { get; set; } = [];
    public int BansToday(DateTime now) => Bans.Count(ban => ban.From > now.AddDays(-1));

    // ---- first steps
    public int Tutorial { get; set; }
    public bool TutorialSkipped { get; set; }

    /// <summary>Training matches that were played to their ends.</summary>
    public List<int> LessonsPlayed { get; set; } = [];
    public int Experience { get; set; }
    public string FreeHero { get; set; } = "";

    /// <summary>The hero whom he chose at first is his, and there is no second choice.</summary>
    public bool HasFirstHero { get; set; }

    /// <summary>Whoever has put off the choice still has it after any number of matches.</summary>
    [JsonIgnore] public bool MayChooseFirstHero => FreeHero == "" && !HasFirstHero;
    public List<int> Videos { get; set; } = [];

    // ---- day by day
    public DateTime FreePack1 { get; set; }
    public DateTime FreePack2 { get; set; }
    public Today Today { get; set; } = new();
    public int Keys { get; set; }

    public DayReward DayReward { get; set; } = new();
    public Dictionary<string, int> Deeds { get; set; } = [];

    /// <summary>Levels claimed of each achievement.</summary>
    public Dictionary<string, int> Claimed { get; set; } = [];
    public Adventure Adventure { get; set; } = new();

    /// <summary>Credited already, but the player hasn't seen the page about it.</summary>
    public News News { get; set; }

    /// <summary>Somebody has logged in once, and that was all: a new account would be the same.</summary>
    [JsonIgnore]
    public bool IsUntouched => Games == 0 && !IsRegistered && Deeds.Count == 0 && DayReward.Paid <= 1 && PurseCount <= Currencies.All.Count + 1
        && Clan is "" && Friends.Count + Asked.Count + AskedBy.Count == 0;

    public static Account Read(string record) => JsonSerializer.Deserialize<Account>(record, form)!;
    public string Write() => JsonSerializer.Serialize(this, form);

    public int this[Currency currency] => Purse.GetValueOrDefault(currency);

    public void Gain(Currency currency, int amount)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount); // whoever earns something loses nothing
        Set(currency, (int)Math.Min(int.MaxValue, (long)this[currency] + amount));
    }

    public void Gain(Sum sum) => Gain(sum.Currency, sum.Amount);

    public void Pay(Currency currency, int price)
    {
        if (price > 0 && Shown is { } shown)
        {
            Refusal.Unless(shown.Currency == currency && shown.Amount >= price, Reason.NotNow,
                $"The player's page says that it costs {shown.Amount} {shown.Currency}, and it costs {price} {currency}.");
            Shown = shown with { Amount = shown.Amount - price };
        }
        Refusal.Unless(price >= 0 && this[currency] >= price, Reason.TooPoor, $"This costs {price}, and {this[currency]} are there.");
        Set(currency, this[currency] - price);
    }

    public void Pay(IPriced ask, int price) => Pay(ask.Currency, price);

    void Set(Currency currency, int amount) => (Purse[currency], PurseCount) = (amount, PurseCount + 1);

    /// <summary>What is kept of the hero, owned or not.</summary>
    public Hero Hero(string name) => Heroes.TryGetValue(name, out var hero) ? hero : Heroes[name] = new();

    public bool Owns(string hero) => Heroes.GetValueOrDefault(hero) is { IsOwned: true };

    /// <param name="title">Whom or what it is about; empty for the name of the player who it comes from.</param>
    public void Notify(DateTime now, string title, [TextKey] string text, int from = 0) => Keep(new() { At = now, Title = title, Text = text, From = from });

    /// <summary>What has come of a day on which all compete for places.</summary>
    /// <param name="day">Of <see cref="TownEvent"/>.</param>
    /// <param name="prize">See <see cref="Notice.Prize"/>.</param>
    public void TellPlace(DateTime now, int day, int place, string prize = "") =>
        Keep(new() { At = now, Title = TownDays.Find(day)!.Title, Text = "your_place", Place = place, Prize = prize });

    void Keep(Notice notice)
    {
        const int most = 50;
        Notices = [.. Notices.TakeLast(most - 1), notice];
    }

    public void Tell(News news) => News |= news;

    /// <summary>In a room's match the lobby chooses which ones he gets, and so whether there are any beside money.</summary>
    public bool HasUnseenCards() => News.HasFlag(News.Cards) || Draw is { IsUnseen: true } draw && draw.FreeOnes().Any(card => card.IsThing());

    public void Count(string deed, int more = 1) => Deeds[deed] = Deeds.GetValueOrDefault(deed) + more;

    /// <summary>For deeds that are a height, not a sum.</summary>
    public void Reach(string deed, int height) => Deeds[deed] = Math.Max(height, Deeds.GetValueOrDefault(deed));
}
