using System.Globalization;
using System.Reflection;
using Ruckus.Engine;

namespace Ruckus.Tests;

public class ContractTests
{
    internal static Type[] Requests { get; } =
        [.. typeof(IRequest).Assembly.GetTypes().Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IRequest)))];

    internal static IRequest New(Type type) => (IRequest)Activator.CreateInstance(type)!;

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
            Assert.Equal(Records.Write(ask).ToString(), Records.Write(read).ToString());
        }

        static object Sample(Type type) => type == typeof(string) ? "a, b" : type == typeof(bool) ? true : type == typeof(Json) ? new Json { ["a"] = 1.5 }
            : type == typeof(List<string>) ? new List<string> { "a, b", "c" } : type.IsEnum ? Enum.GetValues(type).GetValue(1)!
            : Convert.ChangeType(2.5, type, CultureInfo.InvariantCulture);
    }

    [Fact]
    public void No_two_requests_have_the_same_name() => Assert.Equal(Requests.Length,
        Requests.Select(type => (New(type).Request.TrimStart('/'), type.GetInterface(typeof(IRead<>).Name) is null)).Distinct().Count());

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
    public void What_is_no_currency_is_none()
    {
        Assert.Null(Currencies.Find("xp"));
        Assert.Throws<FormatException>(() => Currencies.Of("common_dsut"));
    }
}
