namespace Ruckus.Tests;

public class ContractTests
{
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
