using Ruckus.Engine;

namespace Ruckus.Tests.Services;

public sealed class AccountTests : IAsyncLifetime
{
    LocalServices services = null!;

    public async ValueTask InitializeAsync() => services = await LocalServices.Start();
    public ValueTask DisposeAsync() => services.DisposeAsync();

    [Fact]
    public async Task A_device_finds_its_account_again()
    {
        var player = await services.NewPlayer();
        var first = player.Token;
        var again = await player.LogIn();
        Assert.Equal((player.Id, false), (again["userID"].Int, again["first_login"].Bool));
        Assert.NotEqual(first, player.Token);
        // The older program of the same player isn't thrown out.
        Assert.Equal(200, (await services.Send("GET api/v1/players/info", first)).Status);
        Assert.NotEqual(player.Id, (await services.NewPlayer()).Id);
    }

    [Fact]
    public async Task A_hero_is_bought_once_however_often_it_is_asked_for()
    {
        var player = await services.NewPlayer();
        (string, object)[] order = [("heroID", "foodini"), ("skinID", 0), ("currencyType", "hard_currency"), ("userID", 1)];
        Assert.Equal("TooPoor", await player.Refused("POST shop/purchase/hero", order));
        await services.Backend.Give(player.Id, hard: 1000);
        await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => player.Ask("POST shop/purchase/hero", order)));
        var heroes = await player.Ask("GET players/heroes");
        var foodini = heroes["heroes"].First(hero => hero["hero_ID"].Text == "foodini");
        Assert.True(foodini["owned"].Bool);
        Assert.Equal(1030 - foodini["hard_currency"].Int, (await player.Record())["hardCurrency"].Int);
    }
}
