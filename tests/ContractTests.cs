using System.ComponentModel.DataAnnotations;
using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;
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

    /// <summary>Whatever stands in the contract: constants, tables, and the first values of all records. Both sides follow a slip there, and players lose by it.</summary>
    [Fact]
    public void What_is_agreed_stays()
    {
        const BindingFlags ofType = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var types = typeof(IRequest).Assembly.GetTypes().Where(type => type.Namespace == nameof(Ruckus) && !type.IsNested && !type.ContainsGenericParameters)
            .Append(typeof(GameVars).Assembly.GetType("Ruckus.Game.Lengths")!); // fields end there, and what is longer is refused
        Ledger.Compare("Contract", types.OrderBy(type => type.Name, StringComparer.Ordinal).SelectMany(type => Tables(type).Concat(Figures(type)).Concat(Sums(type)).Concat(FirstValues(type)).Select(line => (type.Name, line))),
            nameof(ContractTests), grows: true);

        static IEnumerable<string> Tables(Type type) =>
            from field in type.GetFields(ofType)
            let value = field.GetValue(null)
            from line in value is System.Collections.IEnumerable list and not string ? list.Cast<object>().Index().Select(one => $"[{one.Item.GetType().GetProperty("Id")?.GetValue(one.Item) ?? one.Index}] {Whole(one.Item)}")
                : [$" {(value is Enum ? Convert.ToInt32(value) : value)}"]
            select $"{field.Name.Split('>')[0].TrimStart('<')}{line}";

        static IEnumerable<string> Figures(Type type) => type.GetProperties(ofType).Where(one => one.PropertyType == typeof(int)).Select(one => $"{one.Name} {one.GetValue(null)}");

        static IEnumerable<string> Sums(Type type) => type.GetMethods(ofType)
            .Where(method => method.GetParameters() is { Length: > 0 } all && all.All(one => one.ParameterType == typeof(int)))
            .Select(method => $"{method.Name} of 2, 3, 5 is {Whole(method.Invoke(null, [.. new object[] { 2, 3, 5 }.Take(method.GetParameters().Length)]))}");

        // A record tells of its lists only that they are some.
        static string Whole(object? value) => value is ITuple row ? $"({string.Join(", ", Enumerable.Range(0, row.Length).Select(place => row[place] is Delegate count ? Counted(count) : row[place]))})"
            : value?.GetType().GetMethod("PrintMembers", BindingFlags.Instance | BindingFlags.NonPublic) is null ? $"{value}"
            : $"{value.GetType().Name} {{ {string.Join(", ", value.GetType().GetProperties(BindingFlags.Instance | BindingFlags.Public)
                .Select(member => $"{member.Name} = {(member.GetValue(value) is IEnumerable<string> list ? string.Join(" ", list) : member.GetValue(value))}"))} }}";

        static IEnumerable<string> FirstValues(Type type)
        {
            if (type.IsAbstract || type.GetConstructor([]) is null)
                yield break;
            var one = Activator.CreateInstance(type);
            if (one is IRequest)
                yield return $"{NameOf(type)}{(one is IPriced priced ? $" for {priced.Currency}" : "")}";
            foreach (var (member, value) in Ledger.Values(Records.Write(one).ToString()))
                if (member != ".deal")
                    yield return $"{member} {value}{(type.GetProperty(member[1..])?.GetCustomAttribute<MaxLengthAttribute>() is { } most ? $"of up to {most.Length} letters" : "")}";
        }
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

    /// <summary>Times and limits of services, lobby and rooms, which only a clock or a crowd would show: minutes for seconds, or one figure too many.</summary>
    [Fact]
    public void Times_and_limits_stay()
    {
        const BindingFlags own = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        List<(string, string)> told = [];
        foreach (var type in typeof(Ruckus.Services.Backend).Assembly.GetTypes().Concat(typeof(Lobby).Assembly.GetTypes().Where(HearsOthers))
            .Where(type => !type.Name.Contains('<') && !type.ContainsGenericParameters).OrderBy(type => type.FullName, StringComparer.Ordinal))
        {
            var one = new Lazy<object?>(() => Made(type));
            foreach (var field in type.GetFields(own))
                if (field.IsStatic && (field.FieldType == typeof(TimeSpan) || field.FieldType.IsPrimitive && field.FieldType != typeof(bool) && field.FieldType != typeof(char)) && (field.IsLiteral || field.IsInitOnly))
                    told.Add((type.Name, $"{field.Name} {Convert.ToString(field.GetValue(null), CultureInfo.InvariantCulture)}"));
                else if (field.FieldType.Name is "Allowance" or "Turns" or "RateLimit" or "RateLimits`1" && one.Value is { } known)
                    told.Add((type.Name, $"{field.Name} {string.Join(' ', field.FieldType.GetFields(own).Where(figure => figure.FieldType.IsPrimitive || figure.FieldType == typeof(TimeSpan))
                        .Select(figure => Convert.ToString(figure.GetValue(field.GetValue(known)), CultureInfo.InvariantCulture)))}"));
        }
        Ledger.Compare("Limits", told, nameof(ContractTests), grows: true);

        // Those that can't do without a store aren't asked.
        static object? Made(Type type)
        {
            try
            {
                return type.GetConstructors(own) is [var make] ? make.Invoke([.. make.GetParameters().Select(part => part.ParameterType == typeof(ServiceSettings) ? new ServiceSettings { Store = "" } : null)]) : null;
            }
            catch (TargetInvocationException)
            {
                return null;
            }
        }

        static bool HearsOthers(Type type) => type.IsSubclassOf(typeof(LobbyPart)) || type.GetMethods(own).Any(method => method.IsDefined(typeof(MessageAttribute)));
    }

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
        foreach (var (index, name) in UnitNumbers.Plants.Index())
        {
            var category = (GameVars.TypeOfCategory)UnitNumbers.CategoryOfPlant(name);
            Assert.Equal((name, name, index + 1), ($"{ItemGenerator.getPlantType(index + 1)}", $"{ItemGenerator.getPlantType(category)}", UnitNumbers.PlantOf((int)category)));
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
