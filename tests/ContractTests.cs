using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;

namespace Ruckus.Tests;

public class ContractTests
{
    internal static Type[] Requests { get; } =
        [.. typeof(IRequest).Assembly.GetTypes().Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IRequest)))];

    static IRequest New(Type type) => (IRequest)Activator.CreateInstance(type)!;

    /// <summary>Such as "GET clan", as the services know it.</summary>
    internal static string NameOf(Type type) => (type.GetInterface(typeof(IRead<>).Name) is null ? "POST " : "GET ")
        + (type.IsAssignableTo(typeof(IForm)) ? "index2.php " : "") + New(type).Request.TrimStart('/');

    /// <summary>Whatever a member is, it arrives as it was sent: also lists, fractions and words.</summary>
    [Fact]
    public void All_fields_of_a_request_arrive()
    {
        Assert.NotEmpty(Requests);
        foreach (var type in Requests)
        {
            var ask = New(type);
            foreach (var field in type.GetProperties().Where(field => field.CanWrite))
                field.SetValue(ask, Sample(Nullable.GetUnderlyingType(field.PropertyType) ?? field.PropertyType));
            var sent = Records.WriteFields(ask).ToDictionary(field => field.Key, field => Convert.ToString(field.Value, CultureInfo.InvariantCulture));
            var read = typeof(Records).GetMethod(nameof(Records.ReadFields))!.MakeGenericMethod(type)
                .Invoke(null, [(PropertyInfo field) => sent.GetValueOrDefault(field.Name)]);
            Assert.True($"{Records.Write(ask)}" == $"{Records.Write(read)}", $"{type.Name} is sent with {Records.Write(ask)}, and arrives as {Records.Write(read)}");
        }

        static object Sample(Type type) => type == typeof(string) ? "a, b" : type == typeof(bool) ? true : type == typeof(Json) ? new Json { ["a"] = 1.5 }
            : type == typeof(List<string>) ? new List<string> { "a, b", "c" } : type.IsEnum ? Enum.GetValues(type).GetValue(1)!
            : Convert.ChangeType(2.5, type, CultureInfo.InvariantCulture);
    }

    /// <summary>The member that it reads: each has its own name as its value.</summary>
    static string Counted(Delegate count)
    {
        var of = count.GetType().GetGenericArguments()[0];
        var one = Activator.CreateInstance(of);
        foreach (var member in of.GetProperties().Where(member => member.CanWrite && member.PropertyType == typeof(string)))
            member.SetValue(one, member.Name);
        return $"{count.DynamicInvoke(one)}";
    }

    /// <summary>A line is soon copied, and its name changed only.</summary>
    [Fact]
    public void Each_line_of_a_table_counts_something_else() => Found.Nothing(
        from type in typeof(IRequest).Assembly.GetTypes()
        where !type.ContainsGenericParameters
        from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        where field.FieldType.IsArray && field.FieldType.GetElementType()!.IsAssignableTo(typeof(ITuple))
        from place in Enumerable.Range(0, field.FieldType.GetElementType()!.GetGenericArguments().Length)
        from same in ((Array)field.GetValue(null)!).Cast<ITuple>().Where(line => line[place] is Delegate).GroupBy(line => Counted((Delegate)line[place]!))
        where same.Count() > 1
        select $"{type.Name}.{field.Name}: {string.Join(" and ", same.Select(line => line[0]))} all count {same.Key}, so players read the same figure under several names. Which of them means another one?");

    [Fact]
    public void No_two_requests_have_the_same_name() => Assert.Equal(Requests.Length, Requests.Select(NameOf).Distinct().Count());

    /// <summary>Stored accounts, documents, texts and older programs know these by their numbers.</summary>
    [Theory]
    [InlineData(typeof(GameModeType), "casual competitive training singlePlayer custom tournament twitch adventure spectate fakeCasual")]
    [InlineData(typeof(ClanMemberStatus), "owner admin vip member")]
    [InlineData(typeof(Reason),
        "0 UnknownRequest BadField TooPoor NotYours UnknownThing UnknownPlayer NotNow TooOften NameTaken BadName NoProof OnlyRooms AtTheTop TooLarge NoAccount")]
    [InlineData(typeof(News), "None Reward WonHero 3 FreeHeroIsOwned 5 6 7 Places")]
    [InlineData(typeof(TownEvent), "0 PlantSale GoldRush GemRush Touchdowns DoubleKeys Victories Tournament")]
    [InlineData(typeof(QuestStatus), "in_progress completed claimed")]
    [InlineData(typeof(RoadStatus), "coming current complete")]
    [InlineData(typeof(ChestKind), "free premium")]
    [InlineData(typeof(Genders), "HIDDEN FEMALE MALE")]
    [InlineData(typeof(LeaderboardType), "global regional friends clan")]
    public void What_has_a_number_keeps_it(Type type, string names)
    {
        var known = type.GetFields(BindingFlags.Static | BindingFlags.Public).ToDictionary(field => field.Name, field => Convert.ToInt32(field.GetRawConstantValue()));
        foreach (var (number, name) in names.Split(' ').Index().Where(one => !char.IsDigit(one.Item[0])))
            Assert.Equal((name, number), (name, known[name]));
    }

    /// <summary>What game and services mean by a hero, a plant or a role.</summary>
    [Fact]
    public void Units_have_the_numbers_of_the_game()
    {
        Assert.Equal(GameVars.AllHeroes.Select(hero => $"{hero}"), UnitNumbers.Heroes);
        Assert.All(GameVars.AllHeroes, hero => Assert.Equal(((int)hero + 1, (int)Enum.Parse<GameVars.TypeOfCategory>($"{hero}")),
            (UnitNumbers.HeroId($"{hero}"), UnitNumbers.CategoryOfHero($"{hero}"))));
        var grown = Json.Parse(Documents.BuiltIn("plants.json"))["plants"].Select(plant => plant["plantID"].Int).ToArray(); // one that was taken out of the game keeps its number
        foreach (var name in UnitNumbers.Plants.Where((_, index) => grown.Contains(index + 1)))
        {
            var category = UnitNumbers.CategoryOfPlant(name);
            Assert.Equal((name, name), ($"{ItemGenerator.getPlantType(UnitNumbers.PlantOf(category))}", $"{ItemGenerator.getPlantType((GameVars.TypeOfCategory)category)}"));
        }
        Assert.All(Enum.GetValues<HeroStatsUtils.HeroRole>(), role => Assert.Equal((int)role, UnitNumbers.OfRole($"{role}")));
        Assert.Equal(((int)GameVars.TypeOfActor.hero, (int)GameVars.TypeOfActor.plant), (UnitNumbers.Hero, UnitNumbers.Plant));
    }

    /// <summary>Stored accounts, documents and older programs have these names. Whoever changes one takes somebody's money away.</summary>
    [Theory]
    [InlineData("1 Soft soft softCurrency softCurrency soft_currency soft soft")]
    [InlineData("2 Hard hard hardCurrency hardCurrency hard_currency hard hard")]
    [InlineData("3 CommonDust commonDust commonDust common_dust common_dust dust_common commonDust")]
    [InlineData("4 RareDust rareDust rareDust rare_dust rare_dust dust_rare rareDust")]
    [InlineData("5 EpicDust epicDust epicDust epic_dust epic_dust dust_epic epicDust")]
    [InlineData("6 HeroTiles blackMarketHeroTiles blackMarketHeroTiles hero_tile black_market_hero_tile tile_hero heroTile")]
    [InlineData("7 SkinTiles blackMarketSkinTiles blackMarketSkinTiles skin_tile black_market_skin_tile tile_skin skinTile")]
    public void A_currency_keeps_its_names(string names)
    {
        var currency = Enum.Parse<Currency>(names.Split(' ')[1]);
        Assert.Equal(names, string.Join(' ', currency.Id(), currency, currency.InPacks(), currency.OnCards(), currency.InRecord(), currency.InRequests(),
            currency.InTexts(), currency.Picture()));
        Assert.All(names.Split(' ')[2..], name => Assert.Equal(currency, Currencies.Find(name)));
    }

    [Fact]
    public void The_better_cup_is_worth_more() => Assert.Equal(3 * 4 + 2 * 5 + 6, CupPoints.Of(gold: 4, silver: 5, bronze: 6));

    [Fact]
    public void What_is_no_currency_is_none()
    {
        Assert.Null(Currencies.Find("xp"));
        Assert.Throws<FormatException>(() => Currencies.Of("common_dsut"));
    }
}
